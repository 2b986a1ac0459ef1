namespace Vorax.Weapons;

/// <summary>Gathers for one ray that is there at once, however far away, and hurts nobody. It never runs dry, and rests while its hand swings.</summary>
public sealed class Railgun : ChargeUpGun
{
    /// <summary>Others have been told that it gathers.</summary>
    private bool isSeenGathering;

    /// <summary>Shows where it aims, the wider the more it has gathered.</summary>
    public RailgunLaser? railgunLaser;

    public Railgun() => fireSound = "Player_UI_Play_Railgun_Shot";

    /// <summary>0 to 1.</summary>
    public float chargeAmount => Math.Clamp(currentChargeTime / chargeLimit, 0, 1);

    public override bool usesTriggerWhileHanging => false;

    /// <summary>Whether its ray would strike a target now.</summary>
    public bool isOnTarget => chargeAmount > 0 && gunBarrelTransform is { Position: var barrel, Forward: var ahead }
        && MovingTarget.FindInRay(new Way(RailgunLaser.Now, RailgunLaser.Now, barrel, barrel + ahead * RailgunLaser.Reach), chargeAmount * RailgunLaser.Radius) is not null;

    protected override GrubbProjectileState CreateMode() => new RailgunProjectileState(this, projectileSettings);

    protected override void OnFrame()
    {
        base.OnFrame();
        railgunLaser?.strength = chargeAmount;
        if (!isCharging)
            EndGathering();
    }

    public override void StartCharge()
    {
        if (grappleGunState != GrappleGunStates.Idle)
            return;
        base.StartCharge();
        isSeenGathering = true;
        GlobalEvents.Instance?.UseGun(this, GunUse.Gather);
    }

    public override List<GameObject>? FireProjectiles()
    {
        float strength = chargeAmount;
        var fired = base.FireProjectiles();
        if (fired is null)
            return null;
        foreach (var ray in fired)
        {
            ray.Get<RailgunLaser>()?.FireLaser(RailgunLaser.Now, strength);
            GlobalEvents.Instance?.ForetellRay(ray.Position, ray.Forward, strength);
        }
        return fired;
    }

    protected override void Spend(float seconds) { }

    public override void StopSoundAndHaptics()
    {
        base.StopSoundAndHaptics();
        EndGathering();
    }

    // However it came to its end: by a shot, a menu or a rope.
    private void EndGathering()
    {
        if (isSeenGathering)
            GlobalEvents.Instance?.UseGun(this, GunUse.LetGo);
        isSeenGathering = false;
    }
}
