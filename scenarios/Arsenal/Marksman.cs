namespace Vorax.Scenarios;

/// <summary>
/// Shoots with whatever is in the right hand as somebody does who knows it. Eye and hand are always the same; only the trigger
/// follows the weapon.
/// </summary>
internal sealed class Marksman : Component
{
    /// <summary>Seconds by which the hand follows what the eye has seen.</summary>
    private const float Reaction = 0.12f;

    /// <summary>Seconds until he has found the next one.</summary>
    private const float Notices = 0.2f;

    private const float DegreesPerSecond = 400;

    public GrapplePlayer Player = null!;
    public ScriptedActions Keys = null!;
    public FlyingFlock Flock = null!;

    private readonly Queue<(double Time, Vector3 Place, Vector3 Velocity)> seen = new();
    private GrappleEnemy? target;
    private double turnsAt;
    private float pulledFor;
    private float restedFor = 10;
    private GameObject? thrown;
    private Gun? known;

    private Gun Gun => Player.handRight.activeGrappleGun!;

    private bool Throws => Gun is GrenadeLauncher or BlackHoleGun;

    protected override void OnStart() => (known = Gun).OnProjectilesFired += Follow;

    protected override void OnDestroy() => known!.OnProjectilesFired -= Follow;

    private void Follow(List<GameObject> fired) => thrown = fired[0];

    protected override void OnFrame()
    {
        if (target is not { isAlive: true })
        {
            target = Choose();
            seen.Clear();
            turnsAt = Clock.Time + Notices;
        }
        if (target is null)
        {
            Pull(isOnTarget: false);
            return;
        }
        seen.Enqueue((Clock.Time, target.Position, Flock.VelocityOf(target)));
        while (seen.Count > 1 && seen.Peek().Time < Clock.Time - Reaction)
            seen.Dequeue();
        var (time, place, velocity) = seen.Peek();
        float distance = Vector3.Distance(place, Player.Position);
        float flight = distance / Speed;
        var aim = place + velocity * (flight + (float)(Clock.Time - time));
        if (Throws && Gun.projectileSettings.prefab!.Specimen.Get<Body>()!.UseGravity)
            aim -= World.Physics.Gravity * (flight * flight / 2);
        float left = Clock.Time < turnsAt ? float.PositiveInfinity : new Gaze(Player, Keys, DegreesPerSecond).LookAt(aim);
        Pull(isOnTarget: left < 1.5f);
        // One missile is enough for each.
        if (Gun is MissileLauncher && pulledFor > 0)
            target = Flock.Alive.FirstOrDefault(enemy => enemy != target) ?? target;
    }

    private float Speed => Gun switch
    {
        ChargeUpGun => 200,
        GrenadeLauncher or BlackHoleGun => Gun.projectileSettings.force,
        _ => float.PositiveInfinity,
    };

    // The nearest to the aim; the one in the thick of it for what takes many; the nearest for what does not reach far.
    private GrappleEnemy? Choose()
    {
        var alive = Flock.Alive.ToList();
        var middle = Vector3.Zero;
        foreach (var enemy in alive)
            middle += enemy.Position / alive.Count;
        var eye = Player.hmdTransform;
        return alive.MinBy(enemy => Gun switch
        {
            GrenadeLauncher or BlackHoleGun or ChargeUpGun => Vector3.Distance(enemy.Position, middle),
            LightningGun => Vector3.Distance(enemy.Position, eye.Position),
            _ => Maths.Angle(eye.Forward, enemy.Position - eye.Position),
        });
    }

    private void Pull(bool isOnTarget)
    {
        bool pulls = Gun switch
        {
            ChargeUpGun => pulledFor < 1.75f || !isOnTarget,
            LaserGun laser => pulledFor > 0 ? laser.storedCharge > 0.05f : isOnTarget && laser.storedCharge > 0.6f,
            MissileLauncher => pulledFor == 0 && isOnTarget && restedFor > 0.35f && Gun.projectilesCooledDown,
            GrenadeLauncher or BlackHoleGun => pulledFor == 0 && (IsUnderWay ? HasArrived : isOnTarget && Gun.projectilesCooledDown),
            _ => isOnTarget || pulledFor > 0,
        };
        if (pulls)
            Keys.Hold(PlayerAction.FireRight);
        else
            Keys.Release(PlayerAction.FireRight);
        pulledFor = pulls ? pulledFor + Clock.DeltaTime : 0;
        restedFor = pulls ? 0 : restedFor + Clock.DeltaTime;
    }

    private bool IsUnderWay => thrown is { Active: true };

    // As deep in the flock as it will get.
    private bool HasArrived =>
        target is not null && Vector3.Distance(thrown!.Position, Player.Position) >= Vector3.Distance(target.Position, Player.Position) - 1;
}
