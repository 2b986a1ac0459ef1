namespace Vorax.Weapons;

/// <summary>A beam: one shot that stays before the barrel for as long as the trigger is held.</summary>
/// <param name="grappleGun">The weapon.</param>
/// <param name="projectileSettings">What it holds there.</param>
/// <param name="triggerDown">Called once the beam stands.</param>
/// <param name="triggerUp">Called once it is gone.</param>
public abstract class HeldProjectileState(
    GrappleGunBase grappleGun, ProjectileSettings projectileSettings, Action triggerDown, Action triggerUp)
    : ProjectileState(grappleGun, projectileSettings)
{
    protected virtual bool MayHold => MayShoot && grappleGun.controller.indexTriggerPressed;

    /// <summary>Of the gun, as the beam begins: 0 to 1.</summary>
    protected virtual float charge => 1;

    private bool IsHolding => activeProjectiles is { Count: > 0 };

    public override void Execute()
    {
        if (!MayHold)
        {
            PutOut();
            return;
        }
        if (!IsHolding)
        {
            // A shot that the gun refuses costs nothing and makes no sound.
            Fire();
            if (IsHolding)
            {
                triggerDown();
                GlobalEvents.Instance?.UseGun(grappleGun, GunUse.Hold, charge);
            }
            return;
        }
        var barrel = grappleGun.gunBarrelTransform!;
        foreach (var held in activeProjectiles!)
            held.SetPose(barrel.Position, barrel.Rotation);
        Hold();
    }

    public override void Exit()
    {
        base.Exit();
        PutOut();
    }

    /// <summary>Each frame in which the beam stands.</summary>
    protected abstract void Hold();

    protected void PutOut()
    {
        if (!IsHolding)
            return;
        foreach (var held in activeProjectiles!)
            SimplePool.Despawn(held);
        activeProjectiles.Clear();
        GlobalEvents.Instance?.UseGun(grappleGun, GunUse.LetGo);
        triggerUp();
    }
}
