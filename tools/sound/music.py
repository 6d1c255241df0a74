"""Struck steel plates, a cold wind and low strings, all in the same room."""

from .instruments import plate, random, strings, wind
from .studio import MUSIC, strikes, write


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


def make():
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
