using Vorax.Engine;

namespace Vorax.Campaign;

// Energy buys slow motion, zips buy rushes and blinks. Both come back by themselves, energy the faster the player is.
public sealed partial class GrapplePlayer
{
    private const float slowmoTimeMax = 3;
    private const float slowmoRechargeRate = 0.4f;
    private const float zipSlowmoCost = 0.75f;
    private const int zipsMax = 3;
    private const float zipRechargeRate = 7;

    /// <summary>How well energy recharges at a speed, 0 to 1.</summary>
    public Curve velocityEnergyCurve = Curve.Linear(0, 0, 100, 1);
    public bool requireActiveGrappleForEnergyRecharge = true;

    private float energy;
    private int zipCount;
    private float zipRechargeAmount;
    private bool triggerEnergyRechargeAnnouncement;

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
            energy = Math.Clamp(value, 0, slowmoTimeMax);
            triggerEnergyRechargeAnnouncement |= energy <= zipSlowmoCost;
            OnSlowmoTimeChanged?.Invoke(energy, slowmoTimeMax);
        }
    }

    public int zips
    {
        get => zipCount;
        set
        {
            if (value < zipCount && LevelSettings.mods.infiniteSlowmo)
                return;
            zipCount = Math.Clamp(value, 0, zipsMax);
            OnZipsChanged?.Invoke(zipCount, zipsMax);
        }
    }

    /// <summary>False in online-style matches, where everybody shares one clock.</summary>
    public bool canModifyTime =>
        GameManager.Instance is not { } match || !GameManagerUtility.IsMultiplayer(match.gameMode);

    public void ResetZips()
    {
        zips = zipsMax;
        zipRechargeAmount = 0;
    }

    private void ResetEnergy()
    {
        remainingSlowmoTime = slowmoTimeMax;
        ResetZips();
    }

    /// <summary>A gift for a stunt; it never takes energy away.</summary>
    public void AddSlowmoTimeNormalized(float fraction) =>
        remainingSlowmoTime = Math.Max(energy, energy + Math.Clamp(fraction, 0, 1) * slowmoTimeMax);

    private void RechargeEnergy()
    {
        if ((requireActiveGrappleForEnergyRecharge && !isHooked) || slowmoActive || energy >= slowmoTimeMax)
            return;
        float share = Math.Clamp(velocityEnergyCurve.Evaluate(rigidbody!.Velocity.Length()), 0, 1);
        remainingSlowmoTime += share * slowmoRechargeRate * Clock.DeltaTime;
        if (energy < slowmoTimeMax || !triggerEnergyRechargeAnnouncement)
            return;
        triggerEnergyRechargeAnnouncement = false;
        AudioManager.Instance?.Play(
            AudioManager.Announcement.SlomoFullyCharged, AudioManager.Priority.Immediate, AudioManager.Condition.GameStateIsValid);
    }

    private void RechargeZips()
    {
        if (zipCount >= zipsMax)
            return;
        zipRechargeAmount += Clock.DeltaTime;
        if (zipRechargeAmount < zipRechargeRate)
            return;
        zipRechargeAmount = 0;
        zips++;
        if (zipCount == zipsMax)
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
        if (energy > zipSlowmoCost && !TimeManager.isPaused && canModifyTime)
            stateMachine.ChangeState(new SlowmoPlayerState(this));
    }

    public void EndSlowmo(bool immediately, bool silent) => ResetPlayerState();

    public void ResetPlayerState() => stateMachine.ChangeState(new DefaultPlayerState(this));

    internal void TellSlowmoStarted() => OnSlowmoStarted?.Invoke();

    internal void TellSlowmoEnded() => OnSlowmoEnded?.Invoke();
}
