namespace Vorax;

/// <summary>The one place that reads both hands' controllers, once a frame and before anybody asks.</summary>
[RunsFirst]
public sealed partial class InputManager : Singleton<InputManager>
{
    public enum Hand
    {
        LeftHand = 0,
        RightHand = 1,
    }

    public Controller controllerL { get; private set; } = null!;

    public Controller controllerR { get; private set; } = null!;

    protected override void Initialize()
    {
        controllerL = new Controller(World.Headset.Left, Clock);
        controllerR = new Controller(World.Headset.Right, Clock);
    }

    protected override void OnFrame()
    {
        controllerL.Poll();
        controllerR.Poll();
    }

    public Controller GetController(Hand hand) => hand == Hand.LeftHand ? controllerL : controllerR;

    public Controller GetController(HeadsetHand device) => GetController(GetHand(device));

    public static Hand GetHand(HeadsetHand device) => device == World.Current.Headset.Left ? Hand.LeftHand : Hand.RightHand;

    public static HeadsetHand GetHeadsetControllerForHand(Hand hand) =>
        hand == Hand.RightHand ? World.Current.Headset.Right : World.Current.Headset.Left;
}
