namespace Vorax.Weapons;

/// <summary>
/// Burns through everything in a line. The beam is at its strongest when it begins and gone after a breath; at rest the gun
/// gathers its strength again.
/// </summary>
public sealed class LaserGun : BeamGun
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

    /// <summary>Seconds from no charge to the full one, and back while it burns.</summary>
    public float chargeUpDuration = SecondsToCharge;
    public float chargeDownDuration = SecondsOfBeam;
    public string fireSound = "Player_UI_Play_Dot_Laser_Activate";
    public string fireEndSound = "Player_UI_Play_Dot_Laser_End";
    public string chargeFullSound = "Player_UI_Play_Dot_Laser_Charge";

    private float knockTime;

    public LaserGun() => fireDuration = 10;

    /// <summary>Strength of the beam, 0 to 1.</summary>
    public float storedCharge { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        if (!isActive)
            return;
        storedCharge = 1;
        knockTime = 0;
        gunModeStateMachine.ChangeState(new LaserState(this, projectileSettings, LaserState_TriggerDown, EndShooting));
    }

    private void LaserState_TriggerDown()
    {
        fireTimeRemaining -= CostOfBeam;
        BeginShooting(fireSound);
    }

    protected override void StopSoundAndHaptics()
    {
        base.StopSoundAndHaptics();
        World.Sound.Post(fireEndSound, Object);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        gunAnimator?.SetFloat(AnimatorHashes.ChargeAmount, storedCharge);
        if (!isShooting && isGunActive && storedCharge < 1)
            Gather();
    }

    protected override void Burn()
    {
        float share = Clock.DeltaTime / chargeDownDuration;
        storedCharge -= share;
        knockTime -= share;
        if (knockTime <= 0 && hapticsEnabled)
        {
            controller.TriggerHapticPulse(KnockDuration, KnockFrequency, 1, hand);
            knockTime = SlowestKnock - QuickerWithCharge * storedCharge;
        }
    }

    private void Gather()
    {
        storedCharge += Clock.DeltaTime / chargeUpDuration;
        if (storedCharge >= 1)
            World.Sound.Post(chargeFullSound, Object);
    }
}
