#!/usr/bin/python3
"""Makes the sounds in assets/sounds/: struck steel plates, a cold wind and low strings, all in the same room.

Run it after a change, then commit what it wrote. It needs the packages python3-numpy and vorbis-tools.
"""

import pathlib
import subprocess

import numpy

FOLDER = pathlib.Path(__file__).parents[1] / "assets/sounds"
RATE = 44_100
ECHO = 1  # seconds

EFFECTS = -18  # how loud their loudest moment is, in dB
MUSIC = -28

random = numpy.random.default_rng(1)


def pitch_of(note):
    """The pitch of a note such as D3, Bb2 or F#4."""
    step = "C D EF G A B".index(note[0]) + note.count("#") - note.count("b") + 12 * int(note[-1])
    return 440 * 2 ** ((step - 57) / 12)


def times(seconds):
    return numpy.arange(round(seconds * RATE)) / RATE


def swell(seconds):
    return numpy.sin(numpy.pi * times(seconds) / seconds) ** 0.8


def noise(seconds, pitch, octaves):
    """Hiss around a pitch."""
    count = round(seconds * RATE)
    pitches = numpy.fft.rfftfreq(count, 1 / RATE)[1:]
    strength = numpy.exp(-((numpy.log2(pitches / pitch) / octaves) ** 2)) / numpy.sqrt(pitches)
    waves = strength * numpy.exp(2j * numpy.pi * random.random(len(pitches)))
    hiss = numpy.fft.irfft([0, *waves], count)
    return hiss / numpy.std(hiss)


def plate(note, seconds=1.5):
    """A steel plate that is struck. Its higher tones end sooner."""
    pitch = pitch_of(note)
    time = times(seconds)
    sound = 0.15 * noise(seconds, 8 * pitch, 1) * numpy.exp(-time / 0.008)
    for overtone, strength in (1, 1), (1.73, 0.8), (2.33, 0.7), (3.91, 0.5), (6.3, 0.3):
        fading = strength * numpy.exp(-6 * time * overtone**0.7 / seconds)
        for detuned in 0.999, 1.001:  # no plate is quite even, so its tones beat
            sound += fading / 2 * numpy.sin(2 * numpy.pi * pitch * overtone * detuned * time)
    return sound * numpy.minimum(time / 0.001, 1)


def strings(note, seconds):
    """Three players on one note."""
    sound = 0
    for detuned in 0.997, 1, 1.0035:
        phase = 2 * numpy.pi * (pitch_of(note) * detuned * times(seconds) + random.random())
        sound += sum(numpy.sin(overtone * phase) / overtone**1.3 for overtone in range(1, 21))
    return sound / 6 * swell(seconds)


def wind(seconds):
    """Gusts that rise and fall in turn."""
    turn = 2 * numpy.pi * times(seconds) / seconds
    low = noise(seconds, 300, 0.7) * (1 + 0.6 * numpy.sin(2 * turn))
    high = noise(seconds, 900, 0.3) * (1 + 0.8 * numpy.sin(3 * turn + 2))
    return (low / 10 + high / 30) * swell(seconds)


# Each part of a track is a start, a volume or one for either ear, and a sound.


def strikes(notes, start=0, gap=0.13):
    return [(start + gap * i, 0.5, plate(note)) for i, note in enumerate(notes.split())]


def chord(notes, start, seconds):
    return [(start, 0.4, strings(note, seconds)) for note in notes.split()]


def applause():
    """A crowd that beats on its shields."""
    parts = [(0, 1, wind(3.5))]
    for start in random.triangular(0, 0.7, 3.3, 250):
        note = random.choice(["D4", "F4", "A4", "C5", "D5", "G5"])
        parts.append((start, random.uniform(0.05, 0.2), plate(note, 0.25)))
    return parts


def podium_music():
    parts = strikes("D4 Bb3 C4 D4", 0.1, 1.5)
    for start, notes in (0, "D2 A2 F3"), (1.5, "Bb1 F2 D3"), (3, "C2 G2 E3"), (4.5, "D2 A2 F#3 D4"):
        parts += chord(notes, start, 2.4)
    return parts


def menu_music():
    """Goes round without a click, since it begins and ends in silence."""
    parts = [(0, (1, 0.6), wind(31)), (0, (0.6, 1), wind(31))]
    for start, notes in (0, "D2 A2 F3"), (7, "Bb1 F2 D3"), (14, "G2 D3 Bb3"), (21, "A2 E3 C4"):
        for note, volume in zip(notes.split(), (0.4, (0.4, 0.2), (0.2, 0.4))):
            parts.append((start, volume, strings(note, 10)))
    left, right = (0.1, 0.05), (0.04, 0.08)
    strokes = (2, "D4", left), (6, "A4", right), (10, "F4", right), (15, "G4", left), (20, "D5", right)
    for start, note, volume in strokes:
        parts.append((start, volume, plate(note, 4)))
    return parts


def mix(parts, channels):
    """Lays the parts of a track over each other in a room."""
    end = max(start + len(sound) / RATE for start, _, sound in parts)
    track = numpy.zeros((channels, round((end + ECHO) * RATE)))
    for start, volume, sound in parts:
        first = round(start * RATE)
        track[:, first : first + len(sound)] += numpy.reshape(volume, (-1, 1)) * sound
    echoes = [noise(ECHO, 700, 1.5) * numpy.exp(-7 * times(ECHO)) / 150 for _ in range(channels)]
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


def write(name, parts, level=EFFECTS, channels=1):
    track = mix(parts, channels)
    track *= 10 ** ((level - loudness(track)) / 20)
    peak = numpy.max(numpy.abs(track))
    assert peak < 0.9, f"{name} would clip"
    file = FOLDER / f"{name}.ogg"
    command = f"oggenc --quiet --raw --raw-rate {RATE} --raw-chan {channels} --serial 1 --quality 2 --output {file} -"
    subprocess.run(command.split(), input=(track.T * 32767).astype("<i2").tobytes(), check=True)
    print(f"{name:18}{track.shape[1] / RATE:5.1f} s {file.stat().st_size / 1000:6.1f} KB, peak {peak:.2f}")


write("DoubleKill", strikes("D4 A4"))
write("TripleKill", strikes("D4 F4 A4"))
write("QuadKill", strikes("D4 F4 A4 C5"))
write("MegaKill", strikes("D4 F4 A4 C5 D5") + chord("D2 A2", 0, 2))
write("UberKill", strikes("D4 F4 A4 C5 D5 F5") + strikes("D3", 0.9) + chord("D2 A2 D3 F3", 0, 2.5))
write("PodiumApplause", applause())
write("PodiumMusic", podium_music())
write("SinglePlayerWin", strikes("A3 D4 F#4 A4") + strikes("D5", 0.7) + chord("D2 A2 D3 F#3", 0.2, 3))
write("SinglePlayerLoss", strikes("A3 F3 D3", 0, 0.45) + chord("D2 F2 A2", 0.5, 2.5) + [(0, 1, wind(3.5))])
write("MenuMusic", menu_music(), MUSIC, channels=2)
