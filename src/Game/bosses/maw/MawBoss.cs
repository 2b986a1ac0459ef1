namespace Vorax.Bosses;

/// <summary>
/// A mouth that never moves, and tentacles about it that burn and shoot. Its brain lies in a hollow of its own: once all tentacles are
/// shot down it swallows whoever dares to come near, and he can hurt it there until it spits him out and grows them again.
/// </summary>
public sealed partial class MawBoss : EnemyAI
{
    private const float ScreamDelay = 0.2f;
    private const string Roar = "Boss_Maw_Roar";

    private readonly BossFrame frame;
    private readonly List<GrappleEnemy> ownEnemies = [];

    /// <summary>Carries a <see cref="MawBrain"/>.</summary>
    public Template? brainPrefab;

    /// <summary>A stream that never ends by its own death: it circles the brain at each visit.</summary>
    public Template? prefabBrainVorax;

    /// <summary>The brain hangs below it.</summary>
    public GameObject? brainSpawnPosition;

    public MawBoss() => frame = new BossFrame(this, GetReady);

    public MawBrain? brain { get; private set; }

    public override GrappleEnemy heart => brain ?? base.heart;

    public VoraxEnemy? brainVorax { get; private set; }

    public override bool skipSpawnEffects => base.skipSpawnEffects || frame.skipsEntrance;

    /// <summary>All that is part of it, and whoever flies about its brain. Good until it is asked for again.</summary>
    public IReadOnlyCollection<GrappleEnemy> bossEnemies
    {
        get
        {
            ownEnemies.Clear();
            ownEnemies.Add(this);
            if (brain is not null)
                ownEnemies.Add(brain);
            if (brainVorax is not null)
            {
                ownEnemies.Add(brainVorax);
                ownEnemies.AddRange(brainVorax.activeVoraxUnits);
            }
            ownEnemies.AddRange(tentacles);
            return ownEnemies;
        }
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        electrifiedHookPointCount = difficulty.Choose(easyElectrifiedHookPointCount, normalElectrifiedHookPointCount, hardElectrifiedHookPointCount);
    }

    public override void Initialize()
    {
        portalTipPlayed = false;
        TakeBrain();
        TakeTentacles();
        EnableTentacles();
        base.Initialize();
        rendererColorManager?.SetGradientMap(frame.comesAsShadow);
        StartRoutine(Scream());
        ListenToPortalZone();
        frame.Listen();
        home = ground;
        originalRespawnTransform = home?.returnPlace;
        MakeAttacks();
        lanterns = BossFrame.isInHub ? [.. portalZoneHookPoints] : [];
    }

    public override void Cleanup()
    {
        base.Cleanup();
        StopVisits();
        TakeBackGifts();
        if (isPlayerInPortalZone)
            Post("Boss_Maw_Portal_Exit");
        StopListeningToPortalZone();
        frame.StopListening();
        attacks.Clear();
        LeavePortalZone();
        GiveBackTentacles();
        GiveBackBrain();
        ClearElectrifiedHookPoints();
        rendererColorManager?.SetVulnerableState(false);
        CancelPortalBurst();
    }

    protected override void EndSpawnIn()
    {
        frame.EndEntrance();
        base.EndSpawnIn();
    }

    /// <summary>It sinks with all its arms. Nobody sees that from inside.</summary>
    public override void Despawn(bool silent) => base.Despawn(silent || isPlayerInPortalZone);

    protected override void BeginSpawnOut()
    {
        StopCycleAttack();
        StopVisits();
        // They are far below: whoever clears the arena comes to them last, and the review would wait for that.
        brainVorax?.DespawnVoraxUnits();
        LowerTentacles();
        base.BeginSpawnOut();
    }

    /// <summary>Begins to fight, once the match does.</summary>
    public override void Play()
    {
        base.Play();
        if (!BossFrame.mayFight)
            return;
        brain?.SetVulnerable(false);
        SpawnMinions();
        CycleAttack();
    }

    public override void Stop()
    {
        base.Stop();
        ClosePortalZonePortal();
        CancelPortalBurst();
        ClearMinions();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        LetsGoOfPrey();
        if (!IsDecidedHere)
            DrawInOwnPlayer();
    }

    private void GetReady()
    {
        if (brain is not null)
            BossFrame.ShowHealth(brain, weakPointCount: 0);
        foreach (var tentacle in tentacles)
            ShowAsShadow(tentacle, false);
        rendererColorManager?.SetGradientMap(false);
        // The entrance has left its own outline.
        rendererColorManager?.Reset();
    }

    private IEnumerator<Wait> Scream()
    {
        yield return Wait.Seconds(ScreamDelay);
        Post(Roar);
    }

    private void TakeBrain()
    {
        brain = SpawnBelow(brainPrefab, brainSpawnPosition ?? Object)?.Get<MawBrain>();
        // Many shoot at it before the fight has begun.
        if (BossFrame.isInHub)
            brain?.SetVulnerable(false);
        brainVorax = SpawnBelow(prefabBrainVorax, brain?.Object ?? Object)?.Get<VoraxEnemy>();
    }

    private void GiveBackBrain()
    {
        brainVorax?.DespawnVoraxUnits();
        GiveBack(brainVorax);
        GiveBack(brain);
        (brainVorax, brain) = (null, null);
    }

    private static GameObject? SpawnBelow(Template? template, GameObject place)
    {
        var spawned = SimplePool.Spawn(template, place.Position, place.Rotation);
        spawned?.SetParent(place);
        return spawned;
    }

    private static void GiveBack(Component? part)
    {
        if (part.Exists())
            SimplePool.Despawn(part.Object);
    }

    private void Post(string sound) => World.Sound.Post(sound, Object);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, prefabTentacle, tentacleSpawnPositions.Count);
        foreach (var template in (IEnumerable<Template?>)[brainPrefab, prefabBrainVorax, prefabBrainShield, mawBossPortalPrefab])
            PrefabPreloadUtility.AddToMap(map, template, 1);
        foreach (var wave in (IEnumerable<SpawnWaveData?>)
            [stingerSpawnWave, .. fastmoSpawns, fastmoCollectionShardSpawn, fastmoCollectionEnemySpawn, .. minionSpawnWaves])
        {
            foreach (var definition in wave?.spawnDefinitions ?? [])
                PrefabPreloadUtility.AddToMap(map, definition.entityPrefab, Math.Max(definition.spawnCountOverride, 1));
        }
        PrefabPreloadUtility.AddToMap(map, weaponDropPrefab, 2);
        PrefabPreloadUtility.AddToMap(map, hookPointLightningPrefab, electrifiedHookPointCount);
        return map;
    }
}
