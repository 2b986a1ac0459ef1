namespace Vorax.Weapons;

/// <summary>Fires a volley that grows with the time the trigger was held, until its reserve of charge is spent.</summary>
public class ChargeUpGun : PickupWeapon
{
    /// <summary>Seconds of charge in one pickup.</summary>
    public float totalCharge = 9;
    public float minimumCostPerShot = 0.3f;
    public string chargingSound = "Player_UI_Play_Charge_Charging";
    public string fullChargeSound = "Player_UI_Play_Charge_Full";
    public string fireSound = "Player_UI_Play_Charge_End";
    public string fullChargeFireSound = "Player_UI_Play_Charge_Max_Shot";

    private bool fullyCharged;

    public ChargeUpGun() => fireBullet = FireShared;

    /// <summary>Size of the volley by seconds of charge. The last entry is the limit of the charge.</summary>
    public List<(float seconds, float amount)> secondsPerProjectileAmount { get; } = [];

    public float chargeRemaining { get; private set; }

    /// <summary>It gathers on a rope what it fires afterwards.</summary>
    public override bool usesTriggerWhileHanging => true;

    protected float chargeLimit => secondsPerProjectileAmount[^1].seconds;

    protected override void OnFrame()
    {
        gunAnimator?.SetFloat(AnimatorHashes.ChargeAmount, currentChargeTime / chargeLimit);
        gunAnimator?.SetBool(AnimatorHashes.TriggerDown, isCharging);
        base.OnFrame();
        // A full charge may also be lost: by a menu, or by the rope of a gun that rests there.
        bool wasFull = fullyCharged;
        fullyCharged = currentChargeTime >= chargeLimit;
        if (fullyCharged && !wasFull)
            World.Sound.Post(fullChargeSound, Object);
    }

    public override void StartCharge()
    {
        base.StartCharge();
        World.Sound.Post(chargingSound, Object);
    }

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (isActive)
        {
            chargeRemaining = totalCharge;
            gunModeStateMachine.ChangeState(CreateMode());
            chargeMax = chargeLimit;
        }
        else
        {
            ReleaseCharge();
        }
    }

    protected virtual GrubbProjectileState CreateMode() => new(this, projectileSettings, secondsPerProjectileAmount);

    /// <summary>How much leaves it after so many seconds.</summary>
    /// <param name="amounts">In the order of their seconds.</param>
    public static int AmountAfter(float charged, IReadOnlyList<(float seconds, float amount)> amounts)
    {
        int amount = 0;
        for (int i = 0; i < amounts.Count && amounts[i].seconds < charged; i++)
            amount = (int)amounts[i].amount;
        return amount;
    }

    // A server has to know since when it gathers, so it hears of refused shots, too.
    public override List<GameObject>? FireProjectiles()
    {
        if (MayFire)
            GlobalEvents.Instance?.UseGun(this, GunUse.Release, projectilesCooledDown && projectilesCharged ? currentChargeTime / chargeLimit : 0);
        return base.FireProjectiles();
    }

    // Among others its bolts are bullets, which all see and the server judges.
    private bool FireShared(Vector3 direction)
    {
        if (IsDecidedHere || GlobalEvents.Instance is not { } hub || projectileSettings.prefab?.Specimen.Get<Projectile>() is not { } bolt)
            return false;
        hub.Fire(gunBarrelTransform!.Position, direction, bolt.damage);
        return true;
    }

    public override void FireGun()
    {
        float spent = currentChargeTime;
        base.FireGun();
        World.Sound.Post(fullyCharged ? fullChargeFireSound : fireSound, Object);
        gunAnimator?.SetFloat(AnimatorHashes.ChargeAmount, spent / chargeLimit);
        Spend(spent);
    }

    protected virtual void Spend(float seconds)
    {
        chargeRemaining -= Math.Max(seconds, minimumCostPerShot);
        if (chargeRemaining >= projectileSettings.chargeUpDuration)
            chargeMax = Math.Min(chargeLimit, chargeRemaining);
        else
            CompleteFiring();
    }

    protected override void FallSilent()
    {
        gunAnimator?.SetFloat(AnimatorHashes.ChargeAmount, 0);
        gunAnimator?.SetBool(AnimatorHashes.TriggerDown, false);
    }

    public virtual void StopSoundAndHaptics()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0, 0, 0, hand);
        World.Sound.Post(gunData.chargeStopSound, Object);
    }
}
