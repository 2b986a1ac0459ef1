using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A shield that covers an enemy and takes the hits for it.</summary>
public class EnemyShield : PlayerEntity
{
    public readonly AuthoredEvent onImpact = new();

    public List<Collider> shieldColliders { get; } = [];

    public override void Initialize()
    {
        base.Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    /// <summary>Shows a hit without any harm.</summary>
    public virtual void Impact(Vector3 point)
    {
        rendererColorManager?.Impact(point);
        onImpact.Raise();
    }

    protected override void RegisterSelf() => EntityManager.Instance.OrNone()?.RegisterShield(this);

    protected override void UnregisterSelf() => EntityManager.Instance.OrNone()?.UnregisterShield(this);
}
