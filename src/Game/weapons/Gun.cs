namespace Vorax.Weapons;

/// <summary>
/// What shoots: in a player's hand, on an enemy, on a boss. It has a tuning record, barrels that take turns, a charge and a
/// cooldown in game time. A shot that it refuses only loses the charge.
/// </summary>
public partial class Gun : Component, IChargedGun
{
    private const float muzzleFlashDuration = 0.1f;

    // What content sets.
    public List<Collider> collidersToIgnore { get; } = [];
    public GunData gunData = new();
    public List<GameObject> gunBarrelTransforms { get; } = [];
    public readonly AuthoredEvent onFire = new();

    private readonly List<GameObject> activeMuzzleFlashes = new(4);
    private readonly Action removeOldestFlash;
    private ProjectileSettings projectiles = new();
    private int activeGunBarrel;
    private bool charging;

    public event Action<List<GameObject>>? OnProjectilesFired;

    /// <summary>Divides every cooldown and multiplies the charge rate.</summary>
    public float attackSpeedMultiplier { get; set; } = 1;

    /// <summary>Who is credited with damage and kills.</summary>
    public PlayerEntity? owner { get; set; }

    /// <summary>The gun's own working copy, unless a gun mode put its own here.</summary>
    public BulletSettings bulletSettings { get; set; } = new();

    /// <summary>The gun's own working copy; another one brings its own longest charge.</summary>
    public ProjectileSettings projectileSettings
    {
        get => projectiles;
        set
        {
            projectiles = value;
            chargeMax = value.chargeUpDuration;
        }
    }

    /// <summary>Game time of the last shot.</summary>
    public double lastFireTime { get; set; } = double.NegativeInfinity;

    public float currentChargeTime { get; set; }

    public float chargeMax { get; set; }

    public Body? rigidbody { get; set; }

    public GameObject? gunBarrelTransformMain => gunBarrelTransforms.Count == 0 ? null : gunBarrelTransforms[0];

    /// <summary>The barrel of the next shot.</summary>
    public GameObject? gunBarrelTransform => gunBarrelTransforms.Count == 0 ? null : gunBarrelTransforms[activeGunBarrel];

    public float currentChargeTimeNormalized =>
        projectiles.chargeUpDuration <= 0 ? 1 : Math.Clamp(currentChargeTime / projectiles.chargeUpDuration, 0, 1);

    public bool bulletsCooledDown => HasCooledDown(bulletSettings);

    public bool projectilesCooledDown => HasCooledDown(projectiles);

    public bool bulletsCharged => currentChargeTime >= bulletSettings.chargeUpDuration;

    public bool projectilesCharged => currentChargeTime >= projectiles.chargeUpDuration;

    public bool isCharging
    {
        get => charging;
        set
        {
            if (charging == value)
                return;
            charging = value;
            World.Sound.Post(value ? gunData.chargeStartSound : gunData.chargeStopSound, Object);
        }
    }

    private bool HasCooledDown(ShotSettings shot) => Clock.Time - lastFireTime >= shot.cooldown / attackSpeedMultiplier;

    public virtual void SetOwner(PlayerEntity? owner) => this.owner = owner;

    public Gun() => removeOldestFlash = RemoveOldestFlash;

    protected override void OnCreate()
    {
        rigidbody = Object.GetInParents<Body>(includeInactive: true);
        owner ??= Object.GetInParents<PlayerEntity>(includeInactive: true);
        ResetSettings();
    }

    protected override void OnFrame()
    {
        if (charging)
            currentChargeTime = Math.Min(chargeMax, currentChargeTime + Clock.DeltaTime * attackSpeedMultiplier);
    }

    /// <summary>Back to what the record says. A gun's own bullets have no cooldown: gun modes set the pace.</summary>
    public void ResetSettings()
    {
        var bullet = gunData.bulletSettings;
        bulletSettings = new BulletSettings
        {
            count = bullet.count,
            spread = bullet.spread,
            chargeUpDuration = bullet.chargeUpDuration,
            hitMask = bullet.hitMask,
            damage = bullet.damage,
            range = bullet.range,
            useProjectileVisuals = bullet.useProjectileVisuals,
            physicsResponseForce = bullet.physicsResponseForce,
        };
        var projectile = gunData.projectileSettings;
        projectileSettings = new ProjectileSettings
        {
            count = projectile.count,
            spread = projectile.spread,
            chargeUpDuration = projectile.chargeUpDuration,
            prefab = projectile.prefab,
            force = projectile.force,
            cooldown = projectile.cooldown,
        };
    }

    public virtual void StartCharge() => isCharging = true;

    public void ReleaseCharge()
    {
        currentChargeTime = 0;
        isCharging = false;
    }

    /// <summary>What every shot does, whatever left the barrel.</summary>
    public virtual void FireGun()
    {
        ShowMuzzleFlash();
        ReleaseCharge();
        activeGunBarrel = activeGunBarrel < gunBarrelTransforms.Count - 1 ? activeGunBarrel + 1 : 0;
        lastFireTime = Clock.Time;
        onFire.Raise();
    }

    private void ShowMuzzleFlash()
    {
        if (gunData.muzzleFlashPrefab is null || gunBarrelTransform is not { } barrel)
            return;
        var flash = SimplePool.Spawn(gunData.muzzleFlashPrefab, barrel.Position, barrel.Rotation)!;
        activeMuzzleFlashes.Add(flash);
        flash.SetParent(barrel);
        flash.LocalScale = gunData.muzzleFlashPrefab.Specimen.LocalScale;
        CallLater(removeOldestFlash, muzzleFlashDuration);
    }

    // All flashes last equally long, so the oldest is the one whose time is up.
    private void RemoveOldestFlash()
    {
        if (activeMuzzleFlashes.Count == 0)
            return;
        var oldest = activeMuzzleFlashes[0];
        activeMuzzleFlashes.RemoveAt(0);
        SimplePool.Despawn(oldest);
    }

    protected override void OnDisable()
    {
        foreach (var flash in activeMuzzleFlashes)
            SimplePool.Despawn(flash);
        activeMuzzleFlashes.Clear();
        StopAllRoutines();
    }
}
