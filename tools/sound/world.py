"""Kits, pickups, doors and machines."""

from .instruments import beep, burst, clack, flutter, grit, noise, plate, random, struck, swelling, thump, tone, whoosh
from .studio import FAINT, NEAR, effect, later, loop, strikes
from .weapons import cloth, rack, slide


def motor(seconds, *pitches):
    return swelling(tone(seconds, *pitches, overtones=12) + 0.3 * noise(seconds, 900, 1))


def hum(seconds, *pitches):
    """A field of light."""
    fifths = [1.505 * pitch for pitch in pitches]
    return swelling(tone(seconds, *pitches, overtones=6) + tone(seconds, *fifths)) * flutter(seconds, 18, 0.35)


def chimes(notes, gap=0.07):
    return [(gap * i, 0.5, struck(beep(note, 0.5))) for i, note in enumerate(notes.split())]


def glass():
    notes = ["C7", "D7", "F7", "G#6", "A#6", "E7"]
    shards = [(start, 0.5 - start, plate(random.choice(notes), 0.15)) for start in random.triangular(0, 0, 0.4, 14)]
    return [(0, 0.7, burst(0.1, 5000))] + shards


def make_kits():
    effect("KitEquip", cloth() + [(0.15, 0.3, clack(1500))], NEAR - 3)
    effect("KitActivate", [(0, 1, clack(2600)), (0.06, 0.3, beep("A5", 0.06)), (0.14, 0.3, beep("D6", 0.08))], NEAR)
    effect("KitPlace", [(0, 1, thump(0.14, 120)), (0, 1, clack(1000)), (0.1, 0.2, motor(0.25, 200, 340))], NEAR)
    effect("KitRemove", [(0, 0.4, struck(tone(0.5, 900, 140, overtones=4))), (0, 0.5, struck(grit(0.5, 4000, 50)))],
           NEAR)
    effect("IedArm", [(0, 0.5, clack(2200)), (0.1, 0.4, beep("D6", 0.06)), (0.24, 0.4, beep("D6", 0.06))], NEAR)
    effect("IedTrigger", strikes("F#5 D5", gap=0.16))  # a doorbell
    effect("FireBurst", glass() + [(0.05, 0.9, whoosh(0.8, 200, 900, 300)), (0.3, 0.3, struck(grit(1.2, 2500, 70)))])
    loop("FireLoop", noise(3, 350, 1.3) * (1 + 0.2 * noise(3, 5, 1)) + grit(3, 2800, 90), NEAR - 3)
    effect("ForcefieldUp", [(0, 0.5, hum(0.9, 55, 200, 220)), (0.35, 0.3, plate("A5", 0.9))], NEAR + 3, echo=1)
    effect("ForcefieldDown", [(0, 0.5, hum(0.7, 440, 300, 80)), (0, 0.8, struck(grit(0.6, 5000, 60)))], NEAR + 3)
    effect("DecoyPop", [(0, 1, thump(0.16, 120)), (0, 0.6, struck(grit(0.7, 1200, 500)))], NEAR + 3)


def make_pickups():
    effect("PickupAmmo", [(0, 0.4, struck(grit(0.25, 4000, 25)))] + later(0.05, rack(2200)), NEAR + 2)
    effect("PickupMedkit", [(0, 0.1, burst(0.3, 5000))] + chimes("D5 F#5 A5"), NEAR + 2, echo=1)
    effect("PickupFuelRod", slide(1200) + [(0.1, 0.4, hum(0.6, 147, 294))] + later(0.3, chimes("D5 A5")), NEAR + 2)
    effect("PickupAdrenaline", [(0, 0.2, whoosh(0.45, 800, 6000))] + chimes("A4 D5 E5 A5 D6", 0.05), NEAR + 2, echo=1)
    effect("PickupFury", [(0, 1, thump(0.25, 70)), (0.2, 1, thump(0.3, 62)), (0, 0.4, plate("D3", 1)),
                          (0.05, 0.4, motor(0.7, 55, 110))], drive=2)
    effect("PickupRemoved", [(0, 0.1, whoosh(0.3, 3000, 600))] + chimes("A4 D4"), NEAR - 3)


def make_machines():
    effect("DoorOpen", [(0, 0.7, clack(800)), (0.02, 0.4, burst(0.5, 4500)), (0.05, 0.25, motor(0.6, 90, 150, 140)),
                        (0.58, 0.5, thump(0.14, 100))], NEAR + 2)
    effect("DoorClose", [(0, 0.25, motor(0.55, 140, 150, 90)), (0.48, 1, thump(0.25, 75)), (0.48, 1, clack(700)),
                         (0.55, 0.12, burst(0.35, 4500))], NEAR + 2)
    pistons = flutter(2, 12, 1) ** 3 / 8
    loop("GeneratorLoop", tone(2, 48, overtones=14) * (0.4 + pistons) + noise(2, 900, 1.5) * pistons, NEAR)
    blades = flutter(2, 17, 1) ** 4 / 16
    loop("DropShipLoop", noise(2, 400, 1.6) * (0.3 + 1.5 * blades) + tone(2, 68, overtones=6) * blades
         + 0.05 * tone(2, 1900) + 0.1 * noise(2, 3500, 0.6), NEAR + 4)
    loop("WindLoop", noise(8, 300, 0.8) * flutter(8, 1 / 4, 0.5) + 0.3 * noise(8, 850, 0.2) * flutter(8, 3 / 8, 0.8),
         FAINT)
    effect("PropOn", [(0, 1, clack(900)), (0, 1, thump(0.15, 100)), (0.05, 0.3, motor(0.7, 50, 180))], NEAR)
    effect("PropOff", [(0, 1, clack(750)), (0, 0.3, motor(0.7, 180, 40))], NEAR)
    effect("TargetHit", [(0, 0.5, clack(2400)), (0, 1, plate("D5", 0.7))], NEAR + 3)


def make_gates():
    effect("Teleport", [(0, 0.4, hum(0.5, 110, 1400)), (0, 0.4, whoosh(0.55, 400, 6000)), (0.42, 1, thump(0.2, 110))]
           + later(0.42, chimes("D6 A5 D5", 0.05)), echo=1.2)
    effect("Spawn", [(0, 0.25, whoosh(0.5, 300, 3000)), (0.1, 0.2, hum(0.6, 147, 294))] + strikes("D4 A4", 0.3, 0.08),
           NEAR + 2)


def make():
    make_kits()
    make_pickups()
    make_machines()
    make_gates()
