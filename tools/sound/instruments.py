"""What sounds are made from. Each instrument gives the samples of one stroke."""

import subprocess
import tempfile
import wave

import numpy

RATE = 44_100

# Where the mouth rings for a vowel, in Hz.
VOWELS = {"a": (750, 1200, 2600), "e": (520, 1800, 2500), "i": (320, 2200, 3000), "o": (480, 850, 2500),
          "u": (330, 750, 2300)}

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


def glide(seconds, *values):
    """Slides evenly through pitches, or other values above zero."""
    return numpy.exp(numpy.interp(times(seconds), numpy.linspace(0, seconds, len(values)), numpy.log(values)))


def phase_of(pitches):
    return 2 * numpy.pi * numpy.cumsum(pitches) / RATE


def flutter(seconds, pitch, depth):
    """A volume that goes up and down."""
    return 1 + depth * numpy.sin(2 * numpy.pi * pitch * times(seconds))


def struck(sound):
    """Begins at once and dies away."""
    return sound * numpy.exp(-6 * numpy.linspace(0, 1, len(sound))) * numpy.minimum(numpy.arange(len(sound)) / 20, 1)


def swelling(sound):
    return sound * swell(len(sound) / RATE)


def tone(seconds, *pitches, overtones=1):
    phase = phase_of(glide(seconds, *pitches))
    return sum(numpy.sin(overtone * phase) / overtone for overtone in range(1, overtones + 1))


def burst(seconds, pitch, octaves=1.5):
    return struck(noise(seconds, pitch, octaves))


def thump(seconds, pitch):
    """A blow on something dull. Its overtones are for the small speakers of phones."""
    return numpy.tanh(2.5 * struck(tone(seconds, 2 * pitch, pitch, 0.8 * pitch, 0.7 * pitch)))


def clack(pitch):
    """Two small pieces of steel that meet."""
    return burst(0.07, pitch) + sum(struck(tone(0.07, pitch * overtone)) for overtone in (0.31, 1, 1.58, 2.41)) / 2


def beep(note, seconds=0.1):
    return tone(seconds, pitch_of(note), overtones=3) * swell(seconds) ** 0.4


def rush(seconds, *pitches):
    """Hiss whose pitch slides."""
    path = numpy.log2(glide(seconds, *pitches))
    bands = numpy.arange(path.min() - 0.5, path.max() + 1, 0.5)
    return sum(noise(seconds, 2**band, 0.5) * numpy.exp(-(((path - band) / 0.5) ** 2)) for band in bands)


def whoosh(seconds, *pitches):
    return rush(seconds, *pitches) * swell(seconds) ** 3


def grit(seconds, pitch, grains):
    """Snow, gravel or embers: so many small cracks."""
    cracks = numpy.zeros(round(seconds * RATE))
    cracks[random.integers(0, len(cracks), grains)] = random.random(grains) ** 2
    waves = numpy.fft.rfft(cracks) * numpy.fft.rfft(burst(0.012, pitch), len(cracks))
    sound = numpy.fft.irfft(waves, len(cracks))
    return numpy.tanh(sound / numpy.std(sound) / 3) * 3


def throat(seconds, pitches, vowels, rasp=0.2, size=1):
    """A voice that slides through pitches and vowels. A greater size is a longer throat."""
    pitch = glide(seconds, *pitches) * (1 + (0.01 + 0.05 * rasp) * noise(seconds, 25, 1.5))
    phase = phase_of(pitch)
    rings = [glide(seconds, *ring) / size for ring in zip(*(VOWELS[vowel] for vowel in vowels))]
    sound = 0
    for overtone in range(1, int(4500 / min(pitches))):
        heard = overtone * pitch
        strength = sum(1 / (1 + ((heard - ring) / (70 + 0.05 * ring)) ** 2) for ring in rings)
        sound += numpy.sin(overtone * phase) * strength * (heard < 8000) / overtone**0.6
    breath = sum(rush(seconds, ring[0], ring[len(ring) // 2], ring[-1]) for ring in rings)
    sound = sound / numpy.std(sound) + (0.05 + 0.15 * rasp) * breath
    sound *= 1 + rasp * (0.5 * numpy.sin(phase / 2) + 0.35 * noise(seconds, 40, 0.6))
    return numpy.tanh(sound * (0.3 + rasp)) * numpy.interp(times(seconds) / seconds, (0, 0.08, 0.55, 1), (0, 1, 0.8, 0))


def spoken(words):
    """A call over the loudspeakers."""
    with tempfile.NamedTemporaryFile(suffix=".wav") as file:
        subprocess.run(["flite", "-voice", "rms", "-t", words, "-o", file.name], check=True)
        with wave.open(file.name) as speech:
            rate, samples = speech.getframerate(), numpy.frombuffer(speech.readframes(speech.getnframes()), "<i2")
    waves = numpy.fft.rfft(samples)
    waves *= numpy.minimum(numpy.arange(len(waves)) * rate / len(samples) / 1500, 1)  # a horn has no bass
    sound = numpy.fft.irfft(waves, round(len(samples) * RATE / rate * 1.08))  # a little deeper
    sound /= numpy.max(numpy.abs(sound))
    return numpy.tanh(3 * sound[numpy.argmax(numpy.abs(sound) > 0.02) :])
