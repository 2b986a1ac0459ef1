namespace Vorax.Player;

/// <summary>What a hand shows while it draws another weapon. The animation tells when it is over.</summary>
public sealed class WeaponSwitchVFX : Component
{
    /// <summary>Seconds of real time after which the hand calms down even when the animation was cut short.</summary>
    private const float LongestVibration = 0.5f;

    public Animator? animator;

    /// <summary>The hand that feels it.</summary>
    public InputManager.Hand hand;
    public RendererColorManager? rendererColorManager;
    public Color overlayColor;
    public Color outlineColor;

    /// <summary>One shape for each weapon, in the order of <see cref="PlayerHand.HandObjects"/>.</summary>
    public GameObject[] weaponObjects = [];

    public bool animationInProgress { get; private set; }

    protected override void OnEnable()
    {
        animator?.Rebind();
        animationInProgress = animator is not null;
    }

    protected override void OnLateFrame()
    {
        rendererColorManager?.SetOverlayColor(overlayColor, 1);
        rendererColorManager?.SetOutlineColor(outlineColor, 1);
    }

    /// <summary>What opens black holes comes without light.</summary>
    public void SetActiveHandObject(PlayerHand.HandObjects handObject)
    {
        for (int i = 0; i < weaponObjects.Length; i++)
            weaponObjects[i].SetActive(i == (int)handObject && handObject is not (PlayerHand.HandObjects.BlackHoleGun or PlayerHand.HandObjects.EmptyHand));
    }

    // Called by the animation.
    public void TriggerHapticsLow() => Vibrate(0.2f, 1);

    public void TriggerHapticsMedium() => Vibrate(0.5f, 0.75f);

    public void TriggerHapticsHigh() => Vibrate(1, 0.5f);

    public void CompleteAnimation()
    {
        Vibrate(0, 0);
        animationInProgress = false;
    }

    private void Vibrate(float frequency, float amplitude) =>
        InputManager.GetHeadsetControllerForHand(hand).Pulse(LongestVibration, frequency, amplitude);
}
