#!/usr/bin/python3
"""Makes the pictures in assets/pictures/backdrop/ that no hand would draw: a fell under northern lights, in layers.

Run it after a change, then commit what it wrote.
"""

import math
import pathlib
import random
import struct
import zlib

FOLDER = pathlib.Path(__file__).parents[1] / "assets/pictures/backdrop"
WIDTH = 1360  # of the layers, which are wider than the screen since they sway


def mix(first, second, share):
    share = min(max(share, 0), 1)
    return tuple(a + (b - a) * share for a, b in zip(first, second))


def bell(distance, width):
    return math.exp(-((distance / width) ** 2))


def path(points, paint):
    return '<path d="M%sZ" %s/>' % (" ".join("%.0f %.0f" % point for point in points), paint)


def write_svg(name, height, shapes):
    start = f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{height}">'
    (FOLDER / f"{name}.svg").write_text("\n".join([start, *shapes, "</svg>\n"]))


def write_png(name, width, height, colour_at):
    """Asks for red, green, blue and opacity at places from 0 to 1."""

    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))

    rows = [[round(part) for x in range(width) for part in colour_at(x / width, y / height)] for y in range(height)]
    above = [[0] * 4 * width] + rows  # each row is stored as its difference from the last, which packs well
    data = b"".join(bytes([2] + [(a - b) % 256 for a, b in zip(row, last)]) for row, last in zip(rows, above))
    header = struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)
    file = b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) + chunk(b"IDAT", zlib.compress(data, 9)) + chunk(b"IEND", b"")
    (FOLDER / f"{name}.png").write_bytes(file)


def wave(steps):
    """A function that wanders between 0 and 1 in so many steps, and begins again at each whole number."""
    values = [random.random() for _ in range(steps)]

    def at(place):
        step, share = divmod(place * steps, 1)
        low, high = values[int(step) % steps], values[int(step + 1) % steps]
        return low + (high - low) * share * share * (3 - 2 * share)

    return at


def lights(name, hem_at, strength_at):
    """A curtain of light: sharp and green at its hem, fading to violet in rays above."""
    folds, rays, threads = wave(9), wave(46), wave(130)

    def colour_at(x, y):
        height = hem_at(x) + 0.05 * folds(x) - y
        along = x - 0.09 * height  # the rays lean
        reach = 0.10 + 0.10 * rays(along) + 0.03 * threads(along)
        glow = math.exp(-height / reach) if height > 0 else bell(height, 0.035)
        haze = 0.10 * bell(height, 0.25)
        opacity = strength_at(x) * (glow * (0.55 + 0.3 * rays(along) + 0.15 * threads(along)) + haze)
        return *mix((70, 235, 175), (110, 110, 235), height / 0.42), 255 * min(opacity, 1) * min(1, (1 - y) * 6)

    write_png(name, 480, 180, colour_at)


def stars():
    def star():
        size = random.random() ** 5
        x, y = random.uniform(0, WIDTH), random.uniform(0, 440)
        opacity = (0.25 + 0.75 * size) * (1 - y / 520)
        return '<circle cx="%.0f" cy="%.0f" r="%.1f" fill="#dcebff" opacity="%.2f"/>' % (x, y, 0.7 + size, opacity)

    write_svg("stars", 440, [star() for _ in range(190)])


def jagged(points, roughness, times):
    """A line with more and more corners between those given."""
    for _ in range(times):
        finer = points[:1]
        for start, end in zip(points, points[1:]):
            stray = roughness * math.dist(start, end)
            middle = mix(start, end, random.uniform(0.35, 0.65))
            finer += [(middle[0] + random.uniform(-stray, stray), middle[1] + random.uniform(-stray, stray)), end]
        points = finer
    return points


def gradient(name, top, bottom, *stops):
    """Runs downwards through stops, each a share of the way and a colour."""
    start = f'<linearGradient id="{name}" gradientUnits="userSpaceOnUse" x1="0" y1="{top}" x2="0" y2="{bottom}">'
    return start + "".join('<stop offset="%g" stop-color="%s"/>' % stop for stop in stops) + "</linearGradient>"


def mountains(name, height, peaks, lit, shaded, mist):
    """Peaks from the back to the front, each a place and a width: snow that shines on the right, mist at the feet."""
    shapes = []
    for number, (x, y, width) in enumerate(peaks):
        left, right, ridge = (jagged([(x, y), (x + width * side, height + 20)], 0.075, 4) for side in (-1, 1, -0.12))
        for face, colour in (("lit", lit), ("shade", shaded)):
            shapes.append(gradient(f"{face}{number}", y, height, (0, colour), (0.9, mist)))
        light, shade = (f'fill="url(#{face}{number})"' for face in ("lit", "shade"))
        shapes += [path(left + right[::-1], shade), path(ridge + right[::-1], light)]

        # Spurs run down from both crests: those on the dark side catch the light, the others cast shadows.
        for crest, paint, side in ((left, light + ' opacity=".45"', -1), (right, shade + ' opacity=".8"', 1)):
            for start in crest[2:11:2]:
                drop = (height - start[1]) * random.uniform(0.45, 0.8)
                end = (start[0] + side * drop * random.uniform(0.05, 0.35), start[1] + drop)
                bulge = mix(start, (end[0] - side * drop * 0.55, end[1]), random.uniform(0.3, 0.5))
                shapes.append(path(jagged([start, end, bulge, start], 0.09, 2), paint))
    write_svg(name, height, shapes)


def pine(x, y, size):
    tiers = [(0.05, 0.80), (0.11, 0.60), (0.16, 0.39), (0.22, 0.16)]  # how far each reaches out, and how high it is
    side = [corner for reach, up in tiers for corner in ((reach + 0.04, up), (reach / 2, up + 0.02))]
    side += [(0.02, 0.16), (0.02, -0.1)]
    half = lambda way: [(x + way * out * size * random.uniform(0.85, 1.15), y - up * size) for out, up in side]
    return [(x, y - size)] + half(1) + half(-1)[::-1]


def forest(name, height, ground_at, count, size_at, top, bottom):
    """Pines on a slope, darker towards their feet."""
    ground = [(x, ground_at(x / WIDTH)) for x in range(0, WIDTH + 1, 20)] + [(WIDTH, height), (0, height)]
    places = [(number + random.random()) / count for number in range(count)]
    trees = [pine(x * WIDTH, ground_at(x) + 9, size_at(x) * random.uniform(0.6, 1)) for x in places if size_at(x) > 14]
    paint = gradient("night", 0, height, (0, top), (1, bottom))
    write_svg(name, height, [paint] + [path(outline, 'fill="url(#night)"') for outline in [ground] + trees])


random.seed(7)
lights("lights_high", lambda x: 0.30 + 0.36 * x + 0.07 * math.sin(7 * x), lambda x: 0.62 * bell(x - 0.1, 0.45))
lights("lights_low", lambda x: 0.86 - 0.50 * x**2 + 0.05 * math.sin(11 * x), lambda x: 0.7 * bell(x - 0.85, 0.38))
stars()
mountains("range", 330, [(40, 70, 330), (560, 120, 330), (1320, 60, 340), (300, 30, 400), (760, 140, 280)],
          lit="#547a94", shaded="#203750", mist="#1c3a4e")
mountains("fell", 400, [(1230, 150, 380), (130, 235, 380), (1010, 10, 540)],
          lit="#bad8e6", shaded="#2c4668", mist="#16303f")
forest("woods", 190, lambda x: 92 + 26 * math.sin(5 * x + 0.4), 130, lambda x: 48, "#122838", "#0c1a26")
forest("pines", 330, lambda x: 300 - 150 * (x - 0.52) ** 2, 34, lambda x: 1500 * abs(x - 0.52) ** 2.6,
       "#0a141e", "#070c12")
