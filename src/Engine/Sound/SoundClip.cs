namespace Vorax.Engine;

/// <summary>
/// One sound that is made when it is first needed, in the background, and kept. How long it lasts is known before: a
/// program without loudspeakers never makes it.
/// </summary>
public abstract class SoundClip
{
    private readonly Lock making = new();
    private volatile Pcm? ready;

    public abstract float Seconds { get; }

    /// <summary>The sound, once it is made.</summary>
    public Pcm? Ready => ready;

    protected abstract Pcm Make();

    /// <summary>Makes the sound inside this call unless it is there already.</summary>
    public Pcm Get()
    {
        lock (making)
            return ready ??= Make();
    }

    /// <summary>Has the sound made in the background. Urgent ones go first.</summary>
    public void Prepare(bool urgent = false)
    {
        if (ready is null)
            SoundMaker.Ask(this, urgent);
    }

    /// <summary>Frees the memory; the next use makes the sound again.</summary>
    public void Forget() => ready = null;
}
