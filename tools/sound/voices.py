"""Survivors and the infected: their throats and their feet."""

from .instruments import burst, clack, flutter, grit, struck, swelling, throat, thump, whoosh
from .studio import EFFECTS, LOUD, NEAR, effect, later

# A creature's pitch, its vowels, how hoarse it is, the size of its throat, and how often its voice rattles in a second.
CREATURES = {
    "Thrall": (105, "uoa", 0.6, 1.05, 6),
    "Crawler": (330, "iei", 1, 0.7, 27),
    "Screamer": (520, "eai", 0.55, 0.8, 9),
    "Hammer": (52, "oau", 0.9, 1.55, 15),
    "Hunter": (150, "eao", 1, 1.15, 21),
    "Soldier": (88, "aeo", 0.75, 1.1, 12),
}


def heel(pitch):
    """A step in the snow; `pitch` is near 1."""
    return [(0, 0.7, swelling(grit(0.15, 2400 * pitch, 130))), (0, 0.7, thump(0.09, 90 * pitch))]


def fall(pitch=80):
    """A body and its gear that reach the ground."""
    return [(0, 1, thump(0.22, pitch)), (0, 0.4, struck(grit(0.3, 1300, 150))), (0.07, 0.12, clack(1700))]


def cry(creature, seconds, *steps):
    """A creature's voice, sliding through multiples of its pitch."""
    pitch, vowels, rasp, size, rattle = CREATURES[creature]
    return throat(seconds, [pitch * step for step in steps], vowels, rasp, size) * flutter(seconds, rattle, 0.35)


def make_steps():
    for number, pitch in enumerate((1, 0.88, 1.13), 1):
        effect(f"StepSnow{number}", heel(pitch), NEAR - 2, echo=0.1)
    for number, pitch in enumerate((1, 0.87), 1):
        effect(f"StepHeavy{number}", [(0, 1.2, thump(0.4, 55 * pitch))] + heel(0.6 * pitch), NEAR)
        claws = [(0.025 * claw, 0.5, burst(0.025, 2800 * pitch, 0.7)) for claw in range(3)]
        effect(f"StepClaw{number}", claws + [(0, 0.5, thump(0.08, 130 * pitch))], NEAR - 2, echo=0.1)
    effect("Land", fall(), NEAR + 3)


def make_survivors():
    for number, (seconds, pitch, vowels) in enumerate(((0.22, 135, "au"), (0.3, 155, "ea"), (0.19, 120, "ou")), 1):
        effect(f"Grunt{number}", [(0, 1, throat(seconds, (pitch, 1.15 * pitch, 0.75 * pitch), vowels, 0.35))], NEAR + 3)
    effect("Knockdown", [(0, 1, throat(0.45, (170, 150, 90), "aou", 0.5))] + later(0.2, fall()))
    effect("Death1", [(0, 1, throat(0.9, (170, 230, 180, 85), "aaou", 0.4))] + later(0.75, fall()))
    effect("Death2", [(0, 1, throat(0.7, (210, 175, 120, 75), "eaou", 0.55))] + later(0.6, fall(72)))


def make_creatures():
    for name, (_, _, _, size, _) in CREATURES.items():
        effect(f"{name}Call", [(0, 1, cry(name, 1.1 * size, 0.85, 1.1, 0.95, 1.05, 0.75))], EFFECTS - 3, echo=0.8)
        effect(f"{name}Attack", [(0, 1, cry(name, 0.45 * size, 1.1, 1.7, 1.2))], drive=2)
        effect(f"{name}Death", [(0, 1, cry(name, size, 1.5, 1.7, 1, 0.5))] + later(0.8 * size, fall(85 / size)))
    shrieks = [(0, 1, cry("Screamer", 1.6, step, 1.9 * step, 2 * step, 1.3 * step)) for step in (0.71, 1, 1.06)]
    effect("Scream", shrieks + [(0, 0.4, whoosh(1.6, 1500, 4000, 2000))], LOUD, echo=1.5)


def make():
    make_steps()
    make_survivors()
    make_creatures()
