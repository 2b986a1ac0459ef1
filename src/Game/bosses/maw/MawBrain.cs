namespace Vorax.Bosses;

/// <summary>
/// What lives in the maw, and all of its health. Each visit may cost it one share; then nothing hurts it until the next one.
/// </summary>
public sealed class MawBrain : EnemyAI
{
    /// <summary>Shares of its health, and so the visits that it takes.</summary>
    public int cycles = 3;

    /// <summary>0 or less: the authored health holds on that difficulty too.</summary>
    public int easyModeHealth = -1;
    public int hardModeHealth = -1;

    public MeshRenderer? brainRenderer;
    public MeshRenderer? bubbleRenderer;

    /// <summary>Carries a <see cref="MawBossDeathExplosion"/>.</summary>
    public Template? deathSequenceVFXPrefab;

    /// <summary>Its last scene begins, in every world.</summary>
    public readonly AuthoredEvent onDeathVFX = new();

    /// <summary>A share of its health is gone.</summary>
    public readonly AuthoredEvent onCycleComplete = new();

    private float initialHealth;
    private float cycleHealth;
    private bool killSequenceBegan;

    protected override void OnCreate()
    {
        initialHealth = healthMax;
        base.OnCreate();
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        SetHealth(difficulty, easyModeHealth, initialHealth, hardModeHealth);
    }

    public override void Initialize()
    {
        base.Initialize();
        killSequenceBegan = false;
        if (rendererColorManager is not null)
            rendererColorManager.Enabled = true;
        movementController?.LookAtTarget(target);
    }

    /// <summary>Begins a new share each time.</summary>
    public void SetVulnerable(bool active)
    {
        invulnerable = !active;
        BeginCycle();
    }

    protected override void Suffer(in Blow blow)
    {
        // A missile at the end of a share costs it no more than a shot would.
        base.Suffer(blow with { Amount = Math.Min(blow.Amount, health - cycleHealth + 1) });
        if (!isAlive || killSequenceBegan || invulnerable || health >= cycleHealth)
            return;
        SetVulnerable(false);
        onCycleComplete.Raise();
    }

    /// <summary>It bursts for some seconds before it is gone.</summary>
    protected override bool Die(Blow blow, bool earnPoints)
    {
        if (killSequenceBegan || !canBeKilled)
            return false;
        killSequenceBegan = true;
        Do(Activities.Burns);
        health = 0;
        var home = ground;
        movementController?.Idle();
        activeShield.OrNone()?.Kill(blow.By, blow.Type);
        if (PlayLastScene() is { } scene)
            scene.OnSequenceComplete += FinishDeath;
        else
            FinishDeath();
        return true;

        void FinishDeath()
        {
            base.Die(blow, earnPoints);
            EntityManager.Instance?.DespawnAllEnemies(silent: false, home);
        }
    }

    // Where it is decided, its hollow falls silent first.
    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (activity.What == Activities.Burns && !IsDecidedHere)
            PlayLastScene();
    }

    private MawBossDeathExplosion? PlayLastScene()
    {
        onDeathVFX.Raise();
        var scene = SimplePool.Spawn(deathSequenceVFXPrefab, Position, Rotation)?.Get<MawBossDeathExplosion>();
        if (rendererColorManager is not null)
            rendererColorManager.Enabled = false;
        if (scene is null)
            return null;
        scene.Object.SetParent(Object);
        (scene.brainMeshRenderer, scene.bubbleMeshRenderer) = (brainRenderer, bubbleRenderer);
        return scene;
    }

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, deathSequenceVFXPrefab, 1);
        return map;
    }

    private void BeginCycle() => cycleHealth = health - healthMax / Math.Max(1, cycles);
}
