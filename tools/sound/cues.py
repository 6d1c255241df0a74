"""What the HUD and the menus tell by ear."""

from .instruments import beep, clack, flutter, grit, plate, spoken, strings, swelling, thump, tone, whoosh
from .studio import FAINT, LOUD, NEAR, effect, later, loop, strikes
from .world import chimes


def make_match():
    for number in "Five", "Four", "Three", "Two", "One":
        effect(f"Count{number}", [(0, 1, spoken(number)), (0, 0.4, thump(0.2, 80))], echo=0.5)
    effect("CountFight", [(0, 1, spoken("Fight!")), (0, 0.8, thump(0.5, 60)), (0, 0.3, plate("D3"))], LOUD, echo=0.7)
    horns = [(0, 0.4, strings(note, 1.3)) for note in ("D2", "G#2", "D3")]
    effect("SuddenDeath", horns + [(0, 0.7, plate("D3")), (0.5, 1, spoken("Sudden death"))], LOUD, echo=0.7)
    effect("ToneNormal", [(0, 1, beep("A5", 0.09))], NEAR)
    effect("ToneUrgent", [(0, 1, beep("D6", 0.07)), (0.1, 1, beep("D6", 0.14))], NEAR + 3)
    effect("Kill", [(0, 1, thump(0.14, 110)), (0, 0.4, clack(2000)), (0.03, 0.6, plate("D5", 0.5))], NEAR + 3)
    effect("HeadShot", [(0, 1, thump(0.16, 130)), (0, 0.5, clack(3200)), (0, 0.7, plate("A5", 0.8)),
                        (0.08, 0.6, plate("D6", 0.9))])


def make_rewards():
    effect("LevelUp", strikes("D4 F#4 A4 D5 F#5", gap=0.09) + [(0.2, 0.3, strings("D3", 1.6))]
           + later(0.45, chimes("A5 D6")), echo=1)
    loop("XpLoop", tone(1, 1176, overtones=2) * flutter(1, 14, 1) ** 4, FAINT + 5)
    effect("XpFinished", chimes("A5 D6"), NEAR)
    creak = swelling(tone(0.4, 45, 90, 70, overtones=40))
    effect("CrateOpen", [(0, 1, clack(1300)), (0.1, 0.8, clack(1900)), (0.15, 0.25, creak), (0.5, 1, thump(0.2, 110)),
                         (0.2, 0.2, whoosh(0.5, 500, 5000))] + strikes("D5 F#5 A5 D6", 0.5, 0.06), echo=1)
    effect("CardReveal", [(0, 0.3, whoosh(0.16, 1500, 5000)), (0.1, 0.06, swelling(grit(0.4, 8000, 30))),
                          (0.12, 0.6, plate("A5", 0.6))], NEAR)


def make():
    make_match()
    make_rewards()
