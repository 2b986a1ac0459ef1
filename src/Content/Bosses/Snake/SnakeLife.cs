using System.Numerics;
using Vorax.Campaign;
using Vorax.Campaign.AI.Snake;
using Vorax.Engine;
using static Vorax.Campaign.AI.Snake.SnakeMovementController;

namespace Vorax.Content.Bosses;

/// <summary>
/// What lets the snake live: it breathes down to its tail, and tells by jaw and hood what it is about to do.
/// </summary>
internal sealed class SnakeLife : Component
{
    private const float JawAtRest = 6;
    private const float JawWide = 48;
    private const float HoodAtRest = 0.55f;

    /// <summary>Share of a change of jaw and hood that is left after a second.</summary>
    private const float Left = 0.01f;

    // The breath runs down the body as a wave.
    private const float BreathDepth = 0.06f;
    private const float BreathSpeed = 2.2f;
    private const float BreathLength = 0.55f;

    /// <summary>What it has swallowed runs down as well, so many segments a second.</summary>
    private const float SwallowSpeed = 16;

    private const float NeckWidth = 0.78f;
    private const float TailWidth = 0.32f;
    private const int NeckSegments = 4;

    private SnakeEnemy snake = null!;
    private float gape;
    private float flare = HoodAtRest;
    private float swallowed = float.PositiveInfinity;

    public GameObject Jaw = null!;
    public GameObject Hood = null!;

    protected override void OnCreate() => snake = Get<SnakeEnemy>()!;

    /// <summary>Lets a lump run down to the tail.</summary>
    public void Swallow() => swallowed = 0;

    protected override void OnLateFrame()
    {
        MoveHead();
        if (snake.objectTrail is { } body)
            ShapeBody(body);
    }

    private void MoveHead()
    {
        float seconds = Clock.DeltaTime;
        bool isAttacking = IsAttacking(snake.snakeMovementController.snakeMovementState);
        float chewing = JawAtRest * (1 + MathF.Sin((float)Clock.Time * BreathSpeed));
        gape = Maths.Ease(gape, isAttacking ? JawWide : chewing, Left, seconds);
        flare = Maths.Ease(flare, isAttacking ? 1 : HoodAtRest, Left, seconds);
        Jaw.LocalRotation = Maths.Euler(gape, 0, 0);
        Hood.LocalScale = new Vector3(flare, 1, 0.7f + 0.3f * flare);
    }

    private static bool IsAttacking(SnakeMovementStates state) =>
        state is SnakeMovementStates.AnticipatingRam or SnakeMovementStates.AimingRam or SnakeMovementStates.Ramming or SnakeMovementStates.DamageKnot;

    private void ShapeBody(ObjectTrail body)
    {
        swallowed += Clock.DeltaTime * SwallowSpeed;
        float breath = (float)Clock.Time * BreathSpeed;
        var before = body.Position;
        for (int i = 0; i < body.segments.Count; i++)
        {
            var segment = body.segments[i];
            if (!segment.Exists())
                continue;
            var place = segment.Position;
            // Until the body has come out, what is left of it waits in one place, unseen.
            float shown = Math.Clamp(Vector3.Distance(place, before) / body.segmentDistance * 2 - 0.4f, 0, 1);
            before = place;
            float lump = Math.Max(0, 1 - MathF.Abs(i - swallowed) / 2) * 0.45f;
            float width = WidthAt(i, body.totalSegmentCount) * (1 + BreathDepth * MathF.Sin(breath - i * BreathLength) + lump);
            segment.Children[0].LocalScale = new Vector3(width, width, 1) * shown;
        }
    }

    private static float WidthAt(int segment, int count)
    {
        float neck = Maths.Lerp(NeckWidth, 1, (float)segment / NeckSegments);
        float toTail = (float)(count - 1 - segment) / count;
        return neck * Maths.Lerp(TailWidth, 1, toTail * 2.5f);
    }
}
