namespace Vorax.Player;

// Drawing another weapon. A rope that holds is carried over to it.
public sealed partial class PlayerHand
{
    private readonly IPlayerHandObject?[] handObjects = new IPlayerHandObject?[Enum.GetValues<HandObjects>().Length];
    private int switches;

    public Pistol? pistol => handObjects[(int)HandObjects.Pistol] as Pistol;

    // Every weapon's class is named after its place in the hand.
    private void TakeStock()
    {
        var found = new List<IPlayerHandObject>();
        foreach (var child in Object.Children)
            child.GetAllInChildren(found);
        foreach (var held in found)
        {
            if (Enum.TryParse(held.GetType().Name, out HandObjects place))
                handObjects[(int)place] ??= held;
        }
    }

    public void ResetToDefaultHandObject(bool silent) => StartRoutine(SetActiveHandObject(defaultHandObject, silent));

    /// <summary>Start it as a routine. A newer switch ends an older one that still shows its effect.</summary>
    public IEnumerator<Wait> SetActiveHandObject(HandObjects handObject, bool silent)
    {
        int me = ++switches;
        var rope = PutAway();
        var oldGun = activeGrappleGun;
        activeHandObject = handObjects[(int)handObject];
        activeHandObjectIndex = handObject;
        OnSetActiveHandObject?.Invoke(handObject.ToString());
        if (activeGrappleGun is { } gun)
            Draw(gun, oldGun, rope, silent);
        if (!silent && visible && handObject != HandObjects.EmptyHand && weaponSwitchVFX is { } effect)
        {
            effect.Object.SetActive(true);
            effect.SetActiveHandObject(handObject);
            while (effect.animationInProgress && me == switches)
                yield return Wait.EndOfFrame;
            if (me != switches)
                yield break;
            effect.Object.SetActive(false);
        }
        activeHandObject?.SetVisibility(visible);
        activeGrappleGun?.SetGunActivity(true);
    }

    /// <returns>The rope of the old weapon.</returns>
    private HeldRope? PutAway()
    {
        HeldRope? rope = null;
        if (activeGrappleGun is { } gun)
        {
            if (gun.isAimingZip)
                gun.StopAimingZip();
            rope = gun.GiveRope();
            gun.OnFiringComplete -= GrappleGun_OnFiringComplete;
            gun.isActive = false;
            gun.SetGunActivity(false);
        }
        activeHandObject?.SetVisibility(false);
        weaponSwitchVFX?.Object.SetActive(false);
        return rope;
    }

    private void Draw(GrappleGunBase gun, GrappleGunBase? oldGun, HeldRope? rope, bool silent)
    {
        gun.isActive = active;
        if (oldGun is not null)
            gun.TakeSlowmoFrom(oldGun);
        gun.OnFiringComplete += GrappleGun_OnFiringComplete;
        if (rope is { } held)
            gun.TakeRope(held);
        if (!silent)
            World.Sound.Post(weaponPickupSound, gun.Object);
    }
}
