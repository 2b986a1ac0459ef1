using Vorax.Weapons.States;

namespace Vorax.Weapons;

/// <summary>Lightning that runs from one enemy to the next for as long as the trigger is held.</summary>
public sealed class LightningGun : PickupWeapon
{
    private const float VibrationFrequency = 0.3f;
    private const float VibrationAmplitude = 0.9f;
    private const int SeededSlots = 2;

    private static readonly ValueName Seed = "_Seed";

    /// <summary>Seconds of lightning in one pickup.</summary>
    public float fireDuration = 5;
    public string fireSound = "Player_UI_Play_Electric_Gun";
    public string fireAndDamageSound = "Player_UI_Play_Electric_Gun_Damage";
    public string fireStopSound = "Player_UI_Stop_Electric_Gun";
    public string fireAndDamageStopSound = "Player_UI_Stop_Electric_Gun_Damage";

    /// <summary>Small arcs on the gun itself.</summary>
    public readonly List<MeshRenderer> electricityArcs = [];

    public bool isShooting
    {
        get;
        private set
        {
            field = value;
            gunAnimator?.SetBool(AnimatorHashes.IsShooting, value);
        }
    }

    public float fireTimeRemaining { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        var values = new ValueBlock();
        foreach (var arc in electricityArcs)
        {
            values.Set(Seed, arc.Object.Id);
            for (int slot = 0; slot < SeededSlots; slot++)
                arc.Push(values, slot);
        }
    }

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        isShooting = false;
        if (!isActive)
            return;
        fireTimeRemaining = fireDuration;
        gunModeStateMachine.ChangeState(
            new LightningState(this, projectileSettings, LightningState_TriggerDown, LightningState_TriggerUp));
    }

    private void LightningState_TriggerDown()
    {
        isShooting = true;
        World.Sound.Post(fireSound, Object);
    }

    private void LightningState_TriggerUp()
    {
        if (isShooting)
            StopSoundAndHaptics();
        isShooting = false;
    }

    private void StopSoundAndHaptics()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0, 0, 0, hand);
        World.Sound.Post(fireAndDamageStopSound, Object);
        World.Sound.Post(fireStopSound, Object);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isShooting)
            return;
        fireTimeRemaining -= Clock.DeltaTime;
        if (fireTimeRemaining <= 0)
            CompleteFiring();
        else if (hapticsEnabled)
            controller.TriggerHapticPulse(fireTimeRemaining, VibrationFrequency, VibrationAmplitude, hand);
    }
}
