namespace Vorax;

/// <summary>The same short tick in one certain hand.</summary>
public sealed class HeadsetHapticsUtility : HapticsUtility
{
    public InputManager.Hand controller = InputManager.Hand.RightHand;

    protected override HeadsetHand Shaken => InputManager.GetHeadsetControllerForHand(controller);
}
