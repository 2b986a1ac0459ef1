using Vorax.Engine;
using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Voices;

/// <summary>A line spoken by a person, close to the ear, in a room that is larger than one thought.</summary>
internal sealed class ToldLine(string textId) : SoundClip
{
    private const float Tail = 0.9f;
    private const float VoiceLoudness = -15;

    private readonly SpeechFile speech = SpokenLine.Open(textId);

    public override float Seconds => speech.Seconds + Tail;

    protected override Pcm Make()
    {
        var plain = new Track(speech.Decode(), Tail);
        return Mastering.Finish([plain.HighPass(85).LowPass(7200).Room(1.4f, 0.2f)], VoiceLoudness);
    }
}
