namespace Vorax.Scenarios;

/// <summary>How long before a blow its victim saw the first sign of it on his own screen.</summary>
internal sealed class GiantWarnings
{
    /// <summary>Seconds for which a threat that has ended may still strike: the server judges late.</summary>
    private const double Lingers = 0.6;

    private const byte Coils = (byte)SnakeEnemy.SnakeEnemyStates.TelegraphRam;
    private const byte Rams = (byte)SnakeEnemy.SnakeEnemyStates.Ram;
    private const byte Writhes = (byte)SnakeEnemy.SnakeEnemyStates.Damaged;

    private readonly Dictionary<(World Client, uint Who), Threat> threats = [];

    /// <summary>A missile has gone by the time at which its blow is judged.</summary>
    private readonly Dictionary<PlayerEntity, uint> numbers = [];

    /// <summary>The last bomb that somebody has shot. It goes off at once, and no giant has struck then.</summary>
    private PlayerEntity? shotBomb;

    /// <summary>Blows of each kind, and in whose name.</summary>
    public Dictionary<string, int> Blows { get; } = [];

    /// <summary>Seconds.</summary>
    public Samples Seen { get; } = new();

    /// <summary>What came soonest, and after how long.</summary>
    public (string Name, double Seconds) Shortest { get; private set; } = ("", double.PositiveInfinity);

    /// <summary>Call it once for each player of the server.</summary>
    public void ListenTo(PlayerBody player, World client) => player.OnDamageReported += (by, _, type, _) =>
    {
        string kind = $"{by?.GetType().Name} {type}";
        Blows[kind] = Blows.GetValueOrDefault(kind) + 1;
        // Whoever flies into him needs no sign.
        if (type == DamageTypes.Rebound || by == shotBomb || player.Get<NetworkIdentity>() is not { } body || by is null || FindThreat(by, type, player, client) is not { } threat)
            return;
        // A bite long after the last sign came without any.
        bool isAnnounced = type != DamageTypes.Melee || body.PlacesUntil - threat.Until < Lingers;
        double seconds = isAnnounced ? body.PlacesUntil - threat.Since : 0;
        Seen.Add(seconds);
        if (seconds < Shortest.Seconds)
            Shortest = (kind, seconds);
    };

    /// <summary>Call it once a step, in the server's world.</summary>
    public void LookAtServer()
    {
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy.Get<NetworkIdentity>() is not { IsSpawned: true } who)
                continue;
            if (enemy is SnakeEgg && !numbers.ContainsKey(enemy))
                enemy.OnDeath += NoteShot;
            numbers[enemy] = who.NetId;
        }
    }

    private void NoteShot(PlayerEntity? by, PlayerEntity bomb, DamageTypes with) => shotBomb = by is null ? null : bomb;

    /// <summary>Call it once a step for each client.</summary>
    public void Look(World client)
    {
        using var turn = client.Enter();
        if (client.Network is not { IsClient: true } session || EntityManager.Instance is not { } registry)
            return;
        foreach (var enemy in registry.enemies)
        {
            if (!IsThreat(enemy) || enemy.Get<NetworkIdentity>() is not { IsSpawned: true } who)
                continue;
            var key = (client, who.NetId);
            double since = threats.TryGetValue(key, out var known) && session.Time - known.Until < Lingers ? known.Since : session.Time;
            threats[key] = new Threat(since, session.Time, enemy is Missile ? enemy.Position : null);
        }
    }

    // Missiles strike in the name of who threw them: it was the nearest.
    private Threat? FindThreat(PlayerEntity by, DamageTypes type, PlayerBody player, World client)
    {
        if (type != DamageTypes.Missile)
            return numbers.TryGetValue(by, out uint who) && threats.TryGetValue((client, who), out var known) ? known : null;
        Threat? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var (key, threat) in threats)
        {
            if (key.Client != client || threat.Missile is not { } place || client.Network!.Time - threat.Until > Lingers
                || Vector3.DistanceSquared(place, player.Position) is var distance && distance >= least)
                continue;
            (nearest, least) = (threat, distance);
        }
        return nearest;
    }

    private static bool IsThreat(GrappleEnemy enemy) => enemy switch
    {
        SnakeBoss => enemy.activity.What is Coils or Rams or Writhes,
        // What they throw strikes in their name.
        LaserBoss or LaserBossLimb or MissileLauncherBoss => enemy.activity.Step > 0,
        _ => true,
    };

    /// <param name="Since">When somebody first saw it, in shared time.</param>
    /// <param name="Until">When he last saw it.</param>
    /// <param name="Missile">Where it was, if it is one.</param>
    private readonly record struct Threat(double Since, double Until, Vector3? Missile);
}
