namespace Vorax.Places;

/// <summary>A splinter that a killed enemy throws out: raises the multiplier, or heals.</summary>
public class ShardPickup : Pickup, IShard
{
    private const float HealAmount = 1;

    public readonly PickupLook look = new();
    public bool healPlayer;

    private ShardFlight flight;
    private bool movementActive;
    private Body? rb;

    public bool isFree => isInitialized && !isGettingCollected;

    protected override void OnCreate()
    {
        base.OnCreate();
        rb = Get<Body>();
    }

    public override void Initialize()
    {
        base.Initialize();
        movementActive = false;
        look.ShowOne();
    }

    public void SetInitialVelocity(Vector3 thrown)
    {
        flight = new ShardFlight(Position, thrown);
        movementActive = true;
    }

    protected override void OnFrame() => look.Blink(this);

    protected override void OnPhysicsStep()
    {
        if (movementActive && !isGettingCollected)
            rb?.MovePosition(Position + flight.Step(Position.Y, Clock.PhysicsDelta));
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
