namespace Vorax.Enemies;

/// <summary>
/// Leaves the player alone: it looks for the friend who matters most and has no shield, and sends him a missile that gives one to
/// all around.
/// </summary>
public sealed class ShieldEnemy : EnemyAI
{
    private const float MoveFirstThreshold = 0.6f;

    private readonly DeathHandler seekNext;
    private MoveAndShoot service = null!;
    private GrappleEnemy? _priorityEnemy;

    public ShieldEnemy() => seekNext = (_, _, _) => UpdateTarget();

    /// <summary>Whom it serves. It hears of his death.</summary>
    public GrappleEnemy? priorityEnemy
    {
        get => _priorityEnemy;
        set
        {
            if (_priorityEnemy == value)
                return;
            if (_priorityEnemy is not null)
                _priorityEnemy.OnDeath -= seekNext;
            _priorityEnemy = value;
            target = value;
            if (value is not null)
                value.OnDeath += seekNext;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        service = new MoveAndShoot(this, fireWhenFacing: true);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        priorityEnemy = null;
    }

    public override void Play()
    {
        base.Play();
        SeekUnshieldedEnemy();
    }

    public void SeekUnshieldedEnemy()
    {
        UpdateTarget();
        service.moveFirst = World.Random.Value > MoveFirstThreshold;
        ChangeAIState(service, Activities.Attacks);
    }

    public override void UpdateTarget() => priorityEnemy = GetShieldableEnemy();

    /// <summary>The first of those that are worth most. None when everybody is served.</summary>
    public GrappleEnemy? GetShieldableEnemy()
    {
        GrappleEnemy? best = null;
        if (EntityManager.Instance is not { } registry)
            return null;
        foreach (var enemy in registry.enemies)
        {
            bool needsShield = enemy.isAlive && enemy.shieldable && enemy.shieldAmount == 0 && !enemy.isGettingShielded && IsNeighbour(enemy);
            if (needsShield && (best is null || enemy.enemyPriority > best.enemyPriority))
                best = enemy;
        }
        return best;
    }
}
