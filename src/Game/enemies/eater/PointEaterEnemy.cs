namespace Vorax.Enemies;

public enum PointEaterStates
{
    Idle = 0,
    MovingToPickup = 1,
    EatingPickup = 2,
    MovingNearby = 3,
}

/// <summary>Harms nobody but the score: it races the player to his shards and eats them.</summary>
public sealed class PointEaterEnemy : EnemyAI
{
    private const float MoveNearbyRange = 50;

    private MoveToPointsMultiplier hunt = null!;
    private MoveNearby wander = null!;

    public PointEaterStates pointEaterState { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        hunt = new MoveToPointsMultiplier(this, EatPickup, MoveNearby);
        wander = new MoveNearby(this, MoveToPickup, MoveNearbyRange);
    }

    public override void Initialize()
    {
        if (EntityManager.Instance is { } registry)
            registry.OnLootRegistered += EntityManager_OnLootRegistered;
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        if (EntityManager.Instance is { } registry)
            registry.OnLootRegistered -= EntityManager_OnLootRegistered;
    }

    public override void Play()
    {
        base.Play();
        MoveToPickup();
    }

    public override void Idle()
    {
        base.Idle();
        pointEaterState = PointEaterStates.Idle;
    }

    public void MoveToPickup() => Begin(hunt, PointEaterStates.MovingToPickup);

    public void EatPickup(IShard pickup) => Begin(new EatPickup(this, pickup, MoveToPickup), PointEaterStates.EatingPickup);

    public void MoveNearby() => Begin(wander, PointEaterStates.MovingNearby);

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.What == (byte)PointEaterStates.EatingPickup)
            TriggerAnimation(AnimatorHashes.Bite);
    }

    private void Begin(IState next, PointEaterStates recorded)
    {
        pointEaterState = recorded;
        ChangeAIState(next, (byte)recorded);
    }

    private void EntityManager_OnLootRegistered()
    {
        if (isAlive && pointEaterState == PointEaterStates.MovingNearby)
            MoveToPickup();
    }
}
