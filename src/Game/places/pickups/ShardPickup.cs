namespace Vorax.Places;

/// <summary>A splinter that a killed enemy throws out: raises the multiplier, or heals.</summary>
public class ShardPickup : Pickup
{
    private const float gravity = -50;
    private const float drag = 2.9f;
    private const float HealAmount = 1;

    // The push from below was tuned by the physics step.
    private const float TunedStepRate = 80;

    public readonly PickupLook look = new();
    public bool healPlayer;

    private Vector3 velocity;

    /// <summary>Below this height the shard is borne up again once it falls.</summary>
    private float yLimit;
    private bool hasVelocityYGoneNegative;
    private bool movementActive;
    private Body? rb;

    protected override void OnCreate()
    {
        base.OnCreate();
        rb = Get<Body>();
    }

    public override void Initialize()
    {
        base.Initialize();
        velocity = Vector3.Zero;
        hasVelocityYGoneNegative = false;
        movementActive = false;
        look.ShowOne();
    }

    public void SetInitialVelocity(Vector3 thrown)
    {
        velocity = thrown;
        yLimit = Position.Y + 15 * Maths.NormalizeSafely(thrown).Y - 5;
        movementActive = true;
    }

    protected override void OnFrame() => look.Blink(this);

    protected override void OnPhysicsStep()
    {
        if (!movementActive || isGettingCollected)
            return;
        float step = Clock.PhysicsDelta;
        velocity.Y += gravity * step;
        hasVelocityYGoneNegative |= velocity.Y < 0;
        float below = yLimit - Position.Y;
        if (hasVelocityYGoneNegative && below > 0)
            velocity.Y += below * below * below * 0.25f * step * TunedStepRate;
        velocity *= MathF.Exp(-drag * step);
        rb?.MovePosition(Position + velocity * step);
    }

    public override void Collect(GameObject collector)
    {
        var player = EntityManager.Instance?.player.OrNone();
        if (healPlayer)
        {
            (collector.Get<PlayerBody>() ?? player)?.Heal(HealAmount);
        }
        else
        {
            ScoreManager.Instance?.AddShard();
            if (player is not null)
                World.Sound.Post("Player_UI_Play_Collect", player.Object);
        }
        base.Collect(collector);
    }

    public override void Kill()
    {
        look.Hide();
        base.Kill();
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterShard(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterShard(this);
}
