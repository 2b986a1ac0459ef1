namespace Vorax.Weapons;

/// <summary>Lightning that runs from one enemy to the next for as long as the trigger is held.</summary>
public sealed class LightningGun : BeamGun
{
    private const float VibrationFrequency = 0.3f;
    private const float VibrationAmplitude = 0.9f;
    private const int SeededSlots = 2;

    private static readonly ValueName Seed = "_Seed";

    public string fireSound = "Player_UI_Play_Electric_Gun";
    public string fireAndDamageSound = "Player_UI_Play_Electric_Gun_Damage";
    public string fireStopSound = "Player_UI_Stop_Electric_Gun";
    public string fireAndDamageStopSound = "Player_UI_Stop_Electric_Gun_Damage";

    /// <summary>Small arcs on the gun itself.</summary>
    public readonly List<MeshRenderer> electricityArcs = [];

    public LightningGun() => fireDuration = 5;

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
        if (isActive)
            gunModeStateMachine.ChangeState(new LightningState(this, projectileSettings, () => BeginShooting(fireSound), EndShooting));
    }

    protected override void StopSoundAndHaptics()
    {
        base.StopSoundAndHaptics();
        World.Sound.Post(fireAndDamageStopSound, Object);
        World.Sound.Post(fireStopSound, Object);
    }

    protected override void Burn()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(fireTimeRemaining, VibrationFrequency, VibrationAmplitude, hand);
    }
}
