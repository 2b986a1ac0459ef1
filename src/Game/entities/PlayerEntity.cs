namespace Vorax.Entities;

/// <summary>
/// Everything that can be hurt: the player, enemies and their shields, objectives and props. A life begins with
/// <see cref="Initialize"/>, takes damage only while <see cref="LifeCycleState.Active"/>, ends with at most one death and leaves
/// with <see cref="Cleanup"/>.
/// </summary>
public abstract partial class PlayerEntity : Component, IPoolable, IFlightTarget, IHoldsUpWave
{
    public enum LifeCycleState
    {
        /// <summary>In the pool, or not started yet.</summary>
        Inactive = 0,

        /// <summary>Spawning in.</summary>
        Activating = 1,

        /// <summary>In play: the only state that takes damage.</summary>
        Active = 2,

        /// <summary>Spawning out or knocked back.</summary>
        Deactivating = 3,
    }

    public enum PlayerEntityType
    {
        Unknown = 0,
        Tracer = 1,
        GoldenTracer = 2,
        Zoid = 3,
        Elite = 4,
        Warhead = 5,
        Mine = 6,
        Zombie = 7,
        Twister = 8,
        Stinger = 9,
        Scorcher = 10,
        Inkmaster = 11,
        Guardian = 12,
    }

    public delegate void DamageReportedHandler(PlayerEntity? damagingEntity, PlayerEntity damagedEntity, DamageTypes damageType, float damage);

    public delegate void DeathHandler(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType);

    public delegate void DespawnHandler(PlayerEntity entity);

    // What content sets.
    public float healthMax = 1;

    /// <summary>Health regained in a second of real time: slow motion does not slow it.</summary>
    public float healthRegenSpeed;
    public bool invulnerable;
    public bool immuneToKillSpheres;
    public bool onlyDamagedByPlayer;
    public bool shieldable = true;
    public bool buffable = true;

    /// <summary>The entity's own damage event names its owner as the one that was hurt.</summary>
    public bool reportDamageAsOwner;
    public bool flashDamage = true;

    /// <summary>A wave is not cleared while this entity is in play.</summary>
    public bool preventSpawnWaveCompletion = true;
    public bool immuneToFallThreshold;
    public PlayerEntityType type = PlayerEntityType.Unknown;

    public readonly AuthoredEvent<float> onHealthChanged = new();
    public readonly AuthoredEvent<float> onHealthNormalizedChanged = new();
    public readonly AuthoredEvent<float> onDamaged = new();
    public readonly AuthoredEvent<float> onDamagedNormalized = new();
    public readonly AuthoredEvent onInitialize = new();
    public readonly AuthoredEvent onDeath = new();

    /// <summary>Raised right after <see cref="onDeath"/>, and where others decide about the entity, too: for looks.</summary>
    public readonly AuthoredEvent onDeathShown = new();

    /// <summary>For the same looks: it stands again where it had been seen to fall.</summary>
    public readonly AuthoredEvent onDeathTakenBack = new();
    public readonly AuthoredEvent onReset = new();

    private PlayerEntity? storedOwner;
    private float currentHealth;

    public event DamageReportedHandler? OnDamageReported;

    /// <summary>Raised once in each life.</summary>
    public event DeathHandler? OnDeath;

    public event DespawnHandler? OnDespawn;

    /// <summary>Who this entity acts for; itself when nobody is set.</summary>
    public PlayerEntity owner => storedOwner.OrNone() ?? this;

    /// <summary>Held between 0 and <see cref="healthMax"/>; every write is announced.</summary>
    public float health
    {
        get => currentHealth;
        set
        {
            currentHealth = Math.Clamp(value, 0, healthMax);
            onHealthChanged.Raise(currentHealth);
            onHealthNormalizedChanged.Raise(normalizedHealth);
        }
    }

    public float normalizedHealth => healthMax > 0 ? currentHealth / healthMax : 0;

    public LifeCycleState lifeCycleState { get; set; } = LifeCycleState.Inactive;

    /// <summary>Set by the one effective kill of a life.</summary>
    public bool killed { get; set; }

    /// <summary>Game time at which this life began.</summary>
    public float birthTime { get; set; }

    public bool isAlive => lifeCycleState == LifeCycleState.Active && currentHealth > 0;

    public bool isActivatingOrAlive => lifeCycleState == LifeCycleState.Activating || isAlive;

    public WaveHold waveHold
    {
        get
        {
            if (lifeCycleState == LifeCycleState.Inactive || !preventSpawnWaveCompletion)
                return WaveHold.None;
            return isActivatingOrAlive ? WaveHold.InPlay : WaveHold.Remains;
        }
    }

    public List<BuffBase> buffs { get; } = [];

    /// <summary>What buffs have added to the greatest health.</summary>
    public float buffedHealth
    {
        get
        {
            int sum = 0;
            foreach (var buff in buffs)
                sum += buff.addedHealth;
            return sum;
        }
    }

    public Body? rigidbody { get; private set; }

    public RendererColorManager? rendererColorManager { get; private set; }

    /// <summary>Velocity at the physics step before, for those that track it.</summary>
    protected Vector3 lastVelocity { get; set; }

    public Vector3 acceleration { get; protected set; }

    /// <summary>The networked object by which others know it: its own, or that of whoever carries it.</summary>
    public virtual NetworkIdentity? identity => Object.GetInParents<NetworkIdentity>(includeInactive: true);

    public virtual void SetOwner(PlayerEntity? owner) => storedOwner = owner;

    /// <summary>Where the entity will be after a while. Whoever cannot tell stays where it is.</summary>
    public virtual Vector3 GetPredictedPosition(float reactionTime) => Position;

    protected override void OnCreate()
    {
        rigidbody = Get<Body>();
        rendererColorManager = Get<RendererColorManager>();
        health = healthMax;
        UpdateRenderers();
    }

    protected override void OnFrame()
    {
        if (healthRegenSpeed > 0 && isAlive && IsDecidedHere)
            health += healthRegenSpeed * Clock.UnscaledDeltaTime;
    }

    /// <summary>Sets what depends on the difficulty: health, speeds, cooldowns.</summary>
    protected virtual void SetDifficultySettings(LevelSettings.Difficulty difficulty) { }

    /// <summary>Where easy or hard names no health, it is the usual one.</summary>
    protected void SetHealth(LevelSettings.Difficulty difficulty, int easy, float usual, int hard)
    {
        int special = difficulty.Choose(easy, 0, hard);
        health = healthMax = special > 0 ? special : usual;
    }

    /// <summary>Begins a life. An owner set before is forgotten: set it after spawning.</summary>
    public virtual void Initialize()
    {
        lifeCycleState = LifeCycleState.Activating;
        storedOwner = null;
        birthTime = (float)Clock.Time;
        lastVelocity = Vector3.Zero;
        acceleration = Vector3.Zero;
        health = healthMax;
        killed = false;
        UpdateRenderers();
        ClearTrails();
        SetDifficultySettings(LevelSettings.difficulty);
        onInitialize.Raise();
        RegisterSelf();
    }

    /// <summary>Where others decide about the entity: how far its life is.</summary>
    internal virtual void SeeLifeCycle(LifeCycleState state) => lifeCycleState = state;

    /// <summary>Ends a life: the entity goes back to the pool.</summary>
    public virtual void Cleanup()
    {
        UnregisterSelf();
        remains?.Show();
        OnDespawn?.Invoke(this);
        birthTime = 0;
        ClearBuffs();
        rendererColorManager?.Reset();
        lifeCycleState = LifeCycleState.Inactive;
    }

    public virtual void Unload() => UnregisterSelf();

    /// <summary>Enters the registry's list of its kind.</summary>
    protected abstract void RegisterSelf();

    protected abstract void UnregisterSelf();

    /// <summary>Back to full health without a new life.</summary>
    public virtual void Reset()
    {
        health = healthMax;
        killed = false;
        SetDifficultySettings(LevelSettings.difficulty);
        onReset.Raise();
    }

    public void ClearBuffs()
    {
        for (int i = buffs.Count - 1; i >= 0; i--)
            buffs[i].Destroy();
    }
}
