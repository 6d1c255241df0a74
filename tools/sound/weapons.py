"""Shots, reloads, blows, and what they hit."""

from .instruments import burst, clack, flutter, grit, plate, rush, struck, swelling, thump, tone, whoosh
from .studio import EFFECTS, LOUD, NEAR, effect, later

# The pitches of a gun's crack, its barrel and its boom, how long it rings, and the level. The barrel is what tells guns
# apart on a phone. Fast guns are softer, since their shots add up.
GUNS = {
    "Sexton": (3500, 1500, 170, 0.14, EFFECTS),
    "Twins": (5000, 2300, 260, 0.1, EFFECTS - 3),
    "Northwind": (3400, 620, 120, 0.24, EFFECTS - 3),
    "Hound": (1700, 900, 220, 0.12, EFFECTS - 3),
    "Rockslide": (1000, 280, 75, 0.15, EFFECTS - 4),
    "Breaker": (1500, 420, 65, 0.5, LOUD),
    "LongNight": (4500, 850, 58, 0.6, LOUD),
}


def report(crack, barrel, boom, seconds):
    """Powder that goes off, the action that answers it, and the echo from the fells."""
    return [(0, 2.5, burst(0.012, 1.5 * crack, 2)), (0, 0.8, burst(0.7 * seconds, crack)),
            (0, 1, burst(seconds, barrel, 0.6)), (0, 1.2, thump(0.6 * seconds, boom)), (0.045, 0.2, clack(crack)),
            (0.02, 0.15, burst(3 * seconds, barrel))]


def slide(pitch, seconds=0.14):
    """A piece of a gun that runs to its stop."""
    return [(0, 0.2, swelling(rush(seconds, pitch, 1.6 * pitch))), (0.9 * seconds, 1, clack(pitch))]


def rack(pitch):
    return slide(0.8 * pitch) + later(0.19, slide(1.15 * pitch, 0.07))


def seat(pitch):
    """A magazine that is slapped home."""
    return slide(0.7 * pitch, 0.1) + [(0.09, 1, thump(0.1, pitch / 11))]


def cloth(seconds=0.3):
    return [(0, 0.12, whoosh(seconds, 700, 1800, 900))]


def reload(seconds, pitch):
    return (cloth() + later(0.14 * seconds, slide(pitch)) + later(0.35 * seconds, cloth())
            + later(0.56 * seconds, seat(pitch)) + later(0.9 * seconds - 0.3, rack(pitch)))


def blast(seconds, pitch):
    return [(0, 2, burst(0.15, 3000, 2)), (0, 1.6, thump(seconds / 2, pitch)), (0, 1, burst(seconds, 5 * pitch, 2)),
            (0.02, 0.6, struck(rush(seconds, 2500, 700, 200))), (0.2, 0.3, struck(grit(seconds, 2200, 120)))]


def make_shots():
    actions = {"Breaker": later(0.42, rack(1300)), "LongNight": later(0.7, rack(1900))}
    for name, (*powder, level) in GUNS.items():
        action = [(start, 0.12 * volume, sound) for start, volume, sound in actions.get(name, [])]
        effect(f"{name}Shot", report(*powder) + action, level, echo=0.5, drive=4)
    effect("BeaconShot", report(900, 300, 75, 0.25) + [(0.03, 0.8, struck(rush(1.3, 900, 2600, 1500, 700)))], LOUD,
           drive=2)
    effect("AuroraShot", [(0, 1, struck(tone(0.3, 2600, 600, 300, 220, overtones=4)) * flutter(0.3, 90, 0.5)),
                          (0, 0.8, thump(0.14, 130)), (0, 0.3, burst(0.05, 5000)), (0, 0.2, plate("A5", 0.5))], echo=1,
           drive=2)
    effect("RocketFlight", [(0, 1, struck(rush(1.6, 2400, 1300, 500)) * flutter(1.6, 31, 0.3))], NEAR)
    effect("Explosion", blast(1.8, 52), LOUD + 2, echo=1, drive=3)
    effect("GasExplosion", blast(2.3, 42) + [(0, 0.8, plate("D3")), (0.7, 0.1, plate("F4", 0.5))], LOUD + 2, 1, 3)


def make_handling():
    for name, seconds, pitch in ("Sexton", 1.5, 2500), ("Northwind", 2.3, 1800), ("Hound", 2.1, 2100):
        effect(f"{name}Reload", reload(seconds, pitch), NEAR)
    effect("LongNightReload", slide(1700) + reload(3.2, 1500), NEAR)
    effect("TwinsReload", reload(2, 2900) + later(0.23, reload(2, 2600)), NEAR)
    shells = [part for shell in range(5) for part in later(0.3 + 0.36 * shell, seat(1500 + 60 * shell))]
    effect("BreakerReload", cloth() + shells + later(2.3, rack(1300)), NEAR)
    belt = [(2.9, 0.25, swelling(grit(0.6, 3800, 40))), (3.6, 1, clack(900)), (3.6, 1, thump(0.15, 110))]
    effect("RockslideReload", reload(4.8, 1200) + belt, NEAR)
    rocket = slide(600, 0.4) + [(0.36, 1.2, thump(0.2, 120)), (0.36, 0.3, plate("G3", 0.4))]
    effect("BeaconReload", slide(1100) + later(0.8, rocket) + later(1.7, rocket) + later(2.6, rocket)
           + later(3.6, rack(1000)), NEAR)
    effect("AuroraReload", [(0, 0.4, struck(tone(0.9, 900, 120, overtones=3))), *later(0.3, slide(2400)),
                            *later(1.3, seat(2400)), (1.45, 0.2, swelling(tone(0.9, 150, 1760, overtones=3))),
                            (2.2, 0.3, plate("A5", 0.5))], NEAR)
    effect("DryFire", [(0, 1, clack(3000)), (0.05, 0.4, clack(2100))], NEAR - 3)
    effect("Equip", cloth(0.2) + later(0.1, rack(2000)), NEAR - 2)
    effect("Unequip", cloth() + [(0.16, 0.3, clack(1200))], NEAR - 4)
    effect("BladeEquip", [(0, 0.4, swelling(rush(0.28, 3000, 7000))), (0.22, 0.6, plate("E6", 0.7))], NEAR)


def make_blows():
    effect("SaberSwing", [(0, 1, whoosh(0.28, 700, 3200, 900)), (0.1, 0.15, plate("B6", 0.3))], NEAR)
    effect("IceAxeSwing", [(0, 1, whoosh(0.42, 250, 1300, 350))], NEAR)
    effect("FistsSwing", [(0, 1, whoosh(0.2, 300, 900, 300))], NEAR)
    effect("ClawSwing", [(0.03 * claw, 1, whoosh(0.24, 500, 1500 + 700 * claw, 700)) for claw in range(3)], NEAR)
    effect("BladeHit", [(0, 1, thump(0.16, 130)), (0, 0.6, struck(rush(0.25, 4500, 1200))), (0, 0.2, plate("G6", 0.3))])
    effect("ClawHit", [(0, 1, thump(0.18, 110)), (0, 0.7, struck(grit(0.4, 1900, 200)))], drive=2)


def make_impacts():
    effect("ImpactStone", [(0, 1, burst(0.06, 2200, 2)), (0.02, 0.3, struck(grit(0.3, 3500, 40)))], NEAR, drive=3)
    effect("ImpactWood", [(0, 1, burst(0.1, 600, 0.6)), (0, 1, thump(0.09, 240)), (0, 0.3, burst(0.04, 2800))], NEAR)
    effect("ImpactMetal", [(0, 0.6, clack(2600)), (0, 1, plate("F#5", 0.35))], NEAR)
    effect("ImpactFlesh", [(0, 1, thump(0.11, 140)), (0, 0.5, struck(rush(0.14, 1800, 450)))], NEAR)
    effect("Ricochet", [(0, 1, burst(0.04, 3000)), (0, 0.6, struck(tone(0.6, 3600, 1400)) * flutter(0.6, 70, 0.6))],
           NEAR)


def make():
    make_shots()
    make_handling()
    make_blows()
    make_impacts()
