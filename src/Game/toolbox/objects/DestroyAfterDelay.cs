namespace Vorax.Toolbox;

/// <summary>Ends its object some time after the pool handed it out, however often it was switched off meanwhile.</summary>
public sealed class DestroyAfterDelay : Component, IPoolable
{
    public float delay = 5;
    public bool useUnscaledTime;

    /// <summary>Only switches the object off; the pool still counts it as handed out.</summary>
    public bool disableInstead;

    private double startTime;

    private double Now => useUnscaledTime ? Clock.UnscaledTime : Clock.Time;

    public void Initialize() => startTime = Now;

    public void Cleanup() { }

    public void Unload() { }

    protected override void OnFrame()
    {
        if (Now - startTime <= delay)
            return;
        if (disableInstead)
            Object.SetActive(false);
        else
            SimplePool.Despawn(Object);
    }
}
