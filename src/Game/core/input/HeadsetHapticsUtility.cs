using Vorax.Engine;

namespace Vorax;

/// <summary>A short tick in one hand, for events that content binds.</summary>
public sealed class HeadsetHapticsUtility : Component
{
    private const float hapticPulseDuration = 0.02f;
    private const float hapticPulseFrequency = 5;
    private const float hapticPulseAmplitude = 1;

    public InputManager.Hand controller = InputManager.Hand.RightHand;

    public void TriggerHaptics() => TriggerHapticPulse(hapticPulseDuration, hapticPulseFrequency, hapticPulseAmplitude);

    public void TriggerHapticPulse(float duration, float frequency, float amplitude) =>
        InputManager.GetHeadsetControllerForHand(controller).Pulse(duration, frequency, amplitude);
}
