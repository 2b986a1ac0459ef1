namespace Vorax.Enemies;

/// <summary>
/// Leads a snake along a closed knot. The point ahead runs on as long as the snake is near to it, and the snake never
/// catches up.
/// </summary>
/// <param name="radius">The knot reaches a little more than three times as far.</param>
/// <param name="positions">Steps once around.</param>
/// <param name="range">Nearer than that, the point runs on.</param>
internal struct KnotWalk(Vector3 center, float radius, int positions, float range)
{
    /// <summary>However many frames there are.</summary>
    private const float StepsPerSecond = 72;

    private readonly Vector3 middle = center;
    private int index;
    private float due = 1;

    public Vector3 Point { get; private set; } = center;

    /// <summary>Goes on by as many steps as the time allows.</summary>
    public void Follow(Vector3 snake, float seconds)
    {
        due = Math.Min(due + seconds * StepsPerSecond, positions);
        for (; due >= 1; due--)
        {
            if (Vector3.DistanceSquared(snake, Point) <= range * range)
                Step();
        }
    }

    /// <summary>One step on. Both the first and the last point are visited, though they are the same place.</summary>
    public void Step()
    {
        index = index >= positions ? 0 : index + 1;
        float angle = MathF.Tau * index / positions;
        Point = middle + radius * new Vector3(
            4 / 3f * MathF.Cos(angle + MathF.PI) + 2 * MathF.Cos(3 * angle),
            4 / 3f * MathF.Sin(angle) + 2 * MathF.Sin(3 * angle),
            MathF.Sin(4 * angle) + 0.5f * MathF.Sin(2 * angle));
    }
}
