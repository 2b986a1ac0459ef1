namespace Vorax.Scenarios;

/// <summary>Takes the player along a course of wide loops, as fast as a good swinger, and never lets him die.</summary>
internal sealed class StuntPilot : Component
{
    private const float Speed = 45;

    // Metres of a loop for each radian of the course.
    private const float LoopRadius = 75;
    private const float Grip = 6;

    private GrapplePlayer player = null!;
    private float way;

    /// <summary>A place to fly to in a straight line instead.</summary>
    public Vector3? Goal { get; set; }

    /// <summary>Where the course lies.</summary>
    public Vector3 Offset { get; set; }

    public int HitsTaken { get; private set; }

    protected override void OnCreate()
    {
        player = Get<GrapplePlayer>()!;
        player.OnDamageReported += (_, _, _, _) =>
        {
            HitsTaken++;
            player.health = player.healthMax;
        };
        Position = PlaceAt(0);
    }

    protected override void OnStart() => player.StartPlayerWithVelocity(Vector3.Zero);

    protected override void OnPhysicsStep()
    {
        var body = player.rigidbody!;
        if (body.Kinematic)
            return;
        way += Clock.PhysicsDelta * Speed / LoopRadius;
        var ahead = Goal ?? PlaceAt(way + 0.3f);
        var wanted = Maths.NormalizeSafely(ahead - Position) * Speed;
        body.Velocity = Vector3.Lerp(body.Velocity, wanted, Grip * Clock.PhysicsDelta);
    }

    private Vector3 PlaceAt(float way) => Offset + new Vector3(
        85 * MathF.Sin(way),
        52 + 20 * MathF.Sin(way * 1.7f),
        70 * MathF.Sin(way * 2) * MathF.Cos(way * 0.3f));
}
