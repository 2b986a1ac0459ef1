using Vorax.Engine;
using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Voices;

/// <summary>
/// A line of the arena's own machine. It speaks on a note, in the key of the music, with a body of steel around it.
/// </summary>
internal sealed class SpokenLine(string textId, float note = Notes.A2) : SoundClip
{
    private const float Tail = 0.35f;
    private const float VoiceLoudness = -13.5f;

    private readonly SpeechFile speech = Open(textId);

    public override float Seconds => speech.Seconds + Tail;

    protected override Pcm Make()
    {
        var plain = new Track(speech.Decode(), Tail);
        // Consonants need noise to speak with, vowels need the note.
        var voice = plain.Part()
            .Tone(Wave.Saw, note, 0.5f)
            .Tone(Wave.Saw, note * 1.498f, 0.3f)
            .Tone(Wave.Saw, note * 0.5f, 0.3f)
            .Add(plain.Part().Noise(0.45f).HighPass(3200));
        var machine = Vocoder.Speak(plain, voice);
        machine.Level(plain.Peak() / Math.Max(machine.Peak(), 0.001f));
        return Mastering.Finish(
            [machine
                .Add(plain.HighPass(350).LowPass(5200).Drive(1.5f), 0.5f)
                .Comb(note * 4, 0.45f, 0.3f)
                .HighPass(110)
                .Room(0.6f, 0.12f)],
            VoiceLoudness);
    }

    internal static SpeechFile Open(string textId)
    {
        using var stream = typeof(SpokenLine).Assembly.GetManifestResourceStream($"Voices/{textId}")
            ?? throw new InvalidOperationException($"Nobody has spoken \"{textId}\" yet.");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return new SpeechFile(bytes);
    }
}
