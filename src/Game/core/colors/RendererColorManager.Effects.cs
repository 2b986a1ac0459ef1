namespace Vorax;

// Flashes and pulses ask for their colours frame by frame like everybody else; flashes weigh more than states.
public sealed partial class RendererColorManager
{
    private const float StatePriority = 1;
    private const float FlashPriority = 3;
    private const float EndDelay = 0.1f;

    private readonly TimedColor damageFlash = new();
    private readonly TimedColor shieldAddFlash = new();
    private readonly TimedColor shieldDamageFlash = new();
    private readonly TimedColor shieldDestroyFlash = new();
    private readonly TimedColor zombiePulse = new();
    private readonly EndingPulse vulnerablePulse = new(EndDelay);
    private readonly EndingPulse zipPulse = new(EndDelay);
    private bool isElectric;

    public event Action<bool>? OnVulnerableStateChanged;

    public bool isVulnerable => vulnerablePulse.IsPulsing;

    /// <summary>Whether a flash or a pulse runs, or is about to give back the neutral colours.</summary>
    public bool isPlaying { get; private set; }

    /// <summary>Takes the place of an electricity flash that still runs.</summary>
    public void FlashDamage() => Flash(electric: false);

    public void FlashElectricity() => Flash(electric: true);

    private void Flash(bool electric)
    {
        isElectric = electric;
        Run(damageFlash);
    }

    private void Run(TimedColor effect)
    {
        effect.Start();
        isPlaying = true;
    }

    public void ShieldAddFlash() => Run(shieldAddFlash);

    public void ShieldDamageFlash() => Run(shieldDamageFlash);

    public void ShieldDestroyFlash() => Run(shieldDestroyFlash);

    public void SetVulnerableState(bool isVulnerable)
    {
        isPlaying = true;
        if (!isVulnerable)
        {
            vulnerablePulse.End();
            return;
        }
        vulnerablePulse.Start();
        OnVulnerableStateChanged?.Invoke(true);
    }

    public void SetHookZipInRangeState(bool isZipInRange)
    {
        isPlaying = true;
        if (isZipInRange)
            zipPulse.Start();
        else
            zipPulse.End();
    }

    public void SetZombieLivingColors()
    {
        zombiePulse.Stop();
        SetTintColor(Data.zombieActiveTintColor, StatePriority);
        SetEmissionColor(Data.zombieActiveEmissionColor, StatePriority);
    }

    public void SetZombieDeadColors(bool active)
    {
        if (!active)
        {
            SetZombieLivingColors();
            return;
        }
        Run(zombiePulse);
        SetTintColor(Data.zombieInactiveTintColor, StatePriority);
    }

    private void EndEffects()
    {
        damageFlash.Stop();
        shieldAddFlash.Stop();
        shieldDamageFlash.Stop();
        shieldDestroyFlash.Stop();
        zombiePulse.Stop();
        vulnerablePulse.Forget();
        zipPulse.Forget();
    }

    private void RunEffects()
    {
        float seconds = Clock.DeltaTime;
        RunFlashes(seconds);
        RunVulnerablePulse(seconds);
        RunZipPulse(seconds);
        if (zombiePulse.Pulse(seconds, Data.zombieInactiveStateCycleDuration, out float at))
            SetEmissionColor(Data.zombieInactiveEmissionGradient.Evaluate(at), StatePriority);
        isPlaying = damageFlash.IsRunning || shieldAddFlash.IsRunning || shieldDamageFlash.IsRunning || shieldDestroyFlash.IsRunning
            || zombiePulse.IsRunning || vulnerablePulse.IsRunning || zipPulse.IsRunning;
    }

    private void RunFlashes(float seconds)
    {
        float duration = isElectric ? Data.electricityFlashDuration : Data.damageFlashDuration;
        if (damageFlash.Flash(seconds, duration, out float at))
        {
            SetOverlayColor((isElectric ? Data.electricityFlashOverlayGradient : Data.damageFlashOverlayGradient).Evaluate(at), FlashPriority);
            SetOutlineColor((isElectric ? Data.electricityFlashOutlineGradient : Data.damageFlashOutlineGradient).Evaluate(at), FlashPriority);
        }
        if (shieldAddFlash.Flash(seconds, Data.shieldAddFlashDuration, out at))
        {
            SetOverlayColor(Data.shieldAddFlashOverlayGradient.Evaluate(at), FlashPriority);
            SetOutlineColor(Data.shieldAddFlashOutlineGradient.Evaluate(at), FlashPriority);
        }
        if (shieldDamageFlash.Flash(seconds, Data.shieldDamageFlashDuration, out at))
            SetOverlayColor(Data.shieldDamageFlashOverlayGradient.Evaluate(at), FlashPriority);
        if (shieldDestroyFlash.Flash(seconds, Data.shieldDestroyFlashDuration, out at))
        {
            SetOverlayColor(Data.shieldDestroyFlashOverlayGradient.Evaluate(at), FlashPriority);
            if (!shieldDestroyFlash.IsRunning)
                SetOutlineColor(Data.blackColor, StatePriority);
        }
    }

    private void RunVulnerablePulse(float seconds)
    {
        switch (vulnerablePulse.Advance(seconds, Data.vulnerableStateCycleDuration, out float at))
        {
            case EndingPulse.Phase.Pulsing:
                SetOverlayColor(Data.vulnerableStateOverlayGradient.Evaluate(at), StatePriority);
                SetOutlineColor(Data.vulnerableStateOutlineGradient.Evaluate(at), StatePriority);
                break;
            case EndingPulse.Phase.Over:
                SetOverlayColor(Data.transparentColor, StatePriority);
                SetOutlineColor(Data.blackColor, StatePriority);
                OnVulnerableStateChanged?.Invoke(false);
                break;
        }
    }

    private void RunZipPulse(float seconds)
    {
        switch (zipPulse.Advance(seconds, Data.hookZipInRangeCycleDuration, out float at))
        {
            case EndingPulse.Phase.Pulsing:
                SetOutlineColor(Data.hookZipInRangeOutlineGradient.Evaluate(at), StatePriority);
                break;
            case EndingPulse.Phase.Over:
                SetOutlineColor(Data.blackColor, StatePriority);
                break;
        }
    }
}
