namespace Vorax.Scenarios;

/// <summary>How each gun wants to be shot: how far ahead of somebody it aims, and when its trigger is pulled and let go.</summary>
internal sealed class GunHand(GrapplePlayer player, ScriptedActions keys)
{
    /// <summary>Metres from its middle from which a black hole draws in everybody at once.</summary>
    private const float DrawnIn = 12;

    private readonly List<TimedGrenade> flying = [];
    private float pulledFor;
    private float restedFor = 10;

    /// <summary>Where what was thrown was in the last frame.</summary>
    private Vector3? thrownAt;

    /// <summary>Seconds by which it aims ahead of somebody at most: whoever only sways is soon back.</summary>
    public float LongestLead { get; init; } = float.PositiveInfinity;

    public bool IsPulling => pulledFor > 0;

    private Gun Gun => player.handRight.activeGrappleGun!;

    private bool Throws => Gun is GrenadeLauncher or BlackHoleGun;

    private float Speed => Gun switch
    {
        ChargeUpGun => 200,
        GrenadeLauncher or BlackHoleGun => Gun.projectileSettings.force,
        _ => float.PositiveInfinity,
    };

    /// <param name="place">Where somebody is.</param>
    /// <param name="velocity">How he moves.</param>
    /// <param name="late">Seconds since that was so.</param>
    public Vector3 AimAt(Vector3 place, Vector3 velocity, float late = 0)
    {
        float flight = Vector3.Distance(place, player.Position) / Speed;
        var aim = place + velocity * Math.Min(flight + late, LongestLead);
        if (Throws && Gun.projectileSettings.prefab!.Specimen.Get<Body>()!.UseGravity)
            aim -= player.World.Physics.Gravity * (flight * flight / 2);
        return aim;
    }

    /// <summary>Call it once a frame.</summary>
    /// <param name="target">Whom it is for; none: there is nobody.</param>
    /// <param name="isOnTarget">Whether the gun points where it should.</param>
    public void Shoot(Vector3? target, bool isOnTarget)
    {
        bool pulls = Gun switch
        {
            ChargeUpGun => pulledFor < 1.75f || !isOnTarget,
            LaserGun laser => pulledFor > 0 ? laser.storedCharge > 0.05f : isOnTarget && laser.storedCharge > 0.6f,
            MissileLauncher => pulledFor == 0 && isOnTarget && restedFor > 0.35f && Gun.projectilesCooledDown,
            GrenadeLauncher or BlackHoleGun => pulledFor == 0 && (FindThrown() is { } thrown ? HasArrived(thrown, target) : isOnTarget && Gun.projectilesCooledDown),
            _ => isOnTarget || pulledFor > 0,
        };
        if (pulls)
            keys.Hold(PlayerAction.FireRight);
        else
            keys.Release(PlayerAction.FireRight);
        pulledFor = pulls ? pulledFor + player.Clock.DeltaTime : 0;
        restedFor = pulls ? 0 : restedFor + player.Clock.DeltaTime;
    }

    // Online a server makes it, and the gun does not know it.
    private GameObject? FindThrown()
    {
        flying.Clear();
        player.World.FindAll(flying);
        foreach (var thrown in flying)
        {
            if (thrown.isAlive && thrown.activityTarget == player)
                return thrown.Object;
        }
        thrownAt = null;
        return null;
    }

    // As near as it will get: it flies away from him, however he moves himself.
    private bool HasArrived(GameObject thrown, Vector3? target)
    {
        var last = thrownAt ?? thrown.Position;
        thrownAt = thrown.Position;
        if (target is not { } goal)
            return false;
        var left = goal - thrown.Position;
        return Vector3.Dot(thrown.Position - last, left) < 0 || (Gun is BlackHoleGun && left.Length() < DrawnIn);
    }
}
