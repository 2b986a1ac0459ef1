namespace Vorax.Bosses;

/// <summary>
/// A limb of the maw with a claw at its end. Only its weak points can be hurt; without them it goes down until the maw lets it grow
/// again.
/// </summary>
public sealed partial class MawBossTentacle : EnemyAI
{
    public delegate void IncapacitatedHandler(MawBossTentacle tentacle);

    public MawBossTentacleClaw? claw;

    /// <summary>Seconds between two shots.</summary>
    public float laserFireCooldown = 2;
    public float missileFireCooldown = 2;

    private bool isDown = true;
    private bool isGrowing;

    /// <summary>What it was told while it grew.</summary>
    private Action? afterwards;

    public event IncapacitatedHandler? OnIncapacitated;

    public TentacleMovementController tentacleMovementController { get; private set; } = null!;

    /// <summary>Down, and deaf to all commands but <see cref="Spawn"/>.</summary>
    public bool incapacitated
    {
        get => isDown;
        set
        {
            if (isDown == value)
                return;
            isDown = value;
            isGrowing = false;
            if (value)
                OnIncapacitated?.Invoke(this);
            Post(value ? "Boss_Maw_Tentacle_Movement_Stop" : "Boss_Maw_Tentacle_Movement");
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        tentacleMovementController = Get<TentacleMovementController>()!;
    }

    public override void Initialize()
    {
        base.Initialize();
        weakpointMonitor?.onAllWeakpointsDestroyed.Add(WeakPoint_OnAllWeakPointsDestroyed);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        weakpointMonitor?.onAllWeakpointsDestroyed.Remove(WeakPoint_OnAllWeakPointsDestroyed);
        incapacitated = true;
    }

    protected override void Suffer(in Blow blow) { }

    public override void Reset()
    {
        base.Reset();
        weakpointMonitor?.ResetWeakPoints();
    }

    public override void Idle() => Command(MawTentacleActivities.Idle, new TentacleIdleState(this));

    public void Flamethrower(Action? onComplete, TentacleMovementController.TentaclePosition position) =>
        Command(MawTentacleActivities.Flamethrower, new TentacleFlamethrowerState(this, onComplete, position));

    public void Laser(float laserFireDelay) => Command(MawTentacleActivities.Laser, new TentacleLaserState(this, laserFireDelay));

    public void Missile(float missileFireDelay) => Command(MawTentacleActivities.Missile, new TentacleMissileState(this, missileFireDelay));

    /// <summary>Grows, whole again. Nothing that it is told to do meanwhile breaks that off: it does the last of it when it stands.</summary>
    public void Spawn(Action? onComplete)
    {
        incapacitated = false;
        Reset();
        afterwards = onComplete;
        isGrowing = ChangeAIState(new TentacleSpawnState(this, StandUp), (byte)MawTentacleActivities.Grow, prey);
    }

    private void StandUp()
    {
        isGrowing = false;
        afterwards?.Invoke();
    }

    public void Incapacitate()
    {
        if (!incapacitated)
            ChangeAIState(new TentacleIncapacitateState(this), (byte)MawTentacleActivities.Sink);
        incapacitated = true;
    }

    /// <summary>What it is told while it grows it does afterwards, and down it hears nothing.</summary>
    public void Command(MawTentacleActivities what, IState state)
    {
        if (incapacitated)
            return;
        if (isGrowing)
        {
            afterwards = () => Command(what, state);
            return;
        }
        ChooseAnew();
        ChangeAIState(state, (byte)what, prey);
    }

    private void WeakPoint_OnAllWeakPointsDestroyed()
    {
        Incapacitate();
        Next(WasShotDown);
    }

    private void Post(string sound) => World.Sound.Post(sound, Object);
}
