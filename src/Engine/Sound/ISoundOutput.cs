namespace Vorax.Engine;

/// <summary>How a voice sounds in this frame.</summary>
/// <param name="Direction">As the head has it: x right, y up, z ahead. Zero: inside the head.</param>
/// <param name="Pitch">1 as made; 0 holds the voice.</param>
/// <param name="Brightness">1 lets everything through, towards 0 the highs go.</param>
public readonly record struct VoiceShape(Vector3 Direction, float Volume, float Pitch, float Brightness);

/// <summary>Loudspeakers. What starts between two frames starts at the same sample.</summary>
public interface ISoundOutput : IDisposable
{
    /// <summary>Voices that can sound at once.</summary>
    int MostVoices { get; }

    /// <summary>Somebody listens as time passes. Otherwise every sound may take its time to be made.</summary>
    bool IsLive { get; }

    void BeginFrame();

    /// <summary>A handle for the new voice, or <see cref="NoVoice"/>.</summary>
    int Start(Pcm sound, bool loops, float fromSeconds, in VoiceShape shape);

    /// <summary>A voice for sound that comes in pieces, see <see cref="Queue"/>, or <see cref="NoVoice"/>.</summary>
    /// <param name="isPlaced">It comes from one point, however wide it was made.</param>
    int OpenVoice(bool isPlaced);

    /// <summary>Adds the next piece, left and right in turn. It joins the one before to the sample.</summary>
    void Queue(int voice, ReadOnlySpan<short> stereo);

    /// <summary>Pieces that have not been heard to their end. 0: the voice has fallen silent; it goes on with the next piece.</summary>
    int Waiting(int voice);

    void Change(int voice, in VoiceShape shape);

    /// <summary>Seconds into the sound or the piece that is heard, or a negative value once it has ended.</summary>
    float PositionOf(int voice);

    void Stop(int voice);

    void EndFrame();

    /// <summary>Frees what the output keeps of a sound.</summary>
    void Forget(Pcm sound);

    public const int NoVoice = -1;
}
