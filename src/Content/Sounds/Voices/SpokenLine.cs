using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Voices;

/// <summary>
/// A line of the arena's announcer: a voice, and behind it the steel that it speaks from, which rings on a note. The words
/// stand in front, pressed and bright like on the radio, so that they are understood in a fight.
/// </summary>
internal sealed class SpokenLine(string textId, float note = Notes.A2) : SoundClip
{
    private const float Tail = 0.35f;
    private const float Loudness = -8;

    /// <summary>Where consonants live; shots and music leave the most room there.</summary>
    private const float PresencePitch = 2600;
    private const float Presence = 1.1f;

    private const float MachineVolume = 0.2f;
    private const float MachineDelay = 0.012f;

    private readonly SpeechFile speech = ToldLine.Open(textId);

    public string TextId => textId;

    public override float Seconds => speech.Seconds + Tail;

    protected override Pcm Make()
    {
        var voice = new Track(speech.Decode(), Tail).HighPass(110);
        voice.Add(voice.Part().Add(voice).BandPass(PresencePitch, 0.8f), Presence).Compress(0.05f, 5);
        var machine = Steel(voice, note * 2).Add(Steel(voice, note * 3), 0.7f).Room(0.5f, 0.3f);
        float level = voice.Peak() / Math.Max(machine.Peak(), 0.001f);
        return Mastering.Finish([voice.Add(machine, MachineVolume * level, MachineDelay)], Loudness);
    }

    private static Track Steel(Track voice, float pitch) =>
        voice.Part().Add(voice).HighPass(400).LowPass(3800).Comb(pitch, 0.86f, 1);
}
