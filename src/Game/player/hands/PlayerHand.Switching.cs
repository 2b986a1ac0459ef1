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
        var ropeEnd = PutAway();
        var oldGun = activeGrappleGun;
        activeHandObject = handObjects[(int)handObject];
        activeHandObjectIndex = handObject;
        OnSetActiveHandObject?.Invoke(handObject.ToString());
        if (activeGrappleGun is { } gun)
            Draw(gun, oldGun, ropeEnd, silent);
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

    /// <returns>Where the rope of the old weapon ended, what its hook had bitten, and how far the hand was drawn away from there.</returns>
    private (Vector3 place, GameObject? bitten, Vector3 drawnBack)? PutAway()
    {
        (Vector3, GameObject?, Vector3)? ropeEnd = null;
        if (activeGrappleGun is { } gun)
        {
            if (gun.isAimingZip)
                gun.StopAimingZip();
            if (gun.hook is { zipping: false } hook)
            {
                hook.Follow();
                ropeEnd = (hook.Position, hook.bitten, gun.drawnBack);
                gun.ReleaseGrapple(true);
            }
            gun.OnFiringComplete -= GrappleGun_OnFiringComplete;
            gun.isActive = false;
            gun.SetGunActivity(false);
        }
        activeHandObject?.SetVisibility(false);
        weaponSwitchVFX?.Object.SetActive(false);
        return ropeEnd;
    }

    private void Draw(GrappleGunBase gun, GrappleGunBase? oldGun, (Vector3 place, GameObject? bitten, Vector3 drawnBack)? ropeEnd, bool silent)
    {
        gun.isActive = active;
        if (oldGun is not null)
            gun.TakeSlowmoFrom(oldGun);
        gun.OnFiringComplete += GrappleGun_OnFiringComplete;
        if (ropeEnd is { } end)
            gun.TakeRope(end.place, end.bitten, end.drawnBack);
        if (!silent)
            World.Sound.Post(weaponPickupSound, gun.Object);
    }
}
