namespace Vorax.Weapons;

/// <summary>A pickup that shoots for as long as its trigger is held, and is spent after so many seconds of that.</summary>
public abstract class BeamGun : PickupWeapon
{
    /// <summary>Seconds of fire in one pickup.</summary>
    public float fireDuration;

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

    public override void SetGunActivity(bool isActive)
    {
        base.SetGunActivity(isActive);
        isShooting = false;
        if (isActive)
            fireTimeRemaining = fireDuration;
    }

    protected void BeginShooting(string sound)
    {
        isShooting = true;
        World.Sound.Post(sound, Object);
    }

    protected void EndShooting()
    {
        if (isShooting)
            StopSoundAndHaptics();
        isShooting = false;
    }

    /// <summary>In each frame in which it shoots.</summary>
    protected abstract void Burn();

    protected virtual void StopSoundAndHaptics()
    {
        if (hapticsEnabled)
            controller.TriggerHapticPulse(0, 0, 0, hand);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!isShooting)
            return;
        fireTimeRemaining -= Clock.DeltaTime;
        if (fireTimeRemaining > 0)
            Burn();
        else
            CompleteFiring();
    }
}
