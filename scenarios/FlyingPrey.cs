/*
 * Moves a kinematic target along a fixed curve and counts the hits on it. Create puts it at the
 * start of the curve and listens for damage; then OnFrame moves it on and measures its velocity,
 * which GetPredictedPosition extends for whoever aims ahead.
 */
using System.Numerics;
using Vorax.Campaign;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>Flies as a good player would, in wide loops between the rocks, and never dies.</summary>
internal sealed class FlyingPrey : ObjectiveEntity
{
    public const float Speed = 45;

    private Vector3 velocity;
    private float way;

    public int HitsTaken { get; private set; }

    public static FlyingPrey Create(World world)
    {
        var made = new GameObject("Prey") { Layer = Layers.Player, LocalPosition = PlaceAt(0) };
        made.Add<Body>().Kinematic = true;
        made.Add<SphereCollider>().Radius = 1;
        var prey = made.Add<FlyingPrey>();
        prey.healthMax = 1e6f;
        prey.OnDamageReported += (_, _, _, _) => prey.HitsTaken++;
        made.Enter();
        prey.Initialize();
        _ = world;
        return prey;
    }

    public override Vector3 GetPredictedPosition(float reactionTime) => Position + velocity * reactionTime;

    protected override void OnFrame()
    {
        base.OnFrame();
        float seconds = Clock.DeltaTime;
        // A frame without time would divide by zero below.
        if (seconds <= 0)
            return;
        // The way is a phase and not metres: it grows by 45 / 75 = 0.6 a second. The true speed
        // changes along the curve, so velocity is taken from the step.
        way += seconds * Speed / 75;
        var next = PlaceAt(way);
        velocity = (next - Position) / seconds;
        Object.SetPose(next, Maths.LookRotation(velocity));
    }

    private static Vector3 PlaceAt(float way) => new(
        85 * MathF.Sin(way),
        52 + 20 * MathF.Sin(way * 1.7f),
        70 * MathF.Sin(way * 2) * MathF.Cos(way * 0.3f));
}
