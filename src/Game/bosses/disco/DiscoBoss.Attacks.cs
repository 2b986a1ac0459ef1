namespace Vorax.Bosses;

// What it does next, and whom it calls.
public sealed partial class DiscoBoss
{
    internal const int stingerSpawnCount = 8;
    private const float stingerSpawnDelay = 0.2f;

    /// <summary>With more of them about it sends no others by chance.</summary>
    private const int FewStingers = 3;
    private const float StingersAbove = 0.5f;

    private static readonly int PortalOpen = Animator.Hash("Portal Open");

    public Gun? laserGun;

    /// <summary>Shows where the beam is going to be.</summary>
    public GameObject? lockedLaser;

    public Template? stingerPrefab;

    /// <summary>Where stingers come out.</summary>
    public GameObject? mouthSpawnTransform;

    /// <summary>Used in turn, one for each shield that falls.</summary>
    public List<List<Template?>> minionPrefabsWaves = [];

    private readonly List<PlayerEntity> stingers = [];
    private readonly List<List<Action>> attackCycles;
    private int currentAttackCycle;
    private int currentAttack;
    private int minionSpawnIndex;
    private Routine? stingerSpawnCoroutine;

    public int remainingStingers { get; set; }

    public void ProjectileShield(bool moveToCenter) =>
        Begin(DiscoBossStates.ProjectileShield, new ProjectileShieldState(this, moveToCenter));

    public void Teleport() => Begin(DiscoBossStates.Teleport, new TeleportState(this));

    public void LaserBurst() => Begin(DiscoBossStates.LaserBurst, new LaserBurstState(this));

    public void StingerVorax() => Begin(DiscoBossStates.StingerVorax, new StingerVoraxState(this));

    public void LaunchDisk() => Begin(DiscoBossStates.DiskLaunch, new DiskLaunchState(this));

    private void Begin(DiscoBossStates attack, IState state)
    {
        ChooseAnew();
        discoBossState = attack;
        ChangeAIState(state, (byte)attack, target);
    }

    /// <summary>The next of its cycle, or stingers when there are few.</summary>
    public void NextAttack()
    {
        ChooseAnew();
        if (isAlone)
        {
            Teleport();
            return;
        }
        if (remainingStingers <= FewStingers && World.Random.Value > StingersAbove)
        {
            StingerVorax();
            return;
        }
        if (currentAttack >= attackCycles[currentAttackCycle].Count)
        {
            currentAttackCycle = World.Random.Range(0, attackCycles.Count);
            currentAttack = 0;
        }
        attackCycles[currentAttackCycle][currentAttack++]();
    }

    public void SpawnEnemies()
    {
        if (minionPrefabsWaves.Count == 0)
            return;
        foreach (var minion in minionPrefabsWaves[minionSpawnIndex++ % minionPrefabsWaves.Count])
            CallUp(minion, ground?.GetSpawnPosition(SpawnWaveData.Position.Random) ?? Position, Quaternion.Identity);
    }

    /// <param name="preDelay">Seconds until the mouth opens.</param>
    /// <param name="postDelay">Seconds that it stays open after the last.</param>
    /// <param name="callback">Called when it has closed.</param>
    public void SpawnStingers(float preDelay, float postDelay, Action? callback)
    {
        StopSpawnStingers();
        stingerSpawnCoroutine = StartRoutine(DoSpawnStingers(preDelay, postDelay, callback));
    }

    public void StopSpawnStingers()
    {
        if (stingerSpawnCoroutine is not { IsRunning: true })
            return;
        StopRoutine(stingerSpawnCoroutine);
        stingerSpawnCoroutine = null;
    }

    private IEnumerator<Wait> DoSpawnStingers(float preDelay, float postDelay, Action? callback)
    {
        yield return Wait.Seconds(preDelay);
        Next(OpensMouth);
        // Who has none must not wait for them for ever.
        for (int i = 0; i < stingerSpawnCount && stingerPrefab is not null; i++)
        {
            SpawnStinger(mouthSpawnTransform ?? Object);
            yield return Wait.Seconds(stingerSpawnDelay);
        }
        yield return Wait.Seconds(postDelay);
        Next(ClosesMouth);
        stingerSpawnCoroutine = null;
        callback?.Invoke();
    }

    private void SpawnStinger(GameObject mouth)
    {
        if (CallUp(stingerPrefab, mouth.Position, mouth.Rotation)?.Get<PlayerEntity>() is not { } stinger)
            return;
        remainingStingers++;
        stinger.OnDespawn += Stinger_OnDespawn;
        stingers.Add(stinger);
    }

    // Whoever dies leaves, too: each of them counts once.
    private void Stinger_OnDespawn(PlayerEntity stinger)
    {
        stinger.OnDespawn -= Stinger_OnDespawn;
        stingers.Remove(stinger);
        Stinger_OnDeath();
    }

    public void Stinger_OnDeath() => remainingStingers--;

    private void ForgetStingers()
    {
        foreach (var stinger in stingers)
            stinger.OnDespawn -= Stinger_OnDespawn;
        stingers.Clear();
        remainingStingers = 0;
    }

    public void OpenPortal() => animator?.SetBool(PortalOpen, true);

    public void ClosePortal() => animator?.SetBool(PortalOpen, false);
}
