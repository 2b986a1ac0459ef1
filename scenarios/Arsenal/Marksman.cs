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
    private GunHand hand = null!;

    private Gun Gun => Player.handRight.activeGrappleGun!;

    protected override void OnStart() => hand = new GunHand(Player, Keys);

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
            hand.Shoot(target: null, isOnTarget: false);
            return;
        }
        seen.Enqueue((Clock.Time, target.Position, Flock.VelocityOf(target)));
        while (seen.Count > 1 && seen.Peek().Time < Clock.Time - Reaction)
            seen.Dequeue();
        var (time, place, velocity) = seen.Peek();
        var aim = hand.AimAt(place, velocity, (float)(Clock.Time - time));
        float left = Clock.Time < turnsAt ? float.PositiveInfinity : new Gaze(Player, Keys, DegreesPerSecond).LookAt(aim);
        hand.Shoot(target.Position, isOnTarget: left < 1.5f);
        // One missile is enough for each.
        if (Gun is MissileLauncher && hand.IsPulling)
            target = Flock.Alive.FirstOrDefault(enemy => enemy != target) ?? target;
    }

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
}
