namespace Vorax.Campaign;

/// <summary>Something that the players must protect: its fall ends the match. In the sandbox one plays on without it.</summary>
public class ObjectiveEntity : PlayerEntity
{
    /// <summary>Shown above it; may be missing.</summary>
    public HealthBarController? healthBar;

    protected override void OnCreate()
    {
        onHealthNormalizedChanged.Add(ShowHealth);
        base.OnCreate();
    }

    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    /// <summary>Whoever defends it may shoot past it without a thought.</summary>
    protected override void Suffer(in Blow blow)
    {
        if (blow.By?.owner is not PlayerBody)
            base.Suffer(blow);
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        if (IMatch.Now is { isSandbox: true })
            SimplePool.Despawn(Object);
        else
            IMatch.Now?.EndGame(GameManager.GameCompleteCondition.ObjectiveDestroyed);
        return true;
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterObjective(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterObjective(this);

    private void ShowHealth(float normalized) => healthBar?.normalizedHealth = normalized;
}
