"""Struck steel plates, a cold wind and low strings, all in the same room."""

from .instruments import plate, random, strings, wind
from .studio import MUSIC, circle, strikes, write

BEAT = 0.9  # seconds, in the menus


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
    """Four chords of eight beats. Plates are struck on the first, the fourth and the seventh."""
    parts = [(0, (1, 0.6), wind(32 * BEAT)), (16 * BEAT, (0.6, 1), wind(32 * BEAT))]
    for start, notes in (0, "D2 A2 F3"), (8, "Bb1 F2 D3"), (16, "G2 D3 Bb3"), (24, "A2 E3 C4"):
        for note, volume in zip(notes.split(), (0.4, (0.4, 0.2), (0.2, 0.4))):
            parts.append((BEAT * start, volume, strings(note, 12 * BEAT)))
    for stroke, note in enumerate("D4 A4 F4 D5 Bb4 F4 G4 D5 Bb4 A4 E4 C5".split()):
        start = 8 * (stroke // 3) + 3 * (stroke % 3)
        parts.append((BEAT * start, ((0.1, 0.05), (0.04, 0.08))[stroke % 2], plate(note, 4)))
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
    circle("MenuMusic", menu_music(), 32 * BEAT, MUSIC)
