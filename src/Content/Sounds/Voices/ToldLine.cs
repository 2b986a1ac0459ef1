using Vorax.Engine.Synthesis;

namespace Vorax.Content.Sounds.Voices;

/// <summary>
/// A line as its speaker said it, close to the ear and with nothing laid over it. It is only evened out, so that soft words
/// are heard over the music.
/// </summary>
internal sealed class ToldLine(string textId) : SoundClip
{
    private const float Pause = 0.9f;
    private const float Loudness = -10;

    private readonly SpeechFile speech = Open(textId);

    public override float Seconds => speech.Seconds + Pause;

    protected override Pcm Make() => Mastering.Finish([new Track(speech.Decode(), Pause).Compress(0.08f, 2)], Loudness);

    internal static SpeechFile Open(string textId)
    {
        using var stream = typeof(ToldLine).Assembly.GetManifestResourceStream($"Voices/{textId}")
            ?? throw new InvalidOperationException($"Nobody has spoken \"{textId}\" yet.");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return new SpeechFile(bytes);
    }
}
