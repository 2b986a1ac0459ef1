namespace Vorax.Places;

/// <summary>How a splinter flies that somebody has thrown out: it falls slowly, and from below it is borne up again.</summary>
public struct ShardFlight
{
    private const float gravity = -50;
    private const float drag = 2.9f;

    // The push from below was tuned by the physics step.
    private const float TunedStepRate = 80;
    private const float SteepestRise = 0.95f;
    private const float SteepestFall = 0.75f;

    private Vector3 velocity;

    /// <summary>Below this height the shard is borne up again once it falls.</summary>
    private readonly float yLimit;
    private bool hasVelocityYGoneNegative;

    public ShardFlight(Vector3 start, Vector3 thrown)
    {
        velocity = thrown;
        yLimit = start.Y + 15 * Maths.NormalizeSafely(thrown).Y - 5;
    }

    /// <returns>The way that it makes in a step.</returns>
    public Vector3 Step(float height, float step)
    {
        velocity.Y += gravity * step;
        hasVelocityYGoneNegative |= velocity.Y < 0;
        float below = yLimit - height;
        if (hasVelocityYGoneNegative && below > 0)
            velocity.Y += below * below * below * 0.25f * step * TunedStepRate;
        velocity *= MathF.Exp(-drag * step);
        return velocity * step;
    }

    /// <summary>What goes nearly straight up or down is hard to catch.</summary>
    public static Vector3 DrawDirection(Rng chance)
    {
        while (true)
        {
            var direction = chance.OnUnitSphere;
            if (direction.Y is <= SteepestRise and >= -SteepestFall)
                return direction;
        }
    }
}
