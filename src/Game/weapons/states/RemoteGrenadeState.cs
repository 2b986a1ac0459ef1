namespace Vorax.Weapons;

/// <summary>One pull throws, the next one sets off whatever is still under way.</summary>
/// <param name="grappleGun">The weapon.</param>
/// <param name="projectileSettings">What it throws.</param>
/// <param name="onDetonate">Called once when nothing of a volley is left, whoever set it off.</param>
public sealed class RemoteGrenadeState(GrappleGunBase grappleGun, ProjectileSettings projectileSettings, Action? onDetonate)
    : ProjectileState(grappleGun, projectileSettings)
{
    private const float DetonationPulse = 0.2f;
    private const float DetonationFrequency = 0.3f;

    private bool HasThrown => activeProjectiles is { Count: > 0 } || IsThrownElsewhere;

    // What a server has made for this hand says whose it is.
    private bool IsThrownElsewhere
    {
        get
        {
            if (grappleGun.IsDecidedHere)
                return false;
            foreach (var thing in grappleGun.World.Network!.Objects)
            {
                if (thing.Get<Grenade>() is { isAlive: true, killed: false, activityTarget: GrapplePlayer } and not Missile)
                    return true;
            }
            return false;
        }
    }

    public override void Execute()
    {
        if (!MayShoot)
            return;
        bool hadThrown = HasThrown;
        DropThoseGone();
        if (HasThrown || !hadThrown)
            base.Execute();
        if (!hadThrown || HasThrown)
            return;
        grappleGun.gunAnimator?.SetTrigger(AnimatorHashes.Detonate);
        onDetonate?.Invoke();
    }

    protected override void Fire()
    {
        if (HasThrown)
        {
            Detonate();
            grappleGun.controller.TriggerHapticPulse(DetonationPulse, DetonationFrequency, 1, grappleGun.hand);
            return;
        }
        base.Fire();
        if (HasFired)
            grappleGun.gunAnimator?.SetTrigger(AnimatorHashes.Shoot);
        else
            grappleGun.World.Sound.Post(grappleGun.cantFireSound, grappleGun.Object);
    }

    public override void Exit() => Detonate();

    private void Detonate()
    {
        if (IsThrownElsewhere)
            GlobalEvents.Instance?.UseGun(grappleGun, GunUse.SetOff);
        if (activeProjectiles is null)
            return;
        for (int i = 0; i < activeProjectiles.Count; i++)
            activeProjectiles[i].OrNone()?.Get<Grenade>()?.Detonate(earnPoints: true);
        activeProjectiles.Clear();
    }
}
