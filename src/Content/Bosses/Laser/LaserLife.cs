namespace Vorax.Content.Bosses;

/// <summary>
/// The petals around the eye. They frame it while it watches, shut when nothing can reach it, and open wide when it burns: that is
/// when it can be hurt.
/// </summary>
internal sealed class LaserLife : Component
{
    private const float Watching = 106;
    private const float Shut = 139;
    private const float Open = 22;
    private const float Limp = 62;
    private const float BreathDegrees = 5;
    private const float BreathSpeed = 1.6f;
    private const float ChatterDegrees = 14;
    private const float ChatterSpeed = 21;
    private const float PainDegrees = 34;

    /// <summary>Share of a change that is left after a second.</summary>
    private const float Left = 0.004f;

    private LaserBoss boss = null!;
    private float angle = Watching;

    public readonly List<GameObject> Petals = [];

    // Moved by the clips of the animator.
    public float Gape;
    public float Pain;
    public float Chatter;

    private float AtRest => boss.laserBossState switch
    {
        _ when boss.lifeCycleState == PlayerEntity.LifeCycleState.Activating => Shut,
        LaserBossStates.Weakened => Limp,
        LaserBossStates.ConeOfDeath or LaserBossStates.ShieldRam => Shut,
        _ => Watching,
    };

    protected override void OnCreate() => boss = Get<LaserBoss>()!;

    protected override void OnLateFrame()
    {
        float time = (float)Clock.Time;
        angle = Maths.Ease(angle, Maths.Lerp(AtRest, Open, Gape), Left, Clock.DeltaTime);
        for (int i = 0; i < Petals.Count; i++)
        {
            float breath = BreathDegrees * MathF.Sin(time * BreathSpeed + i * 0.5f);
            float chatter = Chatter * ChatterDegrees * MathF.Sin(time * ChatterSpeed + i * MathF.PI);
            var side = Maths.Euler(0, 0, i * 360f / Petals.Count);
            Petals[i].LocalRotation = side * Maths.Euler(angle + breath + chatter - Pain * PainDegrees, 0, 0);
        }
    }
}
