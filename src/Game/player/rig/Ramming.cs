namespace Vorax.Player;

/// <summary>Who is fast enough hurts whatever gets in his way. Speeds are in metres a second.</summary>
public static class Ramming
{
    private const float LeastSpeed = 50;

    /// <summary>Added to the player's speed when he knocks somebody away.</summary>
    private const float KnockbackSpeed = 50;
    private const float SpeedLostInBounce = 10;

    /// <summary>Whoever strikes so squarely that less than this share of his way leads past the enemy is sent over it.</summary>
    private const float Square = 0.35f;

    public static bool IsFastEnough(float speed) => speed >= LeastSpeed;

    /// <summary>How fast an enemy flies off that is rammed at a speed.</summary>
    public static float HitSpeed(float speed) => speed + KnockbackSpeed;

    /// <summary>The player's velocity after he has struck an enemy that stands: past it or over it, never back.</summary>
    /// <param name="player">The middle of his body.</param>
    public static Vector3 GlanceOff(Vector3 velocity, Vector3 player, Vector3 enemy)
    {
        float speed = velocity.Length();
        var away = Maths.NormalizeSafely(player - enemy);
        float inwards = Vector3.Dot(velocity, away);
        if (inwards >= 0)
            return velocity;
        var past = velocity - away * inwards;
        if (past.Length() < Square * speed)
            past += Vector3.UnitY * speed;
        return Maths.NormalizeSafely(past) * Math.Max(0, speed - SpeedLostInBounce);
    }
}
