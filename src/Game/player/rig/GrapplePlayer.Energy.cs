namespace Vorax.Player;

// Energy buys slow motion, zips buy rushes and blinks. Both come back by themselves, energy the faster the player is.
public sealed partial class GrapplePlayer
{
    /// <summary>How well energy recharges at a speed, 0 to 1.</summary>
    public Curve velocityEnergyCurve = SlowmoEnergy.rechargeBySpeed;
    public bool requireActiveGrappleForEnergyRecharge = true;

    private readonly SlowmoEnergy slowmoEnergy = new();
    private readonly ZipRecharge zipRecharge = new();
    private float energy;
    private int zipCount;

    public event Action<float, float>? OnSlowmoTimeChanged;

    public event Action<int, int>? OnZipsChanged;

    public event Action? OnSlowmoStarted;

    public event Action? OnSlowmoEnded;

    public bool slowmoActive => stateMachine.currentState is SlowmoPlayerState;

    /// <summary>Seconds of slow motion that are left. With unlimited slow motion it never gets less.</summary>
    public float remainingSlowmoTime
    {
        get => energy;
        set
        {
            if (value < energy && LevelSettings.mods.infiniteSlowmo)
                return;
            energy = Math.Clamp(value, 0, SlowmoEnergy.Most);
            slowmoEnergy.Note(energy);
            OnSlowmoTimeChanged?.Invoke(energy, SlowmoEnergy.Most);
        }
    }

    public int zips
    {
        get => zipCount;
        set
        {
            if (value < zipCount && LevelSettings.mods.infiniteSlowmo)
                return;
            zipCount = Math.Clamp(value, 0, ZipRecharge.Most);
            OnZipsChanged?.Invoke(zipCount, ZipRecharge.Most);
        }
    }

    /// <summary>In what this place differs for a player's body and hands.</summary>
    public static RigRules rules => IMatch.Now is { isMultiplayer: true } ? RigRules.Shared : RigRules.AtHome;

    /// <summary>False where everybody shares one clock.</summary>
    public bool canModifyTime => rules.modifiesTime;

    public void ResetZips()
    {
        zips = ZipRecharge.Most;
        zipRecharge.Reset();
    }

    private void ResetEnergy()
    {
        remainingSlowmoTime = SlowmoEnergy.Most;
        ResetZips();
    }

    /// <returns>Whether there was any energy to use.</returns>
    public bool UseSlowmoTime(float slowmoTime)
    {
        float before = energy;
        remainingSlowmoTime -= slowmoTime;
        return energy < before;
    }

    /// <summary>A gift for a stunt; it never takes energy away.</summary>
    public void AddSlowmoTimeNormalized(float fraction) =>
        remainingSlowmoTime = Math.Max(energy, energy + Math.Clamp(fraction, 0, 1) * SlowmoEnergy.Most);

    private void RechargeEnergy()
    {
        if ((requireActiveGrappleForEnergyRecharge && !isHooked) || slowmoActive || energy >= SlowmoEnergy.Most)
            return;
        remainingSlowmoTime += SlowmoEnergy.Recharge(velocityEnergyCurve, rigidbody!.Velocity.Length(), Clock.DeltaTime);
        TellIfFull();
    }

    /// <summary>All of it at once.</summary>
    public void RefillEnergy()
    {
        ResetEnergy();
        TellIfFull();
    }

    // Where everybody shares one clock it buys no slow motion.
    private void TellIfFull()
    {
        if (energy >= SlowmoEnergy.Most && slowmoEnergy.TakeFullNews() && canModifyTime)
            AudioManager.Instance?.Play(
                AudioManager.Announcement.SlomoFullyCharged, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
    }

    private void RechargeZips()
    {
        if (zipCount >= ZipRecharge.Most || !zipRecharge.Advance(Clock.DeltaTime))
            return;
        zips++;
        if (zipCount == ZipRecharge.Most)
            AudioManager.Instance?.Play(
                AudioManager.Announcement.ZipFullyCharged, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
    }

    /// <summary>Ending it also ends a glide to a stop.</summary>
    public void SetSlowmoActive(bool active, bool force, bool silent)
    {
        if (!slowmoEnabled)
            return;
        if (!active)
            ResetPlayerState();
        else if (!slowmoActive)
            StartSlowmo(false);
    }

    public void StartSlowmo(bool silent)
    {
        if (energy > SlowmoEnergy.LeastToStart && !TimeManager.isPaused && canModifyTime)
            stateMachine.ChangeState(new SlowmoPlayerState(this));
    }

    public void EndSlowmo(bool immediately, bool silent) => ResetPlayerState();

    public void ResetPlayerState() => stateMachine.ChangeState(new DefaultPlayerState(this));

    internal void TellSlowmoStarted() => OnSlowmoStarted?.Invoke();

    internal void TellSlowmoEnded() => OnSlowmoEnded?.Invoke();
}
