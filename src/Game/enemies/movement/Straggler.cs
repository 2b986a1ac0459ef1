namespace Vorax.Enemies;

/// <summary>Brings the last enemies of a wave to a player who is far away, so that he need not search the arena for them.</summary>
public sealed class Straggler : Component
{
    /// <summary>With more than these in the arena, everybody has something to shoot at.</summary>
    private const int Few = 6;
    private const float NearEnough = 50;
    private const float Speed = 26;

    /// <summary>Behind one who is nearer to the player: without it all would end up in one place.</summary>
    private const float Spacing = 8;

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
        float distance = way.Length();
        if (distance < NearEnough || IsBehindAnother(enemy, registry, player.Position, distance))
            return Vector3.Zero;
        // Not below the roofs and decks among which the player may be.
        float floor = enemy.ground?.box.Min.Y ?? Position.Y;
        way.Y = Math.Max(way.Y, floor - Position.Y);
        way = Maths.NormalizeSafely(way);
        bool isBlocked = World.Physics.SphereCast(Position, Girth, way, out _, LooksAhead, Layers.Mask(Layers.Environment));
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

    private bool IsBehindAnother(GrappleEnemy enemy, EntityManager registry, Vector3 goal, float distance)
    {
        foreach (var other in registry.enemies)
        {
            if (enemy.IsNeighbour(other)
                && other.isAlive
                && Vector3.DistanceSquared(other.Position, Position) < Spacing * Spacing
                && Vector3.Distance(other.Position, goal) < distance
                && other.Get<Straggler>() is not null)
                return true;
        }
        return false;
    }
}
