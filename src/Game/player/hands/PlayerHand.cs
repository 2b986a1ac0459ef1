namespace Vorax.Player;

/// <summary>One hand of the player: holds a weapon of each kind, has one of them drawn and passes on what its rope does.</summary>
public sealed partial class PlayerHand : Component
{
    public enum HandObjects
    {
        Pistol = 0,
        MissileLauncher = 1,
        GrenadeLauncher = 2,
        LaserGun = 3,
        ChargeUpGun = 4,
        LightningGun = 5,
        BlackHoleGun = 6,
        EmptyHand = 7,
        Railgun = 8,
    }

    public WeaponSwitchVFX? weaponSwitchVFX;
    public InputManager.Hand hand;
    public HandObjects defaultHandObject = HandObjects.Pistol;
    public string weaponPickupSound = "Player_UI_Play_Acquire_Weapon";

    public readonly AuthoredEvent onHooked = new();
    public readonly AuthoredEvent onUnhooked = new();

    private readonly List<GrappleGunBase> grappleGuns = [];
    private IPlayerHandObject? activeHandObject;
    private bool active = true;
    private bool visible = true;

    public event Action? OnHooked;

    public event Action? OnUnhooked;

    public event Action<GameObject?>? OnZip;

    /// <summary>Tells the name of the weapon that is being drawn.</summary>
    public event Action<string>? OnSetActiveHandObject;

    public InputManager.Controller controller => InputManager.Instance!.GetController(hand);

    /// <summary>Whether what the hand holds works.</summary>
    public bool isActive
    {
        get => active;
        set
        {
            active = value;
            activeHandObject?.SetActive(value);
        }
    }

    public bool isVisible
    {
        get => visible;
        set
        {
            visible = value;
            activeHandObject?.SetVisibility(value);
        }
    }

    public HandObjects activeHandObjectIndex { get; private set; } = HandObjects.EmptyHand;

    public GrappleGunBase? activeGrappleGun => activeHandObject as GrappleGunBase;

    public bool isHooked => activeGrappleGun is { isHooked: true };

    public float ropeTension => activeGrappleGun?.ropeTension ?? 0;

    protected override void OnCreate()
    {
        var owner = Object.GetInParents<GrapplePlayer>();
        TakeStock();
        foreach (var held in handObjects)
        {
            if (held is not GrappleGunBase gun)
                continue;
            grappleGuns.Add(gun);
            gun.SetOwner(owner);
        }
    }

    protected override void OnStart()
    {
        World.Headset.FocusChanged += HideWhileLeft;
        foreach (var gun in grappleGuns)
        {
            gun.OnHooked += GrappleGun_OnHooked;
            gun.OnUnhooked += GrappleGun_OnUnhooked;
            gun.OnZip += GrappleGun_OnZip;
        }
        foreach (var held in handObjects)
            held?.SetVisibility(false);
        StartRoutine(SetActiveHandObject(defaultHandObject, silent: true));
    }

    protected override void OnDestroy()
    {
        World.Headset.FocusChanged -= HideWhileLeft;
        foreach (var gun in grappleGuns)
        {
            gun.OnHooked -= GrappleGun_OnHooked;
            gun.OnUnhooked -= GrappleGun_OnUnhooked;
            gun.OnZip -= GrappleGun_OnZip;
        }
    }

    protected override void OnFrame()
    {
        // In the settings the same key may just be given to something else.
        if (controller.dropWpnBtnDown && !PauseMenuController.holdsView && activeHandObject is not (Pistol or EmptyHand))
            StartRoutine(SetActiveHandObject(HandObjects.Pistol, silent: false));
    }

    // What was hidden before, by a menu for example, stays hidden when the player comes back.
    private void HideWhileLeft(bool isThere) => activeHandObject?.SetVisibility(visible && isThere);

    public void ReleaseGrapple() => activeGrappleGun?.ReleaseGrapple();

    public void StopAimingZip() => activeGrappleGun?.StopAimingZip();

    public void TriggerHapticPulse(float duration, float frequency, float amplitude) =>
        controller.TriggerHapticPulse(duration, frequency, amplitude, hand);

    private void GrappleGun_OnHooked()
    {
        OnHooked?.Invoke();
        onHooked.Raise();
    }

    private void GrappleGun_OnUnhooked()
    {
        OnUnhooked?.Invoke();
        onUnhooked.Raise();
    }

    private void GrappleGun_OnZip(GameObject? target) => OnZip?.Invoke(target);

    private void GrappleGun_OnFiringComplete() => StartRoutine(SetActiveHandObject(defaultHandObject, silent: false));
}
