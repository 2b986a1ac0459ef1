namespace Vorax.Bosses;

// What it does next, and whom and what it sends.
public sealed partial class LaserBoss
{
    private const float MegaLaserAbove = 0.75f;
    private const float RamAbove = 0.5f;
    private const int LargestVolley = 5;
    private const float BehindTheBoss = 10;
    private const float MinionSpread = 80;
    private const float MinionHeight = 150;

    public Template? missilePrefab;

    /// <summary>Come each time that it grows its arms again.</summary>
    public List<Template?> spawnDuringWallOfDeath = [];

    private readonly List<Spawned> minions = [];

    /// <summary>Minions of this life that still fight.</summary>
    public int remainingSpawnedEnemies => Spawned.CountFighting(minions);

    public void MoveThenShoot() => Begin(LaserBossStates.MoveThenShoot, new MoveThenShoot(this));

    public void ShieldRam() => Begin(LaserBossStates.ShieldRam, new ShieldRam(this));

    public void MoveThenMegaLaser() => Begin(LaserBossStates.MoveThenMegaLaser, new MoveThenMegaLaser(this));

    public void MegaLaser() => Begin(LaserBossStates.MegaLaser, new MegaLaser(this));

    public void ConeOfDeath() => Begin(LaserBossStates.ConeOfDeath, new ConeOfDeath(this));

    public void Weakened() => Begin(LaserBossStates.Weakened, new Weakened(this));

    /// <summary>For an attack of one's own, too.</summary>
    public void Begin(LaserBossStates attack, IState state)
    {
        ChooseAnew();
        laserBossState = attack;
        ChangeAIState(state, (byte)attack, target);
    }

    public void StartRandomAttack()
    {
        ChooseAnew();
        if (isAlone)
        {
            MoveThenShoot();
            return;
        }
        float chance = World.Random.Value;
        if (chance > MegaLaserAbove && laserBossDifficulty != LaserBossDifficulty.NoDamage)
            MoveThenMegaLaser();
        else if (chance > RamAbove)
            ShieldRam();
        else
            MoveThenShoot();
    }

    /// <summary>They leave behind its back to all sides, one after the other.</summary>
    public void FireMissiles(int count, float delay)
    {
        if (missilePrefab is not null)
            StartRoutine(DoFireMissiles(count, delay));
    }

    private IEnumerator<Wait> DoFireMissiles(int count, float delay)
    {
        for (int i = 0; i < count && isAlive; i++)
        {
            var way = Vector3.Transform(SpawnFormationUtilities.GetUniformPointOnCircle(i, count), Rotation);
            CallUp(missilePrefab, Position - Object.Forward * BehindTheBoss, Maths.LookRotation(way))?.Get<PlayerEntity>()?.SetOwner(this);
            yield return Wait.Seconds(delay);
        }
    }

    public void SpawnEnemies()
    {
        minions.Clear();
        int count = timesMore * spawnDuringWallOfDeath.Count;
        for (int i = 0; i < count; i++)
        {
            var template = spawnDuringWallOfDeath[i % spawnDuringWallOfDeath.Count];
            var place = World.Random.InsideUnitSphere * MinionSpread + Vector3.UnitY * MinionHeight;
            if (CallUp(template, place, Quaternion.Identity)?.Get<GrappleEnemy>() is { } minion)
                minions.Add(new Spawned(minion));
        }
    }
}
