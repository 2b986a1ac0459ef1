namespace Vorax.Enemies;

public enum VoraxGruntStates
{
    Idle = 0,
    Vorax = 1,
    Chase = 2,
}

/// <summary>A grunt that circles about a brain until its target comes near; then it hunts and shoots. Some leave fire behind.</summary>
public sealed class VoraxGrunt : Grunt
{
    /// <summary>How many of them explode, 0 to 1.</summary>
    public float explosiveChance = 0.1f;

    /// <summary>Added to what it does, so that all see who explodes.</summary>
    public const byte Explosive = 64;

    private Template? fire;
    private VoraxingState circle = null!;
    private ChaseState chase = null!;

    public VoraxGruntStates voraxGruntState { get; private set; }

    public VoraxMonitor? voraxMonitor { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        fire = killSpherePrefab;
        voraxMonitor = Get<VoraxMonitor>();
        circle = new VoraxingState(this, voraxMonitor, Chase);
        chase = new ChaseState(this);
    }

    public override void Initialize()
    {
        bool isExplosive = IsDecidedHere && World.Random.Value < explosiveChance;
        killSpherePrefab = isExplosive ? fire : null;
        if (isExplosive)
            rendererColorManager?.SetTintColorRed();
        base.Initialize();
    }

    public override void Play()
    {
        base.Play();
        UpdateBrain();
    }

    public override void Idle()
    {
        base.Idle();
        voraxGruntState = VoraxGruntStates.Idle;
    }

    public void UpdateBrain()
    {
        if (voraxMonitor is not { } monitor)
            return;
        monitor.MonitorNearestBrain();
        if (monitor.brain is not null)
            Vorax();
    }

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        // Where it is decided it is red from the start.
        if (IsDecidedHere || activity.What >= Activities.Burns || (activity.What & Explosive) == 0)
            return;
        killSpherePrefab = fire;
        rendererColorManager?.SetTintColorRed();
    }

    private byte WhatOf(VoraxGruntStates state) => (byte)((int)state | (killSpherePrefab is null ? 0 : Explosive));

    public override AttackSteps warning => activity is { What: < Activities.Burns, Step: (byte)AttackSteps.Fires } ? AttackSteps.Fires : base.warning;

    public void Vorax()
    {
        voraxGruntState = VoraxGruntStates.Vorax;
        ChangeAIState(circle, WhatOf(VoraxGruntStates.Vorax));
    }

    public void Chase()
    {
        voraxGruntState = VoraxGruntStates.Chase;
        ChangeAIState(chase, WhatOf(VoraxGruntStates.Chase));
    }
}
