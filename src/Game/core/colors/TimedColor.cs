namespace Vorax;

/// <summary>A flash that runs once through its gradients, or a pulse that swings to and fro in them.</summary>
internal sealed class TimedColor
{
    private float progress;
    private bool startsNextFrame;

    public bool IsRunning { get; private set; }

    /// <summary>From the beginning; the first colour shows in the next frame.</summary>
    public void Start()
    {
        progress = 0;
        startsNextFrame = true;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <summary>Where a flash stands, 0 to 1; it ends by itself.</summary>
    public bool Flash(float seconds, float duration, out float position)
    {
        position = 0;
        if (!Advance(seconds, duration))
            return false;
        position = Math.Min(progress, 1);
        IsRunning = position < 1;
        return true;
    }

    /// <summary>Where a pulse stands, 0 to 1; it begins in the middle and rises.</summary>
    public bool Pulse(float seconds, float period, out float position)
    {
        position = 0;
        if (!Advance(seconds, period))
            return false;
        progress = Maths.Repeat(progress, 1);
        position = 0.5f + 0.5f * MathF.Sin(MathF.Tau * progress);
        return true;
    }

    private bool Advance(float seconds, float duration)
    {
        if (!IsRunning)
            return false;
        if (startsNextFrame)
        {
            startsNextFrame = false;
            return false;
        }
        progress += seconds / duration;
        return true;
    }
}
