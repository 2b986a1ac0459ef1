namespace Vorax.Campaign;

/// <summary>Something that the player must protect.</summary>
public class ObjectiveEntity : PlayerEntity
{
    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterObjective(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterObjective(this);
}
