namespace Vorax.Weapons;

/// <summary>
/// Drives an enemy's gun, of either game: it charges and fires for a while, cools down, and begins again until it is told to
/// stop.
/// </summary>
public abstract class BurstController<TGun> : Component where TGun : class, IChargedGun
{
    public float fireDuration = 0.5f;

    /// <summary>Least and most seconds between two bursts.</summary>
    public Vector2 fireCooldownRange = new(1, 2);

    /// <summary>How far ahead of a moving target the enemy aims, in seconds.</summary>
    public float predictedPositionLeadTime;

    /// <summary>Off: after the next pause it waits until this is on again.</summary>
    public bool repeatFire = true;

    /// <summary>Shown while the gun charges.</summary>
    public GameObject? chargeEffect;

    private Phase phase;
    private float phaseLeft;
    private bool firingEnabled = true;

    private enum Phase
    {
        None,
        Firing,
        CoolingDown,
    }

    public bool isFiring => phase != Phase.None;

    /// <summary>Shortens the cool-down.</summary>
    public float attackSpeedMultiplier { get; set; } = 1;

    public TGun? gun { get; private set; }

    public abstract bool gunCharged { get; }

    protected override void OnCreate()
    {
        gun = Object.GetInChildren<TGun>();
        chargeEffect?.SetActive(false);
    }

    protected abstract void Fire();

    public void Init() => firingEnabled = true;

    /// <summary>No more shots in this life, and no charge that the next one would find.</summary>
    public void Stop()
    {
        firingEnabled = false;
        EndFiring();
        Discharge();
    }

    public void BeginFiring()
    {
        if (isFiring || !firingEnabled || gun is null)
            return;
        BeginBurst();
    }

    public virtual void EndFiring() => phase = Phase.None;

    protected override void OnFrame()
    {
        switch (phase)
        {
            case Phase.Firing:
                phaseLeft -= Clock.DeltaTime;
                if (phaseLeft > 0)
                    ChargeOrFire();
                else
                    CoolDown();
                break;
            case Phase.CoolingDown:
                phaseLeft -= Clock.DeltaTime * attackSpeedMultiplier;
                if (phaseLeft <= 0 && repeatFire)
                    BeginBurst();
                break;
        }
    }

    private void BeginBurst()
    {
        phase = Phase.Firing;
        phaseLeft = fireDuration;
        ChargeOrFire();
    }

    private void ChargeOrFire()
    {
        if (!gunCharged && !gun!.isCharging)
        {
            gun.StartCharge();
            chargeEffect?.SetActive(true);
        }
        if (gunCharged && firingEnabled)
            Fire();
    }

    private void CoolDown()
    {
        Discharge();
        phase = Phase.CoolingDown;
        phaseLeft = World.Random.Range(fireCooldownRange.X, fireCooldownRange.Y);
    }

    private void Discharge()
    {
        gun?.ReleaseCharge();
        chargeEffect?.SetActive(false);
    }
}
