namespace Vorax.Scenarios;

/// <summary>
/// How somebody stays low on a rope: he locks its length, shortens it only where it would drag him into what kills, and lets go before it lifts
/// him. What he may touch he touches: he slides over it for a moment, or rests there.
/// </summary>
internal sealed class LowFlight(GrapplePlayer rig, ScriptedActions keys)
{
    /// <summary>Metres over whatever he must not touch.</summary>
    private const float Clearance = 9;

    private const float Low = 30;
    private const float HighestHook = 50;
    private const float SecondsToHook = 1.5f;

    /// <summary>Whoever rests on a roof has to throw a hook to get down.</summary>
    private const float LeastFall = 3;
    private const float SecondsSeenAhead = 0.8f;
    private const float LeastRise = 6;
    private const float LongestSlide = 1.5f;
    private const double SecondsBetweenSlides = 6;
    private const float FarthestGround = 300;

    /// <summary>Metres from the middle, where he sees the grid of the outer wall.</summary>
    private const float FarthestOut = 240;

    /// <summary>He stands or slides on what is so close under him, and does not merely touch a wall.</summary>
    private const float Underfoot = 2.5f;

    /// <summary>Of a rope: longer ones are hard to keep off the ground.</summary>
    private const float UsualRope = 90;

    private readonly float deadly = rig.World.FindAny<FallingThreshold>()?.thresholdBoundsTopPostion ?? float.NegativeInfinity;
    private double slidesUntil;
    private bool isLocked;

    private Vector3 Place => rig.Position;

    private Vector3 Velocity => rig.rigidbody!.Velocity;

    /// <summary>Height over the ground, whatever it is.</summary>
    public float Height => Place.Y - GroundUnder(Place);

    /// <summary>He lets himself fall first: the next rope would keep him up there.</summary>
    public bool IsHigh => rig.speed > LeastFall && !IsLeaving && Height + Velocity.Y * SecondsToHook > HighestHook;

    /// <summary>He has landed, and looks round before he throws the next hook.</summary>
    public bool IsSliding
    {
        get
        {
            double now = rig.Clock.UnscaledTime;
            if (now > slidesUntil + SecondsBetweenSlides && rig.environmentContacts.Count > 0 && Height < Underfoot)
                slidesUntil = now + LongestSlide;
            return now < slidesUntil;
        }
    }

    /// <summary>Call it once a frame on a rope.</summary>
    /// <returns>Whether it is time to let go.</returns>
    public bool Swing(Vector3 hook)
    {
        var ahead = Place + Velocity * SecondsSeenAhead;
        float floor = Math.Max(GroundUnder(Place), GroundUnder(ahead));
        float lowest = Velocity.Y > 0 ? Place.Y : hook.Y - Vector3.Distance(hook, Place);
        bool isTooLow = lowest < floor + (floor < deadly + 1 ? Clearance : 0);
        keys.Hold(PlayerAction.Pull, isTooLow || rig.speed < 15 ? 1 : 0);
        if (!isLocked)
            keys.Tap(PlayerAction.LockRope);
        isLocked = true;
        return Velocity.Y > LeastRise && (Place.Y > floor + Low || Vector3.Dot((hook - Place) with { Y = 0 }, Velocity) < 0);
    }

    public void LetGo() => isLocked = false;

    /// <summary>Of a hook: how well one flies low on it, 0 to 2.</summary>
    public float Rate(Vector3 hook) => 2 - Math.Clamp(MathF.Abs(Vector3.Distance(hook, Place) - UsualRope) / UsualRope, 0, 1) - Math.Clamp((hook.Y - GroundUnder(hook)) / 100, 0, 2);

    private bool IsLeaving => ((Place + Velocity * SecondsToHook) with { Y = 0 }).Length() > FarthestOut;

    private float GroundUnder(Vector3 place) =>
        rig.World.Physics.Raycast(place, -Vector3.UnitY, out var hit, FarthestGround, Layers.Mask(Layers.Environment)) ? Math.Max(hit.Point.Y, deadly) : deadly;
}
