namespace Vorax.Campaign;

/// <summary>Something to shoot at that takes no harm and answers each hit. It is nobody's enemy.</summary>
public class HitTarget : PlayerEntity
{
    // A black hole would swallow it, and it never answered again.
    public HitTarget() => immuneToKillSpheres = true;

    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    protected override void RegisterSelf() { }

    protected override void UnregisterSelf() { }

    protected override void Suffer(in Blow blow) =>
        base.Suffer(blow with { Amount = 0 });
}
