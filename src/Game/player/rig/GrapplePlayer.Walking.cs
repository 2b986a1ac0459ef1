namespace Vorax.Player;

// Feet, where the rules give him some: with no rope out the left stick walks over whatever is solid, up to walls and over edges.
public sealed partial class GrapplePlayer
{
    private const float WalkingSpeed = 10;

    /// <summary>Metres a second gained or lost in a second.</summary>
    private const float WalkingGrip = 60;

    /// <summary>Ground is felt so far below the eyes.</summary>
    private const float GroundBelowEyes = 2;

    /// <summary>Who skims over the ground faster than this, without touching it, flies.</summary>
    private const float FastestStep = 15;

    /// <summary>Who leaves the ground this fast has jumped off or was thrown.</summary>
    private const float LeastJump = 1;

    /// <summary>The body stands or walks: its feet hold it.</summary>
    public bool isOnFeet { get; private set; }

    /// <summary>The left stick is for walking now.</summary>
    public bool mayWalk =>
        rules.hasBoosterAndFeet && grapplingEnabled && !blinkActive && !isStopping && !isBoosting && !HasRopeOut;

    private bool HasRopeOut => leftGun is { hookPosition: not null } || rightGun is { hookPosition: not null };

    private void Walk(Body body)
    {
        var stick = mayWalk && InputManager.Instance is { } input ? input.controllerL.thumbstick : Vector2.Zero;
        bool isWanted = mayWalk && (isOnFeet || stick != Vector2.Zero);
        isOnFeet = FindGround(isWanted, out var up) && StaysOnGround(body.Velocity, up);
        if (!isOnFeet)
            return;
        StartOnHook();
        var wanted = WayOf(stick, up) * WalkingSpeed;
        // Feet do not slide down a slope either.
        var slide = AlongGround(World.Physics.Gravity, up) * Clock.PhysicsDelta;
        body.Velocity += Maths.ClampLength(wanted - slide - AlongGround(body.Velocity, up), WalkingGrip * Clock.PhysicsDelta);
    }

    private bool FindGround(bool isWanted, out Vector3 up)
    {
        up = Vector3.UnitY;
        if (!isWanted || !World.Physics.Raycast(hmdTransform.Position, -Vector3.UnitY, out var hit, GroundBelowEyes, SolidMask))
            return false;
        up = hit.Normal;
        return up.Y > 0;
    }

    private bool StaysOnGround(Vector3 velocity, Vector3 up) =>
        Vector3.Dot(velocity, up) < LeastJump && (environmentContacts.Count > 0 || velocity.LengthSquared() < FastestStep * FastestStep);

    private Vector3 WayOf(Vector2 stick, Vector3 up)
    {
        var ahead = Maths.NormalizeSafely(hmdTransform.Forward with { Y = 0 });
        var right = Maths.NormalizeSafely(hmdTransform.Right with { Y = 0 });
        return AlongGround(ahead * stick.Y + right * stick.X, up);
    }

    private static Vector3 AlongGround(Vector3 way, Vector3 up) => way - up * Vector3.Dot(way, up);
}
