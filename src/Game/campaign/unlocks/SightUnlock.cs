namespace Vorax.Campaign;

/// <summary>Presented a moment after the player has first met something.</summary>
/// <param name="delay">Seconds of real time.</param>
public abstract class SightUnlock(Template? prefab, float delay) : UnlockBase(prefab)
{
    private double? timeFirstSeen;
    private bool triggered;

    public override bool shouldTriggerExperience =>
        !triggered && timeFirstSeen is { } seen && World.Current.Clock.UnscaledTime - seen > delay;

    // What was met in a match that ended too soon must be met again.
    public override void BeginScene()
    {
        timeFirstSeen = null;
        triggered = false;
    }

    protected bool IsStillToSee => timeFirstSeen is null && isGameModeValid;

    protected void See()
    {
        timeFirstSeen = World.Current.Clock.UnscaledTime;
        triggered = isUnlocked;
    }

    public override void TriggerUnlock()
    {
        base.TriggerUnlock();
        triggered = true;
    }
}
