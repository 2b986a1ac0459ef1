namespace Vorax.Bosses;

// The shield behind which it hides, and the turrets on it.
public sealed partial class DiscoBoss
{
    /// <summary>Metres from the shield to the middle of a turret.</summary>
    private const float TurretHeight = 2;

    /// <summary>Of the first shield; later ones carry more.</summary>
    public int gunSpawnCount;

    /// <summary>Used in turn. Each may carry a <see cref="FactoryBossGun"/>.</summary>
    public List<Template> gunPrefabs = [];

    /// <summary>An <see cref="EnemyShield"/> one metre across that nothing breaks.</summary>
    public Template? projectileShieldPrefab;
    public Vector3 shieldSpinDirection = Vector3.UnitY;

    /// <summary>Degrees a second while all turrets stand.</summary>
    public float shieldMinimumSpinSpeed = 10;

    private readonly TurretShield turrets;

    public int remainingGuns => turrets.Remaining;

    /// <summary>A turret of the shield that has not been shot yet.</summary>
    internal FactoryBossGun? standingGun => turrets.Standing;

    public void SpawnProjectiles()
    {
        if (projectileShieldPrefab is null)
            return;
        CreateShield(projectileShieldPrefab);
        Next(IsShielded);
        if (activeShield is { } bubble)
            turrets.Mount(gunPrefabs, gunSpawnCount, bubble.Object.LocalScale.X * 0.5f + TurretHeight);
    }

    public void DespawnProjectiles() => turrets.Drop();

    /// <summary>Nothing hides it any more: others come to fight for it.</summary>
    internal void LoseLastGun()
    {
        SpawnEnemies();
        StingerVorax();
    }
}
