namespace Vorax.Enemies;

/// <summary>Circles about a brain until its target comes near; then it homes in.</summary>
public sealed class VoraxMissile : EnemyAI
{
    private VoraxingMissileState circle = null!;
    private MissileChaseState chase = null!;

    public VoraxGruntStates voraxGruntState { get; private set; }

    public VoraxMonitor? voraxMonitor { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        voraxMonitor = Get<VoraxMonitor>();
        circle = new VoraxingMissileState(this, voraxMonitor);
        chase = new MissileChaseState(this, Vorax);
    }

    public override void Play()
    {
        base.Play();
        voraxMonitor?.MonitorNearestBrain();
        // Its own may still be on its way into play.
        if (voraxMonitor?.brain is not null)
            Vorax();
    }

    public override void Idle()
    {
        base.Idle();
        voraxGruntState = VoraxGruntStates.Idle;
    }

    public void Vorax()
    {
        voraxGruntState = VoraxGruntStates.Vorax;
        ChangeAIState(circle, (byte)VoraxGruntStates.Vorax);
    }

    public void Chase()
    {
        voraxGruntState = VoraxGruntStates.Chase;
        ChangeAIState(chase, (byte)VoraxGruntStates.Chase);
    }
}
