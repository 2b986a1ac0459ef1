#!/usr/bin/env python3
"""Records the notes of real instruments that the scores ask for, out of a free soundfont.

Wants Debian's packages fluidsynth, fluidr3mono-gm-soundfont and sox. Run it after a score has asked for a new instrument,
for notes outside the range so far, or for longer ones. The game carries the results and needs none of these tools.

One recording serves the notes up to two semitones around it. It lasts as long as the longest note that any score wants of
it, so nothing has to be looped, and it begins where the instrument has found half its strength: strings take most of a
second to speak, and a sixteenth lasts a tenth of one. Some singers of the soundfont are nearly half a semitone flat: each
recording is brought into tune.
"""
import array
import cmath
import math
import pathlib
import re
import struct
import subprocess
import tempfile
import wave

SOUNDFONT = "/usr/share/sounds/sf3/FluidR3Mono_GM.sf3"
RATE = 32000
REACH = 2               # semitones that a recording is moved at most
RELEASE = 0.3           # seconds that a note rings on after its end
SHORTEST = 1.5
GAIN = 3.3
STRIKE = 100            # of 127
WINDOW = RATE // 100
FARTHEST_OFF = 60       # cents
BEGINNING = 0.3         # seconds that tell how strong a note is
LOUDEST = 32000         # of 32767

# The numbers are those that every soundfont gives its instruments.
PROGRAMS = {
    "piano": 0, "dulcimer": 15, "accordion": 21, "cello": 42, "harp": 46,
    "strings": 48, "choir": 52, "trombone": 57, "horn": 60, "flute": 73,
}
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
NOTE = re.compile(r"([A-G])([#b]?)(\d)")


def key_of(name):
    letter, sign, octave = NOTE.fullmatch(name).groups()
    return 12 * (int(octave) + 1) + STEPS[letter] + {"#": 1, "b": -1, "": 0}[sign]


def wanted(scores):
    """The longest time, in seconds, for each note of each instrument."""
    longest = {name: {} for name in PROGRAMS}
    for score in scores:
        players, step = {}, 0
        for line in score.read_text().splitlines():
            words = line.split("//")[0].replace("|", " ").split()
            if words[:1] == ["tempo"]:
                step = 15 / float(words[1])
            elif words[:1] == ["part"] and words[3] in PROGRAMS:
                players[words[1]] = words[3]
            elif words and words[0].rstrip(":") in players:
                notes = longest[players[words[0].rstrip(":")]]
                for chord, _, length in (word.partition(":") for word in words[1:] if NOTE.match(word)):
                    for name in chord.split("+"):
                        key = key_of(name)
                        notes[key] = max(notes.get(key, 0), int(length or 1) * step)
    return longest


def recordings(notes):
    """As few keys as possible, each with the seconds that it has to last."""
    keys = sorted(notes)
    while keys:
        served = [key for key in keys if key <= keys[0] + 2 * REACH]
        middle = min(served[0] + REACH, served[-1])
        yield middle, max(SHORTEST, RELEASE + max(notes[key] * 2 ** ((key - middle) / 12) for key in served))
        keys = keys[len(served):]


def song(program, key, seconds):
    """A song of one note, with a second of silence before its end."""
    ticks = int((seconds + 1) * 960)

    def number(value):
        return bytes([0x80 | value >> 14 & 127, 0x80 | value >> 7 & 127, value & 127])

    track = bytes([0, 0xC0, program, 0, 0x90, key, STRIKE]) + number(ticks) + bytes([0x80, key, 0]) + number(960) + b"\xff\x2f\0"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 480) + b"MTrk" + struct.pack(">I", len(track)) + track


def strength(samples, at):
    return sum(value * value for value in samples[at:at + WINDOW]) ** 0.5


def cents_off(samples, key):
    """How much higher than its key a recording is: where its first two partials ring loudest."""
    pitch = 440 * 2 ** ((key - 69) / 12)
    heard = samples[WINDOW * 5:RATE + WINDOW * 5:2]
    heard = [value * math.sin(math.pi * at / len(heard)) ** 2 for at, value in enumerate(heard)]

    def strength_at(cents):
        total = 0
        for partial in (1, 2):
            turn = cmath.exp(-2j * math.pi * pitch * partial * 2 ** (cents / 1200) / (RATE / 2))
            phase, found = 1, 0
            for value in heard:
                found += value * phase
                phase *= turn
            total += abs(found)
        return total

    return max(range(-FARTHEST_OFF, FARTHEST_OFF + 1, 3), key=strength_at)


def play(program, key, seconds, folder):
    """The samples of one note, from where it has found half its strength."""
    (folder / "note.mid").write_bytes(song(program, key, seconds))
    subprocess.run(["fluidsynth", "-ni", "-q", "-R", "0", "-C", "0", "-g", str(GAIN), "-r", str(RATE), "-F", folder / "whole.wav",
                    SOUNDFONT, folder / "note.mid"], check=True, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
    with wave.open(str(folder / "whole.wav")) as whole:
        samples = array.array("h", whole.readframes(whole.getnframes()))[::2]
    windows = range(0, RATE, WINDOW)
    half = max(strength(samples, at) for at in windows) / 2
    begin = next(at for at in windows if strength(samples, at) >= half)
    return samples[begin:begin + int(seconds * RATE)]


def beginning(samples):
    heard = samples[:int(BEGINNING * RATE)]
    return (sum(value * value for value in heard) / len(heard)) ** 0.5


def keep(samples, key, target, folder):
    with wave.open(str(folder / "cut.wav"), "wb") as cut:
        cut.setparams((1, 2, RATE, 0, "NONE", ""))
        cut.writeframes(samples.tobytes())
    faster = 2 ** (-cents_off(samples, key) / 1200)
    subprocess.run(["sox", "-D", folder / "cut.wav", "-r", str(RATE), "-e", "ima-adpcm", target, "speed", str(faster)], check=True)


def record(name, notes, here, folder):
    kept = list(recordings(notes))
    played = [play(PROGRAMS[name], key, seconds, folder) for key, seconds in kept]
    common = math.exp(sum(math.log(beginning(samples)) for samples in played) / len(played))
    gains = [common / beginning(samples) for samples in played]
    peak = max(gain * max(map(abs, samples)) for gain, samples in zip(gains, played))
    room = min(1, LOUDEST / peak)
    for (key, _), samples, gain in zip(kept, played, gains):
        louder = array.array("h", (round(value * gain * room) for value in samples))
        keep(louder, key, here / f"{name}-{key}.wav", folder)
    print(f"{name}: {len(kept)} recordings, {sum(seconds for _, seconds in kept):.0f} s, peak {peak * room / 32768:.2f}, all at {20 * math.log10(room):.1f} dB")


def main():
    here = pathlib.Path(__file__).parent
    for old in here.glob("*.wav"):
        old.unlink()
    with tempfile.TemporaryDirectory() as folder:
        for name, notes in wanted(sorted((here.parent / "Scores").glob("*.txt"))).items():
            record(name, notes, here, pathlib.Path(folder))


main()
