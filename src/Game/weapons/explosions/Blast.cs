namespace Vorax.Weapons;

/// <summary>
/// One blow to everybody around a point, as grenades, missiles and mines deal it. Each takes the whole damage, once, however
/// far from the middle. Walls do not help; a shield in between does, and takes the damage itself.
/// </summary>
/// <param name="owner">Who gets the credit. He is not spared.</param>
public readonly record struct Blast(Vector3 center, float range, float damage, DamageTypes damageType, PlayerEntity? owner)
{
    /// <summary>Speed that the middle gives to enemies that already tumble; nothing is left of it at the rim.</summary>
    private const float Push = 30;

    private static readonly int ShieldMask = Layers.Mask(Layers.Shield);

    public bool damageEnemies { get; init; } = true;

    public bool damagePlayer { get; init; }

    public bool damageObjectives { get; init; } = true;

    /// <summary>An enemy, a part or a shield that has set it off: struck however large it is, and so however far its middle.</summary>
    public PlayerEntity? touched { get; init; }

    /// <summary>For players who are elsewhere: the shared time at which it struck; none: now.</summary>
    public double? moment { get; init; }

    /// <param name="source">What explodes. It ends by itself.</param>
    public void Strike(GrappleEnemy? source = null)
    {
        if (EntityManager.Instance is not { } registry)
            return;
        // Whoever dies of it may explode in turn, so each blast that is under way has a list of its own.
        var targets = registry.World.Shared<BlastTargets>();
        var struck = targets.Take();
        try
        {
            if (damageEnemies)
                StrikeEnemies(registry, source, struck);
            if (damagePlayer)
                StrikePlayers(registry);
            if (damageObjectives)
                StrikeObjectives(registry, struck);
        }
        finally
        {
            targets.GiveBack(struck);
        }
    }

    public bool IsInRange(PlayerEntity entity) => Vector3.DistanceSquared(entity.Position, center) <= range * range;

    private bool Reaches(GrappleEnemy enemy) => enemy == touched || IsInRange(enemy);

    private void StrikePlayers(EntityManager registry)
    {
        // They are elsewhere: each is asked once it is known where he was.
        if (registry.threats is { } threats)
        {
            threats.Add(new Burst(moment ?? registry.World.Network!.Time, center, range, Harm) { by = owner });
            return;
        }
        for (int i = registry.players.Count - 1; i >= 0; i--)
        {
            if (IsInRange(registry.players[i]))
                Harm(registry.players[i]);
        }
    }

    private void StrikeEnemies(EntityManager registry, GrappleEnemy? source, BlastTargets.Struck struck)
    {
        foreach (var enemy in registry.enemies)
        {
            if (enemy != source && !IsStruckWithCarrier(enemy) && (Reaches(enemy) || HasWeakPointInRange(enemy)))
                struck.Entities.Add(new Spawned(enemy));
        }
        // What bursts on a shield may have flown on into it. It guards whom it holds all the same.
        var shield = touched is EnemyShield { isAlive: true } met ? met : null;
        foreach (var target in struck.Entities)
        {
            if (!target.IsSameLife)
                continue;
            var enemy = (GrappleEnemy)target.Entity!;
            if (shield?.Holds(enemy.Position) == true)
                continue;
            if (registry.World.Physics.Linecast(center, enemy.Position, out var hit, ShieldMask))
                StrikeShield(hit.Object.Get<EnemyShield>(), hit.Point, struck);
            else
                StrikeEnemy(enemy, struck);
        }
        StrikeShield(shield, center, struck);
    }

    private static bool IsStruckWithCarrier(GrappleEnemy enemy) =>
        enemy is Weakpoint && enemy.carrier is { registerSelf: true, weakpointMonitor: not null };

    private bool HasWeakPointInRange(GrappleEnemy enemy)
    {
        if (enemy.weakpointMonitor is not { } monitor)
            return false;
        foreach (var point in monitor.weakPoints)
        {
            if (point.Exists() && point.isAlive && Reaches(point))
                return true;
        }
        return false;
    }

    private void StrikeShield(EnemyShield? shield, Vector3 point, BlastTargets.Struck struck)
    {
        if (shield is null || struck.Shields.Contains(shield))
            return;
        struck.Shields.Add(shield);
        shield.Impact(point);
        Harm(shield);
    }

    private void StrikeEnemy(GrappleEnemy enemy, BlastTargets.Struck struck)
    {
        int first = struck.WeakPoints.Count;
        CollectWeakPoints(enemy, struck.WeakPoints);
        Harm(enemy);
        if (enemy is EnemyAI { isAlive: false, knockedBack: true, rigidbody: { } body })
        {
            body.Velocity = Vector3.Zero;
            body.PushAway(center, Push, range, PushKind.Velocity);
        }
        for (int i = first; i < struck.WeakPoints.Count; i++)
        {
            var point = struck.WeakPoints[i];
            if (point.activeShield.OrNone() is { isAlive: true } shield)
                StrikeShield(shield, center, struck);
            else
                Harm(point);
        }
    }

    // The nearest first.
    private void CollectWeakPoints(GrappleEnemy enemy, List<Weakpoint> found)
    {
        if (enemy.weakpointMonitor is not { } monitor)
            return;
        int first = found.Count;
        foreach (var point in monitor.weakPoints)
        {
            if (!point.Exists() || !point.isAlive || !Reaches(point))
                continue;
            int place = found.Count;
            while (place > first && DistanceTo(found[place - 1]) > DistanceTo(point))
                place--;
            found.Insert(place, point);
        }
    }

    private float DistanceTo(Weakpoint point) => Vector3.DistanceSquared(point.Position, center);

    private void StrikeObjectives(EntityManager registry, BlastTargets.Struck struck)
    {
        struck.Entities.Clear();
        for (int i = 0; i < registry.objectives.Count; i++)
        {
            if (IsInRange(registry.objectives[i]))
                struck.Entities.Add(new Spawned(registry.objectives[i]));
        }
        foreach (var target in struck.Entities)
        {
            if (target.IsSameLife)
                Harm(target.Entity!);
        }
    }

    private void Harm(PlayerEntity entity) => entity.Damage(owner, damageType, damage, silent: false);
}
