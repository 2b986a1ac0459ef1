using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>
/// One player as the server has him. Two more objects belong to him: the hub that his own client steers and the body that
/// others see. They go together.
/// </summary>
public sealed partial class NetworkedPlayer : NetworkComponent, IPlayer
{
    private readonly Synced<NetworkReference> controllerIdentity;

    public NetworkedPlayer() => controllerIdentity = Sync<NetworkReference>();

    public event IEntity.EntityEventHandler? OnAlive { add { } remove { } }

    public event IEntity.DeathHandler? OnDeath;

    public event IEntity.DamagedHandler? OnDamaged;

    public event IEntity.HealedHandler? OnHealed { add { } remove { } }

    public NetworkReference networkedPlayerControllerIdentity => controllerIdentity;

    public NetworkedPlayerData networkedPlayerData => field ??= Get<NetworkedPlayerData>()!;

    // His record is no entity's state: who hunts him asks whether he is alive.
    IEntityData? IEntity.data => null;

    public IPlayerController? controller => networkedPlayerControllerIdentity.Target?.Get<NetworkedPlayerController>();

    public IAvatar? avatar => controller?.avatar;

    public GameObject gameObject => Object;

    public GameObject transform => avatar?.transform ?? Object;

    public Body? rigidbody => Get<Body>();

    public Vector3 position => avatar?.transform.Position ?? Vector3.Zero;

    public Quaternion rotation => avatar?.transform.Rotation ?? Quaternion.Identity;

    public bool isAlive => networkedPlayerData is { lifeCycleState.Value: PlayerEntity.LifeCycleState.Active, health.Value: > 0 };

    public double aliveTime => 0;

    public void Damage(IEntity? damagingEntity, DamageTypes damageType, float damage)
    {
        if (networkedPlayerData.isInvulnerable || !isAlive)
            return;
        networkedPlayerData.health.Set(Math.Max(0, networkedPlayerData.health - damage));
        EntityManager.Instance?.ReportDamage(damagingEntity, this, damageType, damage);
        OnDamaged?.Invoke(damagingEntity, this, damageType, damage);
        if (networkedPlayerData.health <= 0)
            OnDeath?.Invoke(damagingEntity, this, damageType);
    }

    public void Heal(IEntity? healingEntity, float health) { }

    public void Kill(IEntity? killingEntity, DamageTypes damageType) => Damage(killingEntity, damageType, networkedPlayerData.health);

    public void Impact(in Vector3 position, in Vector3 direction, float force) { }

    public Vector3 GetPredictedPosition(float reactionTime) => position;
}
