namespace Vorax.Bosses;

// The shield that turns about the works, and the turrets on it.
public sealed partial class FactoryBoss
{
    public int gunSpawnCount;
    public float gunSpawnRadius = 15;

    /// <summary>Used in turn. Each may carry a <see cref="FactoryBossGun"/>.</summary>
    public List<Template> gunPrefabs = [];

    /// <summary>An <see cref="EnemyShield"/> that nothing breaks.</summary>
    public Template? projectileShieldPrefab;
    public Vector3 shieldSpinDirection = Vector3.UnitY;

    /// <summary>Degrees a second while all turrets stand.</summary>
    public float shieldMinimumSpinSpeed = 10;

    private readonly TurretShield turrets;

    public FactoryBoss() => turrets = new TurretShield(this, OpenUp);

    public int remainingGuns => turrets.Remaining;

    internal bool hasTurrets => turrets.Standing is not null;

    protected override void OnLateFrame()
    {
        if (factoryBossPhase == FactoryBossPhases.Projectiles && activeShield is not null)
            turrets.Turn(ref shieldSpinDirection, shieldMinimumSpinSpeed);
        else
            base.OnLateFrame();
    }

    public void SpawnProjectiles()
    {
        if (projectileShieldPrefab is null || gunPrefabs.Count == 0)
            return;
        CreateShield(projectileShieldPrefab);
        turrets.Mount(gunPrefabs, gunSpawnCount, gunSpawnRadius);
    }

    public void DespawnProjectiles() => turrets.Drop();

    internal void OpenUp()
    {
        SpawnEnemies();
        StartMinionPhase();
    }
}
