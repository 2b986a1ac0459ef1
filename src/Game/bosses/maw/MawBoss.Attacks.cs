namespace Vorax.Bosses;

// What it does as long as a tentacle stands: one attack after the other, and minions all the time.
public sealed partial class MawBoss
{
    private const float spawnMinionsFrequency = 20;

    /// <summary>Seconds at rest before each attack.</summary>
    public float attackDelay = 5;

    public ParticleSystem? vacuumParticles;

    /// <summary>Draws particles in as long as it is active.</summary>
    public GameObject? vacuumForceField;
    public float vacuumForce = 3000;
    public float easyVacuumForce = 2000;
    public float hardVacuumForce = 3500;

    /// <summary>Its strength from the beginning, 0, to its end, 1.</summary>
    public Curve vacuumForceCurve = Curve.Constant(1);
    public float vacuumDuration = 10;
    public float easyVacuumDuration = 6;
    public float hardVacuumDuration = 13;

    public float flamethrowerDuration = 5;
    public float laserAttackDuration = 10;
    public float missileAttackDuration = 10;

    /// <summary>Each of them once, then all again in another order.</summary>
    public List<SpawnWaveData> minionSpawnWaves = [];

    // For attacks that its cycle does not choose.
    public SpawnWaveData? stingerSpawnWave;
    public List<SpawnWaveData> fastmoSpawns = [];
    public SpawnWaveData? fastmoCollectionShardSpawn;
    public SpawnWaveData? fastmoCollectionEnemySpawn;

    private readonly List<IState> attacks = [];
    private Routine? attackCycle;
    private readonly List<Spawned> gifts = [];
    private Routine? minionWaves;

    /// <summary>None while it rests.</summary>
    public BaseBossState? currentAttack { get; internal set; }

    private void MakeAttacks()
    {
        attacks.Clear();
        attacks.AddRange(
        [
            new VacuumAttackState(this, CycleAttack), new FlamethrowerAttackState(this, CycleAttack),
            new LaserAttackState(this, CycleAttack), new MissileAttackState(this, CycleAttack),
        ]);
    }

    /// <summary>Rests, then attacks with whatever chance picks. Each attack ends with the next cycle.</summary>
    public void CycleAttack()
    {
        StopCycleAttack();
        attackCycle = StartRoutine(DoCycleAttack());
    }

    public void StopCycleAttack() => StopRoutine(attackCycle);

    private IEnumerator<Wait> DoCycleAttack()
    {
        Idle();
        yield return Wait.Seconds(attackDelay);
        ChooseAnew();
        int index = World.Random.Range(0, attacks.Count);
        Log.Debug($"Maw boss beginning attack index: {index}", this);
        ChangeAIState(attacks[index], (byte)index);
    }

    public void SpawnMinions()
    {
        StopRoutine(minionWaves);
        if (minionSpawnWaves.Count > 0)
            minionWaves = StartRoutine(DoSpawnMinions());
    }

    /// <summary>Sends everybody away who is not part of it.</summary>
    public void ClearMinions()
    {
        StopRoutine(minionWaves);
        // The next giant may come while it sinks, and stays when it has gone.
        if (lifeCycleState != LifeCycleState.Inactive)
            EntityManager.Instance?.DespawnAllEnemies(bossEnemies, silent: false, home);
    }

    // Among many only health comes: its arms are enough for all.
    private void SpawnHelp(SpawnWaveData.SpawnDefinition definition)
    {
        if (!BossFrame.isInHub)
            ground?.SpawnEntities(definition);
        else if (definition.entityPrefab?.Specimen.Get<Pickup>() is not null)
            gifts.AddRange((ground?.SpawnEntities(definition) ?? []).Select(static gift => new Spawned(gift)));
    }

    private void TakeBackGifts()
    {
        foreach (var gift in gifts)
        {
            if (gift.IsSameLife)
                SimplePool.Despawn(gift.Object);
        }
        gifts.Clear();
    }

    private IEnumerator<Wait> DoSpawnMinions()
    {
        while (true)
        {
            minionSpawnWaves.Shuffle();
            foreach (var wave in minionSpawnWaves)
            {
                foreach (var definition in wave.spawnDefinitions)
                    SpawnHelp(definition);
                yield return Wait.Seconds(spawnMinionsFrequency);
            }
        }
    }
}
