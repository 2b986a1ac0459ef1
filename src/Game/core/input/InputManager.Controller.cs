namespace Vorax;

public sealed partial class InputManager
{
    /// <summary>What one hand holds, presses and lets go of in this frame, the same for whoever asks.</summary>
    public sealed class Controller(HeadsetHand device, Clock clock)
    {
        /// <summary>Most seconds of game time between two presses that make a double tap.</summary>
        public const float doubleTapDelay = 0.25f;

        private DoubleTap buttonOneTaps = new();
        private DoubleTap buttonTwoTaps = new();

        public bool gripPressed => device.Grip.Held;

        public bool gripDown => device.Grip.Pressed;

        public bool gripUp => device.Grip.Released;

        public float gripPressAmount => device.Grip.Amount;

        public bool indexTriggerPressed => device.Trigger.Held;

        public bool indexTriggerDown => device.Trigger.Pressed;

        public bool indexTriggerUp => device.Trigger.Released;

        public bool buttonOnePressed => device.ButtonOne.Held;

        public bool buttonOneDown => device.ButtonOne.Pressed;

        public bool buttonOneUp => device.ButtonOne.Released;

        public bool buttonOneDoubleTapPressed => buttonOneTaps.Pressed;

        public bool buttonOneDoubleTapDown => buttonOneTaps.Down;

        public bool buttonOneDoubleTapUp => buttonOneTaps.Up;

        public bool buttonTwoPressed => device.ButtonTwo.Held;

        public bool buttonTwoDown => device.ButtonTwo.Pressed;

        public bool buttonTwoUp => device.ButtonTwo.Released;

        public bool buttonTwoDoubleTapPressed => buttonTwoTaps.Pressed;

        public bool buttonTwoDoubleTapDown => buttonTwoTaps.Down;

        public bool buttonTwoDoubleTapUp => buttonTwoTaps.Up;

        /// <summary>Locks or frees the rope; a desk has a key of its own for it.</summary>
        public bool ropeLockDown => device.ButtonThree.Pressed;

        public bool dropWpnBtnDown => device.StickClick.Pressed;

        /// <summary>Where the stick stands outside its dead zone, at most 1 long.</summary>
        public Vector2 thumbstick => device.Stick;

        /// <summary>Shakes a hand for some seconds of real time.</summary>
        public void TriggerHapticPulse(float duration, float frequency, float amplitude, Hand hand) =>
            GetHeadsetControllerForHand(hand).Pulse(duration, frequency, amplitude);

        /// <summary>Shakes a hand until the next call; (0, 0) ends it.</summary>
        public void TriggerHapticPulse(float frequency, float amplitude, Hand hand) =>
            GetHeadsetControllerForHand(hand).Vibrate(frequency, amplitude);

        internal void Poll()
        {
            buttonOneTaps.Follow(device.ButtonOne, clock.Time);
            buttonTwoTaps.Follow(device.ButtonTwo, clock.Time);
        }
    }
}
