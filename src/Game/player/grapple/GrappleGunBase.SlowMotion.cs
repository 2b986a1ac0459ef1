namespace Vorax.Player;

// Slow motion lasts while its button is held and energy is left.
public abstract partial class GrappleGunBase
{
    /// <summary>This gun holds slow motion on.</summary>
    public bool slowmoActive { get; private set; }

    /// <summary>The hand draws this gun instead of another: slow motion that its button holds goes on until that is let go.</summary>
    public void TakeSlowmoFrom(GrappleGunBase other)
    {
        bool holds = other.slowmoActive;
        other.slowmoActive = false;
        slowmoActive = holds;
    }

    private bool IsSlowmoHand => GetHand() == GrappleGunHand.Left;

    private bool IsAbilityButtonHeld => controller.buttonOnePressed || controller.buttonTwoPressed;

    private bool IsAbilityButtonDown => controller.buttonOneDown || controller.buttonTwoDown;

    private void UpdateSlowmoState()
    {
        if (ownerAsPlayer is not { } rig)
            return;
        if (rig.slowmoEnabled && !slowmoActive && IsSlowmoHand && IsAbilityButtonDown)
        {
            if (rig.remainingSlowmoTime >= SlowmoEnergy.LeastToStart)
            {
                SetSlowmoActive(true);
                return;
            }
            World.Sound.Post(NoEnergySound, Object);
        }
        if (slowmoActive && (!IsSlowmoHand || !IsAbilityButtonHeld || rig.remainingSlowmoTime <= 0))
            SetSlowmoActive(false);
    }

    private void SetSlowmoActive(bool active)
    {
        if (slowmoActive == active)
            return;
        slowmoActive = active;
        EntityManager.Instance?.player.OrNone()?.SetSlowmoActive(active, force: false, silent: false);
    }
}
