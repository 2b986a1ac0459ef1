namespace Vorax.Enemies;

/// <summary>
/// Moves an enemy aside when the player is about to fly past it at speed. One that is right in his way stays there, so that
/// he can still ram it.
/// </summary>
public sealed class MakeWay : Component
{
    /// <summary>Seconds before he passes.</summary>
    private const float Notice = 0.8f;
    private const float SlowestFright = 15;
    private const float FullFright = 45;

    // Metres from the player's way: up to the first the enemy stays, at the second it is fastest, from the third on it stays.
    private const float Rammed = 1.5f;
    private const float Missed = 4;
    private const float Unconcerned = 10;

    private const float Haste = 18;

    /// <summary>Share of the way to the wanted speed that is left after a second.</summary>
    private const float DriftLeft = 3.4e-4f;
    private const float Slowest = 0.05f;

    private GrappleEnemy? enemy;
    private Vector3 drift;

    protected override void OnCreate()
    {
        enemy = Get<GrappleEnemy>();
        Enabled = IsDecidedHere;
    }

    protected override void OnEnable() => drift = Vector3.Zero;

    protected override void OnFrame()
    {
        float deltaTime = TimeManager.deltaTime;
        drift = Maths.Ease(drift, WayOut(), DriftLeft, deltaTime);
        if (drift.LengthSquared() > Slowest * Slowest)
            Position += drift * deltaTime;
    }

    private Vector3 WayOut()
    {
        var way = Vector3.Zero;
        if (enemy is not { isAlive: true } || EntityManager.Instance is not { } registry)
            return way;
        foreach (var player in registry.players)
            way += WayOutOf(player);
        return way;
    }

    private Vector3 WayOutOf(PlayerBody player)
    {
        var velocity = player.Velocity;
        float speed = velocity.Length();
        if (speed < SlowestFright)
            return Vector3.Zero;
        var offset = Position - player.Position;
        float passesIn = Vector3.Dot(offset, velocity) / (speed * speed);
        if (passesIn is < 0 or > Notice)
            return Vector3.Zero;
        var away = offset - velocity * passesIn;
        float distance = away.Length();
        float fright = Maths.InverseLerp(SlowestFright, FullFright, speed)
            * Maths.InverseLerp(Rammed, Missed, distance)
            * Maths.InverseLerp(Unconcerned, Missed, distance);
        return Maths.NormalizeSafely(away) * (fright * Haste);
    }
}
