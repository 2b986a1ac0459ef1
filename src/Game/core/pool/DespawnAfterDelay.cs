namespace Vorax;

/// <summary>Gives its object back to the pool some time after it was switched on.</summary>
public sealed class DespawnAfterDelay : Component
{
    public float delay = 5;
    public bool useUnscaledTime;

    private double dueAt;

    private double Now => useUnscaledTime ? Clock.UnscaledTime : Clock.Time;

    protected override void OnEnable() => dueAt = Now + delay;

    protected override void OnFrame()
    {
        if (Now >= dueAt)
            SimplePool.Despawn(Object);
    }
}
