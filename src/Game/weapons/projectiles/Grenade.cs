namespace Vorax.Weapons;

/// <summary>
/// Something that explodes, thrown by a player or an enemy. It can be shot, hooked and killed like an enemy; whatever ends its
/// life sets it off.
/// </summary>
public partial class Grenade : GrappleEnemy, IWeapon
{
    /// <summary>What it does from its launch on.</summary>
    protected const byte Flies = 0;

    /// <summary>Of the harm that it does, and of its own end.</summary>
    public DamageTypes damageType = DamageTypes.Grenade;

    /// <summary>To each of those in range.</summary>
    public float damage = 1;
    public float range = 10;
    public bool damageEnemies = true;
    public bool damagePlayer;
    public bool damageObjectives = true;

    /// <summary>Whoever it bumps into sets it off.</summary>
    public bool dieOnContactWithPlayer;
    public bool dieOnContactWithEnemy;

    /// <summary>Grows to its full size when it is thrown.</summary>
    public bool scaleUpOnSpawn;
    public float scaleUpOnSpawnTime = 0.2f;

    /// <summary>Goes off when the match is over.</summary>
    public bool detonateOnGameEnd = true;

    public bool randomizeExplosionRotation = true;
    public Template? explosionPrefab;

    private readonly Rng looks = new(0);
    private ParticleSystem? beaconParticleSystem;
    private Vector3 originalScale = Vector3.One;
    private float grownFor;

    /// <summary>Once in each life.</summary>
    public bool detonated { get; protected set; }

    /// <summary>Whose touch has set it off.</summary>
    protected PlayerEntity? touched { get; set; }

    /// <summary>On a server: the shared time at which a player has set it off; none: it goes off now.</summary>
    protected double? blastMoment { get; set; }

    /// <summary>False as long as it must not strike players: they have not had the time to see it.</summary>
    protected virtual bool mayStrikePlayers => true;

    protected Animator? animator { get; private set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        animator = Get<Animator>();
        beaconParticleSystem = Object.GetInChildren<ParticleSystem>(includeInactive: true);
        originalScale = Object.LocalScale;
        OnDeath += Grenade_OnDeath;
    }

    /// <summary>Whoever throws it knows it by that, on his own machine, too.</summary>
    public override void SetOwner(PlayerEntity? owner)
    {
        base.SetOwner(owner);
        if (owner is PlayerBody && this is not Missile)
            DoWithoutDice(Flies, owner);
    }

    public override void Initialize()
    {
        detonated = false;
        touched = null;
        blastMoment = null;
        fuse = null;
        base.Initialize();
        foreach (var trail in trailRenderers)
            trail.IsEmitting = true;
        grownFor = scaleUpOnSpawn ? 0 : scaleUpOnSpawnTime;
        if (scaleUpOnSpawn)
            Grow();
        if (IMatch.Now is { isActive: false })
            Detonate(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (grownFor < scaleUpOnSpawnTime)
            Grow();
        if (detonateOnGameEnd && isAlive && IMatch.Now is { isActive: false })
            Detonate(false);
    }

    private void Grow()
    {
        grownFor += Clock.DeltaTime;
        float size = scaleUpOnSpawnTime > 0 ? Math.Min(grownFor / scaleUpOnSpawnTime, 1) : 1;
        Object.LocalScale = originalScale * size;
        foreach (var trail in trailRenderers)
            trail.WidthFactor = size;
    }

    protected override void OnContactEnter(in Contact contact)
    {
        if (contact.OtherBody is not { } met)
            return;
        PlayerEntity? struck = null;
        if (dieOnContactWithEnemy)
            struck = met.Get<GrappleEnemy>();
        else if (dieOnContactWithPlayer)
            struck = met.Get<PlayerBody>();
        if (struck is null)
            return;
        touched = contact.Other.Object.GetInParents<PlayerEntity>();
        Kill(struck, DamageTypes.Melee, earnPoints: true);
    }

    /// <summary>Sets it off. Where others decide it waits for their word.</summary>
    /// <param name="earnPoints">Whether its end is worth points.</param>
    public void Detonate(bool earnPoints)
    {
        if (IsDecidedHere)
            GoOff(earnPoints);
    }

    /// <summary>Hurts everybody in range and ends its own life.</summary>
    protected virtual void GoOff(bool earnPoints)
    {
        if (detonated)
            return;
        // Before the blast: a neighbour that it sets off strikes back.
        detonated = true;
        new Blast(Position, range, damage, damageType, owner)
        {
            damageEnemies = damageEnemies,
            damagePlayer = damagePlayer && mayStrikePlayers,
            damageObjectives = damageObjectives,
            touched = touched,
            moment = blastMoment,
        }.Strike(this);
        ShowExplosion();
        if (!Kill(this, damageType, earnPoints) && !killed)
            Despawn(silent: true);
    }

    protected override void ShowDeathEffect(PlayerEntity? killingEntity)
    {
        base.ShowDeathEffect(killingEntity);
        ShowExplosion();
    }

    private void ShowExplosion() => ShowExplosion(randomizeExplosionRotation ? looks.Rotation : Quaternion.Identity);

    protected void ShowExplosion(Quaternion rotation) => Explosion.Show(explosionPrefab, Position, rotation, range, owner);

    protected virtual void Grenade_OnDeath(PlayerEntity? killingEntity, PlayerEntity killedEntity, DamageTypes damageType) => Detonate(true);

    /// <summary>A blink of its lamp, for clips to call.</summary>
    public void EmitBeaconParticle() => beaconParticleSystem?.Emit(1);

    public override Dictionary<Template, int> GetAllDependentPrefabsToPreload()
    {
        var map = base.GetAllDependentPrefabsToPreload();
        PrefabPreloadUtility.AddToMap(map, explosionPrefab, 1);
        return map;
    }
}
