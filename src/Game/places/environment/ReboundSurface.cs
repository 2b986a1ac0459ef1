namespace Vorax.Places;

/// <summary>
/// A wall that throws back what hits it. The outer walls of an arena also show themselves to a player who comes near.
/// </summary>
public partial class ReboundSurface : Component
{
    private const float multipliedForceMinimum = 1500;
    private const float multipliedForceMaximum = 2250;
    private const float LeastHeadOn = 0.35f;
    private const float disableDelay = 0.7f;

    public float reboundForce = 1000;

    /// <summary>The faster and the more head-on, the harder.</summary>
    public bool multiplyForceByRelativeVelocity;
    public float reboundDamage;
    public bool breakGrappleOnContact = true;
    public bool stopBlinkOnContact = true;

    /// <summary>Off for a moment after the player was thrown back.</summary>
    public Collider? disableDelayCollider;
    public readonly AuthoredEvent onRebound = new();
    public readonly AuthoredEvent onReboundPlayer = new();

    private PlayerEntity? playerEntity;

    /// <summary>Off: contacts do nothing.</summary>
    public bool isActive { get; set; } = true;

    protected override void OnCreate() => playerEntity = Get<PlayerEntity>();

    protected override void OnEnable()
    {
        if (disableDelayCollider is not null)
            disableDelayCollider.Enabled = true;
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (!isActive || contact.OtherBody is not { } body || body.Object.IsBelow(Object))
            return;
        var player = body.Object.Get<GrapplePlayer>();
        var entity = body.Object.Get<PlayerEntity>();
        // Parts of one and the same touch each other all the time.
        if (entity is not null && WholeOf(entity.Object) == WholeOf(Object))
            return;
        // A blink carries the body by hand: it must end before the wall can push.
        if (player is { blinkActive: true })
        {
            if (!stopBlinkOnContact)
                return;
            player.StopBlink();
        }
        if (!body.Kinematic)
            ThrowBack(body, player, entity, contact);
        if (reboundDamage > 0 && !(entity is PlayerBody && HurtsPlayersItself))
            entity?.Damage(Harmer, DamageTypes.Rebound, reboundDamage, false);
    }

    private PlayerEntity? Harmer => playerEntity ?? WholeOf(Object);

    private static PlayerEntity? WholeOf(GameObject part)
    {
        var entity = part.GetInParents<PlayerEntity>(includeInactive: true);
        while (entity is GrappleEnemy { carrier: { } carrier })
            entity = carrier;
        return entity;
    }

    private void ThrowBack(Body body, GrapplePlayer? player, PlayerEntity? entity, in Contact contact)
    {
        var away = -contact.Normal;
        // What is left of its way into the wall would eat up the push.
        body.Velocity -= away * Math.Min(0, Vector3.Dot(body.Velocity, away));
        body.Push(away * ForceOf(contact.RelativeVelocity, away), PushKind.Impulse);
        if (player is not null)
        {
            if (breakGrappleOnContact)
                player.ReleaseGrapples();
            player.TriggerHapticPulse(0.2f, 0.2f, 1);
            onReboundPlayer.Raise();
            if (disableDelayCollider is not null)
                StartRoutine(DoDisableDelay(disableDelayCollider));
        }
        onRebound.Raise();
        if (entity is not null)
            EntityManager.Instance?.ReportRebound(this, entity);
    }

    private float ForceOf(Vector3 relativeVelocity, Vector3 away)
    {
        if (!multiplyForceByRelativeVelocity)
            return reboundForce;
        float headOn = Math.Clamp(Maths.Angle(relativeVelocity, away) / 90 - 1, LeastHeadOn, 1);
        float force = Math.Clamp(headOn * relativeVelocity.Length() * reboundForce, 0, multipliedForceMaximum);
        return Math.Max(multipliedForceMinimum, force);
    }

    private static IEnumerator<Wait> DoDisableDelay(Collider collider)
    {
        collider.Enabled = false;
        yield return Wait.Seconds(disableDelay);
        if (collider.Exists())
            collider.Enabled = true;
    }
}
