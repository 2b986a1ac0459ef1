namespace Vorax.Weapons;

/// <summary>Shot down, it hangs where it was until a zombie brings it back. When nobody can, it is gone for good.</summary>
public sealed class ZombieMissile : Missile, IRevivable
{
    private const float reviveDelay = 1;

    private readonly OthersInPlay<IReviver> revivers;
    private readonly Action start;
    private MovementController? movementController;
    private DelayedCall reviveEnd;

    public ZombieMissile()
    {
        revivers = new OthersInPlay<IReviver>(this);
        start = ActivateMissile;
    }

    public PlayerEntity playerEntity => this;

    public float reviveDuration => 2;

    public List<IReviver> reviverEntities => revivers.List;

    public bool isGettingRevived { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        movementController = Get<MovementController>();
    }

    public override void Initialize()
    {
        isGettingRevived = false;
        revivers.Begin();
        rendererColorManager?.SetZombieLivingColors();
        base.Initialize();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        reviveEnd.Cancel();
        revivers.End();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (isAlive)
            return;
        if (movementController is { movementState: not MovementStates.Idle } movement)
            movement.Idle();
        if (killed && IsDecidedHere && !Reviving.SomebodyMayCome(this))
            SimplePool.Despawn(Object);
    }

    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (!base.Die(blow, earnPoints))
            return false;
        reviveEnd.Cancel();
        DeactivateMissile();
        RequestRevive();
        return true;
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        rendererColorManager?.SetZombieDeadColors(true);
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        rendererColorManager?.SetZombieLivingColors();
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.What == Activities.Revived)
            PostNews("Enemy_Health_Regen", age);
    }

    public void RequestRevive() => Reviving.Request(this);

    public void Revive()
    {
        Reset();
        detonated = false;
        rendererColorManager?.SetZombieLivingColors();
        DoWithoutDice(Activities.Revived, null);
        reviveEnd.Cancel();
        reviveEnd = CallLater(start, reviveDelay);
    }
}
