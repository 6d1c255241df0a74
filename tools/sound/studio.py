"""Mixes tracks and writes their files. Each part of a track is a start, a volume or one for either ear, and a sound."""

import pathlib
import subprocess

import numpy

from .instruments import RATE, noise, plate, times

FOLDER = pathlib.Path(__file__).parents[2] / "assets/sounds"
ECHO = 1  # seconds
PEAK = 0.85
SILENCE = 0.004  # as a share of a track's peak

# How loud a track's loudest moment is, in dB.
LOUD = -15
EFFECTS = -18
NEAR = -24
MUSIC = -23
FAINT = -31


def strikes(notes, start=0, gap=0.13):
    return [(start + gap * i, 0.5, plate(note)) for i, note in enumerate(notes.split())]


def later(start, parts):
    return [(start + own_start, volume, sound) for own_start, volume, sound in parts]


def mix(parts, channels, echo=1):
    """Lays the parts of a track over each other in a room."""
    end = max(start + len(sound) / RATE for start, _, sound in parts)
    track = numpy.zeros((channels, round((end + ECHO) * RATE)))
    for start, volume, sound in parts:
        first = round(start * RATE)
        track[:, first : first + len(sound)] += numpy.reshape(volume, (-1, 1)) * sound
    echoes = [echo * noise(ECHO, 700, 1.5) * numpy.exp(-7 * times(ECHO)) / 150 for _ in range(channels)]
    waves = numpy.fft.rfft(track) * (1 + numpy.fft.rfft(echoes, track.shape[1]))
    return numpy.fft.irfft(waves, track.shape[1])


def loudness(track):
    """The loudest moment of a track in dB, weighed as ears do (ITU-R BS.1770)."""
    turn = numpy.exp(-2j * numpy.pi * numpy.fft.rfftfreq(track.shape[1], 1 / RATE) / 48_000)
    shelf = numpy.polyval([1.19839, -2.69170, 1.53513], turn) / numpy.polyval([0.73248, -1.69066, 1], turn)
    rumble = numpy.polyval([1, -2, 1], turn) / numpy.polyval([0.99007, -1.99005, 1], turn)
    heard = numpy.fft.irfft(numpy.fft.rfft(track) * shelf * rumble, track.shape[1])
    power = numpy.cumsum(numpy.sum(heard**2, axis=0))
    moment = round(0.4 * RATE)
    return 10 * numpy.log10(numpy.max(power[moment:] - power[:-moment]) / moment) - 0.69


def levelled(track, level):
    """Brings a track to a level, or as near as it comes without clipping."""
    return track * min(10 ** ((level - loudness(track)) / 20), PEAK / numpy.max(numpy.abs(track)))


def save(name, track):
    file = FOLDER / f"{name}.ogg"
    command = f"oggenc --quiet --raw --raw-rate {RATE} --raw-chan {len(track)} --serial 1 --quality 2 --output".split()
    subprocess.run([*command, file, "-"], input=(track.T * 32767).astype("<i2").tobytes(), check=True)
    print(f"{name:18}{track.shape[1] / RATE:5.1f} s {file.stat().st_size / 1000:6.1f} KB")


def write(name, parts):
    """A piece that rings out in the room."""
    save(name, levelled(mix(parts, 1), EFFECTS))


def effect(name, parts, level=EFFECTS, echo=0.3, drive=0.1):
    """A short sound that ends as soon as it is quiet. More drive makes it denser and rougher."""
    track = mix(parts, 1, echo)
    track = levelled(numpy.tanh(drive * track / numpy.max(numpy.abs(track))), level)
    end = numpy.flatnonzero(numpy.abs(track[0]) > SILENCE * numpy.max(numpy.abs(track)))[-1]
    save(name, track[:, :end] * numpy.minimum(numpy.arange(end, 0, -1) / (0.01 * RATE), 1))


def loop(name, sound, level):
    """A sound whose end joins its start. Hiss always does; tones do if they swing a whole number of times. They join
    where it is quietest, since the ends of a file are the least exact."""
    quietest = numpy.argmin(numpy.convolve(sound**2, numpy.ones(100), "valid")) + 50
    save(name, levelled(numpy.roll(sound, -quietest)[None], level))


def circle(name, parts, seconds, level):
    """Music that goes round: what still rings at its end is heard at its start."""
    track = mix(parts, 2)
    end = round(seconds * RATE)
    track[:, : track.shape[1] - end] += track[:, end:]
    save(name, levelled(track[:, :end], level))
