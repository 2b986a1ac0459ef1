using System.Numerics;
using Vorax.Engine;

namespace Vorax;

/// <summary>Who is fast enough hurts whatever gets in his way. Speeds are in metres a second.</summary>
public static class Ramming
{
    private const float LeastSpeed = 50;

    /// <summary>Added to the player's speed when he knocks somebody away.</summary>
    private const float KnockbackSpeed = 50;
    private const float SpeedLostInBounce = 10;

    public static bool IsFastEnough(float speed) => speed >= LeastSpeed;

    /// <summary>How fast an enemy flies off that is rammed at a speed.</summary>
    public static float HitSpeed(float speed) => speed + KnockbackSpeed;

    /// <summary>The player's velocity after he has bounced off an enemy.</summary>
    public static Vector3 Bounce(Vector3 velocity, Vector3 player, Vector3 enemy)
    {
        var bounced = Vector3.Reflect(velocity, Maths.NormalizeSafely(player - enemy));
        return Maths.NormalizeSafely(bounced) * Math.Max(0, bounced.Length() - SpeedLostInBounce);
    }
}
