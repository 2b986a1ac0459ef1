namespace Vorax.Weapons;

/// <summary>The weapon that never runs dry: automatic, and twice as fast and strong while a kill streak lasts.</summary>
public sealed class Pistol : GrappleGunBase
{
    private const float pistolDefaultFireRate = 0.3f;
    private const float pistolRapidFireRate = 0.15f;
    private const float pistolDefaultDamage = 1;
    private const float pistolRapidFireDamage = 2;
    private const float OutlinePriority = 1;

    public KillstreakHUD? killstreakHUD;
    public RendererColorManager? rendererColorManager;
    public Template? killstreakProjectilePrefab;
    public Template? killstreakTrailPrefab;
    public string fireSound = "";
    public string killstreakFireSound = "";
    public Color pistolOutlineColor;

    /// <summary>Spins about z while the trigger is held.</summary>
    public GameObject? barrel;

    /// <summary>Seconds of held trigger until it spins fully, and from there to rest.</summary>
    public float barrelSpinHoldTime = 1;

    /// <summary>Degrees a second, by the share of that time.</summary>
    public Curve barrelSpinSpeedCurve = Curve.EaseInOut(0, 0, 1, 1400);

    private float barrelSpinHeldTime;
    private bool isHumming;

    private Template? originalProjectilePrefab;

    /// <summary>Never raised.</summary>
    public override event Action? OnFiringComplete
    {
        add { }
        remove { }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        originalProjectilePrefab = projectileSettings.prefab;
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (ownerAsPlayer is { } player)
            player.OnKillStreakChanged += EntityManager_OnKillStreakChanged;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (ownerAsPlayer is { } player)
            player.OnKillStreakChanged -= EntityManager_OnKillStreakChanged;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        SpinBarrel();
        rendererColorManager?.SetOutlineColor(pistolOutlineColor, OutlinePriority);
    }

    private void SpinBarrel()
    {
        float change = controller.indexTriggerPressed ? Clock.DeltaTime : -Clock.DeltaTime;
        barrelSpinHeldTime = Math.Clamp(barrelSpinHeldTime + change, 0, barrelSpinHoldTime);
        if (barrelSpinHeldTime > 0 && barrel is not null)
            barrel.LocalRotation *= Maths.Euler(0, 0, barrelSpinSpeedCurve.Evaluate(barrelSpinHeldTime / barrelSpinHoldTime) * Clock.DeltaTime);
    }

    public override void SetVisibility(bool isVisible)
    {
        killstreakHUD?.Object.SetActive(isVisible);
        base.SetVisibility(isVisible);
    }

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (!isActive)
            PutAway();
        else if (IMatch.Now is { isMultiplayer: true })
            SetShared();
        else if (ownerAsPlayer is { killStreakActive: true } || LevelSettings.mods.unlimitedRapidFire)
            SetRapidFire(silent: true);
        else
            SetSingleShot(silent: true);
    }

    private void PutAway()
    {
        gunModeStateMachine.ChangeState(null);
        if (isHumming)
            World.Sound.Post("Stop_Gun_Mark_II_Close_Loop", Object);
        isHumming = false;
    }

    private bool IsStreakShot => bulletSettings.damage > pistolDefaultDamage;

    protected override Template? BulletTrailPrefab => (IsStreakShot ? killstreakTrailPrefab : null) ?? base.BulletTrailPrefab;

    private void EntityManager_OnKillStreakChanged(bool active)
    {
        if (!isVisible || LevelSettings.mods.unlimitedRapidFire || IMatch.Now is { isMultiplayer: true })
            return;
        if (active)
            SetRapidFire(silent: false);
        else
            SetSingleShot(silent: false);
    }

    private void SetRapidFire(bool silent)
    {
        bulletSettings.damage = pistolRapidFireDamage;
        projectileSettings.prefab = killstreakProjectilePrefab;
        gunModeStateMachine.ChangeState(new RapidFireBulletState(this, bulletSettings, pistolRapidFireRate));
        gunAnimator?.SetBool(AnimatorHashes.KillStreakActive, true);
        if (!silent)
            AudioManager.Instance?.Play(AudioManager.Announcement.KillStreak, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
    }

    /// <summary>Among others it fires as fast as it can, knows no streak, and no press is quicker than that.</summary>
    private void SetShared()
    {
        bulletSettings.damage = pistolDefaultDamage;
        gunModeStateMachine.ChangeState(new RapidFireBulletState(this, bulletSettings, pistolRapidFireRate) { isStrict = true });
        gunAnimator?.SetBool(AnimatorHashes.KillStreakActive, false);
        if (!isHumming)
            World.Sound.Post("Play_Gun_Mark_II_Close_Loop", Object);
        isHumming = true;
    }

    private void SetSingleShot(bool silent)
    {
        bulletSettings.damage = pistolDefaultDamage;
        projectileSettings.prefab = originalProjectilePrefab;
        gunModeStateMachine.ChangeState(new RapidFireBulletState(this, bulletSettings, pistolDefaultFireRate));
        gunAnimator?.SetBool(AnimatorHashes.KillStreakActive, false);
        if (!silent)
            World.Sound.Post("Player_UI_Play_Dry_Fire", Object);
    }

    public override void FireGun()
    {
        base.FireGun();
        World.Sound.Post(IsStreakShot ? killstreakFireSound : fireSound, Object);
        gunAnimator?.SetTrigger(AnimatorHashes.Shoot);
    }
}
