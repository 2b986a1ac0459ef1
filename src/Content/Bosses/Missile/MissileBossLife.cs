namespace Vorax.Content.Bosses;

/// <summary>
/// What its launchers do not tell: it breathes and leans into its way, its ring turns the faster the more it is about to throw,
/// barrels run up, and its chest opens while it can be hurt.
/// </summary>
internal sealed class MissileBossLife : Component
{
    private const float Swing = 0.9f;
    private const float SwingSpeed = 1.1f;
    private const float LeanPerSpeed = 0.45f;
    private const float MostLean = 20;
    private const float Droop = 16;
    private const float DoorsOpen = 115;

    private const float RingAtRest = 14;
    private const float RingArmed = 150;
    private const float BarrelsFiring = 900;

    /// <summary>Share of a change that is left after a second.</summary>
    private const float Left = 0.02f;

    private MissileLauncherBoss boss = null!;
    private Vector3 last;
    private Vector3 lean;
    private float open;
    private float ringSpeed;
    private float barrelSpeed;
    private float ringAngle;
    private float barrelAngle;

    public GameObject Frame = null!;
    public GameObject Ring = null!;
    public GameObject LeftDoor = null!;
    public GameObject RightDoor = null!;
    public GameObject[] Barrels = [];

    protected override void OnCreate() => boss = Get<MissileLauncherBoss>()!;

    protected override void OnEnable() => (last, open, ringSpeed, barrelSpeed) = (Position, 0, RingAtRest, 0);

    protected override void OnLateFrame()
    {
        float seconds = Clock.DeltaTime;
        if (seconds <= 0)
            return;
        var doing = boss.isAlive ? boss.bossState : MissileLauncherBossStates.Idle;
        bool isOpen = doing == MissileLauncherBossStates.Vulnerable;
        open = Maths.Ease(open, isOpen ? 1 : 0, Left, seconds);
        ringSpeed = Maths.Ease(ringSpeed, isOpen ? 0 : doing == MissileLauncherBossStates.MissileBarrage ? RingArmed : RingAtRest, Left, seconds);
        barrelSpeed = Maths.Ease(barrelSpeed, doing == MissileLauncherBossStates.StingerMissiles ? BarrelsFiring : 0, Left, seconds);
        Turn(seconds);
        Sway(seconds);
        if (World.Network is not null)
            HoldGuns();
    }

    // With some frame rates of a server their bodies would keep a place that they had while it still grew.
    private void HoldGuns()
    {
        foreach (var gun in (ReadOnlySpan<MissileLauncherBoss.DestroyableGun?>)[boss.leftStingerGun, boss.rightStingerGun, boss.leftDwarfStarGun, boss.rightDwarfStarGun])
            gun?.weakPoint.Object.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }

    private void Turn(float seconds)
    {
        ringAngle = Maths.Repeat(ringAngle + ringSpeed * seconds, 360);
        barrelAngle = Maths.Repeat(barrelAngle + barrelSpeed * seconds, 360);
        Ring.LocalRotation = Maths.Euler(0, 0, ringAngle);
        foreach (var barrels in Barrels)
            barrels.LocalRotation = Maths.Euler(0, 0, barrelAngle);
        LeftDoor.LocalRotation = Maths.Euler(0, DoorsOpen * open, 0);
        RightDoor.LocalRotation = Maths.Euler(0, -DoorsOpen * open, 0);
    }

    private void Sway(float seconds)
    {
        var way = Object.InverseTransformVector(Position - last) / seconds;
        last = Position;
        lean = Maths.Ease(lean, way, 0.1f, seconds);
        float time = boss.swayTime * SwingSpeed;
        Frame.LocalPosition = new Vector3(0, MathF.Sin(time) * Swing, 0);
        Frame.LocalRotation = Maths.Euler(
            Math.Clamp(lean.Z * LeanPerSpeed, -MostLean, MostLean) + Droop * open + MathF.Sin(time * 0.7f) * 1.5f,
            0,
            Math.Clamp(-lean.X * LeanPerSpeed, -MostLean, MostLean) + MathF.Sin(time * 0.45f) * 2);
    }
}
