namespace Vorax;

/// <summary>Does one thing with sound at the chosen moments of its object's life.</summary>
public abstract class SoundHandlerBase : Component
{
    public bool triggerOnStart;
    public bool triggerOnDestroy;
    public bool triggerOnEnable;
    public bool triggerOnDisable;

    public abstract void TriggerSound();

    protected override void OnStart() => TriggerIf(triggerOnStart);

    protected override void OnEnable() => TriggerIf(triggerOnEnable);

    protected override void OnDisable() => TriggerIf(triggerOnDisable);

    protected override void OnDestroy() => TriggerIf(triggerOnDestroy);

    private void TriggerIf(bool wanted)
    {
        if (wanted)
            TriggerSound();
    }
}
