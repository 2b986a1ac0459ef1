namespace Vorax.Enemies;

/// <summary>Brings the last enemies of a wave to a player who is far away, so that he need not search the arena for them.</summary>
public sealed class Straggler : Component
{
    /// <summary>With more than these in the arena, everybody has something to shoot at.</summary>
    private const int Few = 6;
    private const float NearEnough = 50;
    private const float Speed = 26;

    /// <summary>From one who is nearer to the player: without it all would end up in one place.</summary>
    private const float Spacing = 10;

    /// <summary>Share of the way to the wanted speed in a second, at first.</summary>
    private const float Response = 2;

    /// <summary>What stands this near in its way makes it rise.</summary>
    private const float LooksAhead = 14;
    private const float Girth = 2.5f;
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
        drift = Vector3.Lerp(WayToPlayer(), drift, MathF.Exp(-Response * deltaTime));
        if (drift.LengthSquared() > Slowest * Slowest)
            Position += drift * deltaTime;
    }

    private Vector3 WayToPlayer()
    {
        if (enemy is not { isAlive: true }
            || EntityManager.Instance is not { } registry
            || HasCompany(enemy, registry)
            || PlayerFor(enemy, registry) is not { } player)
            return Vector3.Zero;
        var way = player.Position - Position;
        bool isNear = way.Length() < NearEnough;
        // Whoever hangs still near him stays there.
        if (isNear && drift.LengthSquared() < Slowest * Slowest)
            return Vector3.Zero;
        // Not below the roofs and decks among which the player may be.
        float floor = enemy.ground?.box.Min.Y ?? Position.Y;
        way.Y = Math.Max(way.Y, floor - Position.Y);
        way = (isNear ? Vector3.Zero : Maths.NormalizeSafely(way)) + WayAside(enemy, registry, player.Position);
        if (way == Vector3.Zero)
            return way;
        bool isBlocked = World.Physics.SphereCast(
            Position, Girth, Maths.NormalizeSafely(way), out _, LooksAhead, Layers.Mask(Layers.Environment));
        return (isBlocked ? Vector3.UnitY : way) * Speed;
    }

    // Where many play it comes to whom it hunts, for the others may be elsewhere on purpose, and not while it is on its way to the dead.
    private static PlayerBody? PlayerFor(GrappleEnemy enemy, EntityManager registry)
    {
        if (enemy is ZombieGrunt { zombieGruntState: ZombieGrunt.ZombieGruntStates.ReviveOther })
            return null;
        return enemy.ground is { isShared: true } ? enemy.target.OrNone() as PlayerBody : registry.FindNearestPlayer(enemy.Position);
    }

    private static bool HasCompany(GrappleEnemy enemy, EntityManager registry)
    {
        if (registry.enemies.Count <= Few)
            return false;
        int others = 0;
        foreach (var other in registry.enemies)
        {
            if (enemy.IsNeighbour(other) && ++others == Few)
                return true;
        }
        return false;
    }

    // It does not stop at once: if it only waited for those before it, it would still fly into them.
    private Vector3 WayAside(GrappleEnemy enemy, EntityManager registry, Vector3 goal)
    {
        var way = Maths.NormalizeSafely(goal - Position);
        var sum = Vector3.Zero;
        foreach (var other in registry.enemies)
        {
            var offset = Position - other.Position;
            float gap = offset.Length();
            if (gap >= Spacing
                || !enemy.IsNeighbour(other)
                || !other.isAlive
                || Vector3.Distance(other.Position, goal) >= Vector3.Distance(Position, goal)
                || other.Get<Straggler>() is null)
                continue;
            // Right behind it there is no side to choose.
            var side = offset - way * Vector3.Dot(offset, way) + 0.1f * Vector3.Cross(way, Vector3.UnitY);
            sum += Maths.NormalizeSafely(side) * (1 - gap / Spacing);
        }
        return Maths.ClampLength(sum, 1);
    }
}
