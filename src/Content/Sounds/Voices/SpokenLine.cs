using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Voices;

/// <summary>
/// A line of the arena's announcer: a voice, and behind it the steel that it speaks from, which rings on a note. The words
/// stand in front, so that they are understood in a fight.
/// </summary>
internal sealed class SpokenLine(string textId, float note = Notes.A2) : SoundClip
{
    private const float Tail = 0.35f;
    private const float Loudness = -13.5f;
    private const float MachineVolume = 0.3f;
    private const float MachineDelay = 0.012f;

    private readonly SpeechFile speech = ToldLine.Open(textId);

    public override float Seconds => speech.Seconds + Tail;

    protected override Pcm Make()
    {
        var voice = new Track(speech.Decode(), Tail);
        var machine = voice.Part().Add(voice).HighPass(400).LowPass(3800)
            .Comb(note * 2, 0.86f, 1)
            .Add(voice.Part().Add(voice).HighPass(400).LowPass(3800).Comb(note * 2.997f, 0.86f, 1), 0.7f)
            .Room(0.5f, 0.3f);
        float level = voice.Peak() / Math.Max(machine.Peak(), 0.001f);
        return Mastering.Finish([voice.HighPass(90).Add(machine, MachineVolume * level, MachineDelay)], Loudness);
    }
}
