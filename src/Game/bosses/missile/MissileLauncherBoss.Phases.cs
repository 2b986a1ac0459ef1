namespace Vorax.Bosses;

// Without guns it lies open, then it is guarded while they grow back.
public sealed partial class MissileLauncherBoss
{
    /// <summary>Share of its health that it loses at most before it closes.</summary>
    public float damageShareOfWindow = 0.35f;

    private const float PhaseTwoSeconds = 18;
    private const int GruntsForEachMore = 2;

    public int gruntSpawnCount = 6;
    public int easyGruntSpawnCount = 4;

    /// <summary>Of the ring in which they come.</summary>
    public float gruntSpawnRadius = 18;
    public Template? gruntPrefab;

    /// <summary>An <see cref="EnemyShield"/> that guards it in its second phase and when it rams.</summary>
    public Template? shieldPrefab;

    private readonly List<GrappleEnemy> minions = [];
    private float vulnerableStateDamageTaken;
    private Routine? phaseTwoTimer;

    /// <summary>Its grunts that have neither died nor left.</summary>
    public int spawnedMinions => minions.Count;

    public float vulnerableStateDamageThreshold => healthMax * damageShareOfWindow;

    private bool isInPhaseTwo => phaseTwoTimer is { IsRunning: true };

    public void Vulnerable() => Begin(MissileLauncherBossStates.Vulnerable, new VulnerableState(this));

    public void RegenerateGuns()
    {
        if (activeShield.OrNone() is { } shield)
            SimplePool.Despawn(shield.Object);
        StopPhaseTwoTimer();
        Begin(MissileLauncherBossStates.RegenerateGuns, new RegenerateGuns(this));
    }

    public void SetVulnerableStateCollidersActive(bool active)
    {
        invulnerable = !active;
        foreach (var part in vulnerableStateColliders)
            part.SetActive(active);
    }

    /// <summary>Closes it. Nothing happens when it is closed already.</summary>
    public void StartPhaseTwo()
    {
        vulnerableStateDamageTaken = 0;
        // The blow that kills it comes here first.
        if (health <= 0 || isInPhaseTwo)
            return;
        phaseTwoTimer = StartRoutine(EndPhaseTwoLater());
        SetVulnerableStateCollidersActive(false);
        if (shieldPrefab is not null)
            CreateShield(shieldPrefab);
        currentAttack = 0;
        currentAttackCycle = 0;
        int others = (ground?.company ?? 1) - 1;
        SpawnGrunts(GruntsForEachMore * others + (LevelSettings.difficulty == LevelSettings.Difficulty.Easy ? easyGruntSpawnCount : gruntSpawnCount));
        NextAttack();
    }

    private IEnumerator<Wait> EndPhaseTwoLater()
    {
        yield return Wait.Seconds(PhaseTwoSeconds);
        RegenerateGuns();
    }

    private void StopPhaseTwoTimer()
    {
        StopRoutine(phaseTwoTimer);
        phaseTwoTimer = null;
    }

    private void MissileLauncherBoss_onDamaged(float damage)
    {
        vulnerableStateDamageTaken += damage;
        animator?.SetTrigger(OpenMouthedFlinch);
        if (vulnerableStateDamageTaken >= vulnerableStateDamageThreshold)
            StartPhaseTwo();
    }

    /// <summary>In a ring about itself, upright before it.</summary>
    public void SpawnGrunts(int count)
    {
        if (gruntPrefab is null)
            return;
        foreach (var point in SpawnFormationUtilities.GetUniformPointsOnCircle(count))
        {
            var place = Position + Vector3.Transform(point, Rotation) * gruntSpawnRadius;
            if (CallUp(gruntPrefab, place, Rotation)?.Get<GrappleEnemy>() is not { } minion)
                continue;
            minion.OnDeath += Minion_OnDeath;
            minion.OnDespawn += Minion_OnDespawn;
            minions.Add(minion);
        }
    }

    private void Minion_OnDeath(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType) => LoseMinion(killed);

    private void Minion_OnDespawn(PlayerEntity entity) => LoseMinion(entity);

    private void LoseMinion(PlayerEntity minion)
    {
        StopListeningTo(minion);
        minions.Remove((GrappleEnemy)minion);
        if (minions.Count == 0 && isAlive && !killSequenceBegan && isInPhaseTwo)
            RegenerateGuns();
    }

    private void ForgetMinions()
    {
        foreach (var minion in minions)
            StopListeningTo(minion);
        minions.Clear();
    }

    private void StopListeningTo(PlayerEntity minion)
    {
        minion.OnDeath -= Minion_OnDeath;
        minion.OnDespawn -= Minion_OnDespawn;
    }
}
