namespace Vorax.Weapons;

/// <summary>
/// A gun mode: turns the trigger of a hand into shots of its weapon. A record without charge time gives one shot for each
/// press, one with charge time a shot on release.
/// </summary>
public abstract class BaseGunState(GrappleGunBase grappleGun, ShotSettings baseShotSettings) : IState
{
    /// <summary>Frequency of the vibration that grows with the charge.</summary>
    protected const float ChargeVibration = 0.05f;

    protected readonly GrappleGunBase grappleGun = grappleGun;
    protected readonly ShotSettings baseShotSettings = baseShotSettings;

    /// <summary>As the last frame ended, a hook kept the trigger from the gun.</summary>
    private bool wasTriggerHidden;

    /// <summary>A gun that no player holds may always shoot.</summary>
    protected bool MayShoot => grappleGun.ownerAsPlayer?.shootingEnabled ?? true;

    /// <summary>Whether shooting is not allowed now. A charge is lost then, as it is when nobody has seen the trigger come up.</summary>
    protected bool IsHeldBack()
    {
        bool isLetGo = IsLetGoUnseen();
        if (grappleGun.isCharging && (isLetGo || !MayShoot))
        {
            Vibrate(0, 0);
            grappleGun.ReleaseCharge();
        }
        return !MayShoot;
    }

    // A gun that gathers on a rope does not see its trigger as the hook flies out, and in the first frame afterwards not yet.
    private bool IsLetGoUnseen()
    {
        var controller = grappleGun.controller;
        bool isHidden = grappleGun.usesTriggerWhileHanging && (grappleGun.hookPosition is not null || controller.gripPressed);
        bool isSeen = !isHidden && !wasTriggerHidden;
        wasTriggerHidden = isHidden;
        return isSeen && !controller.indexTriggerPressed && !controller.indexTriggerUp;
    }

    public virtual void Enter() { }

    public virtual void Execute()
    {
        if (IsHeldBack())
            return;
        if (baseShotSettings.chargeUpDuration <= 0)
        {
            if (grappleGun.controller.indexTriggerDown)
                Fire();
        }
        else
        {
            ChargeAndRelease();
        }
    }

    public virtual void Exit() => Vibrate(0, 0);

    protected abstract void Fire();

    private void ChargeAndRelease()
    {
        var controller = grappleGun.controller;
        if (controller.indexTriggerDown)
            grappleGun.StartCharge();
        if (controller.indexTriggerPressed)
            Vibrate(ChargeVibration, grappleGun.currentChargeTime / baseShotSettings.chargeUpDuration);
        if (controller.indexTriggerUp)
        {
            Vibrate(0, 0);
            Fire();
        }
    }

    protected void Vibrate(float frequency, float amplitude) =>
        grappleGun.controller.TriggerHapticPulse(frequency, amplitude, grappleGun.hand);
}
