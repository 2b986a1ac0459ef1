namespace Vorax.Places;

/// <summary>Hurts whoever comes into its trigger, and the same one again only after a moment.</summary>
public sealed class DamageTrigger : Component
{
    private const float Cooldown = 1;

    /// <summary>Layers of the bodies that it hurts.</summary>
    public int damageMask;
    public int damage = 1;

    /// <summary>Named as the one who hurt.</summary>
    public PlayerEntity? owner;

    private readonly Spared spared = new();
    private readonly Action<PlayerBody> hurt;
    private SphereCollider? ball;
    private Touch? touch;

    public DamageTrigger() => hurt = Hurt;

    // On an enemy of a server no collider tells: players are elsewhere, and he too for them.
    private NetworkIdentity? Host =>
        EntityManager.Instance?.threats is not null && owner?.Object.Get<NetworkIdentity>() is { IsSpawned: true } host ? host : null;

    protected override void OnCreate() => ball = Get<SphereCollider>();

    protected override void OnDisable() => touch = null;

    protected override void OnFrame()
    {
        if (ball is not { Enabled: true } || owner is not { isAlive: true } || Host is not { } host)
        {
            touch = null;
            return;
        }
        double now = World.Network!.Time;
        if (touch is null)
        {
            touch = new Touch(host, host.Object.InverseTransformPoint(Object.TransformPoint(ball.Center)), ball.Radius * Object.Scale.X, hurt) { by = owner, from = now };
            EntityManager.Instance!.threats!.Add(touch);
        }
        touch.until = now;
    }

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        // Whoever still arrives cannot be hurt either.
        if (owner is { lifeCycleState: PlayerEntity.LifeCycleState.Activating })
            return;
        if (other.Body?.Object is { } struck && damageMask.Contains(struck) && struck.Get<PlayerEntity>() is { } entity && (ball is null || Host is null))
            Hurt(entity);
    }

    private void Hurt(PlayerEntity entity)
    {
        if (spared.MayHurt(entity, Clock.Time, Cooldown))
            entity.Damage(owner, DamageTypes.Melee, damage);
    }
}
