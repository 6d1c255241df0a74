#!/usr/bin/python3
"""Makes the sounds in assets/sounds/, or only the groups that are named: `tools/sounds.py weapons voices`.

Run it after a change, then commit what it wrote. It needs the packages python3-numpy, vorbis-tools and flite.
"""

import sys

import numpy

from sound import cues, instruments, music, voices, weapons, world

GROUPS = {"music": music, "weapons": weapons, "voices": voices, "world": world, "cues": cues}

for name in sys.argv[1:] or GROUPS:
    instruments.random.bit_generator.state = numpy.random.PCG64(1).state  # a change in one group leaves the others
    GROUPS[name].make()
