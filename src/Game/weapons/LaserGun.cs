using Vorax.Weapons.States;

namespace Vorax.Weapons;

/// <summary>
/// Burns through everything in a line. The beam is at its strongest when it begins and gone after a breath; at rest the gun
/// gathers its strength again.
/// </summary>
public sealed class LaserGun : PickupWeapon
{
    /// <summary>From the full charge to none.</summary>
    public const float SecondsOfBeam = 1;

    /// <summary>And back.</summary>
    public const float SecondsToCharge = 3;

    /// <summary>Seconds of the beam's time that each new beam costs.</summary>
    private const float CostOfBeam = 0.3f;

    private const float KnockDuration = 0.05f;
    private const float KnockFrequency = 0.7f;

    /// <summary>Share of the charge's way down between two knocks, without charge, and how much less it is at full charge.</summary>
    private const float SlowestKnock = 0.4f;
    private const float QuickerWithCharge = 0.35f;

    /// <summary>Seconds of beam in one pickup.</summary>
    public float fireDuration = 10;

    /// <summary>Seconds from no charge to the full one, and back while it burns.</summary>
    public float chargeUpDuration = SecondsToCharge;
    public float chargeDownDuration = SecondsOfBeam;
    public string fireSound = "Player_UI_Play_Dot_Laser_Activate";
    public string fireEndSound = "Player_UI_Play_Dot_Laser_End";
    public string chargeFullSound = "Player_UI_Play_Dot_Laser_Charge";

    private float knockTime;

    public bool isShooting
    {
        get;
        private set
        {
            field = value;
            gunAnimator?.SetBool(AnimatorHashes.IsShooting, value);
        }
    }

    public float fireTimeRemaining { get; set => field = Math.Clamp(value, 0, fireDuration); }

    /// <summary>Strength of the beam, 0 to 1.</summary>
    public float storedCharge { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        isShooting = false;
        if (!isActive)
            return;
        fireTimeRemaining = fireDuration;
        storedCharge = 1;
        knockTime = 0;
        gunModeStateMachine.ChangeState(new LaserState(this, projectileSettings, LaserState_TriggerDown, LaserState_TriggerUp));
    }

    private void LaserState_TriggerDown()
    {
        fireTimeRemaining -= CostOfBeam;
        isShooting = true;
        World.Sound.Post(fireSound, Object);
    }

    private void LaserState_TriggerUp()
    {
        if (isShooting)
            StopSoundAndHaptics();
        isShooting = false;
    }

    private void StopSoundAndHaptics()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0, 0, 0, hand);
        World.Sound.Post(fireEndSound, Object);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        gunAnimator?.SetFloat(AnimatorHashes.ChargeAmount, storedCharge);
        if (isShooting)
            Burn();
        else if (isGunActive && storedCharge < 1)
            Gather();
    }

    private void Burn()
    {
        float share = Clock.DeltaTime / chargeDownDuration;
        fireTimeRemaining -= Clock.DeltaTime;
        storedCharge -= share;
        knockTime -= share;
        if (knockTime <= 0 && hapticsEnabled)
        {
            controller.TriggerHapticPulse(KnockDuration, KnockFrequency, 1, hand);
            knockTime = SlowestKnock - QuickerWithCharge * storedCharge;
        }
        if (fireTimeRemaining <= 0)
            CompleteFiring();
    }

    private void Gather()
    {
        storedCharge += Clock.DeltaTime / chargeUpDuration;
        if (storedCharge >= 1)
            World.Sound.Post(chargeFullSound, Object);
    }
}
