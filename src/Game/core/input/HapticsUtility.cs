namespace Vorax;

/// <summary>A short tick for events that content binds, in the hand that the player used last.</summary>
public class HapticsUtility : Component
{
    private const float hapticPulseDuration = 0.02f;
    private const float hapticPulseFrequency = 5;
    private const float hapticPulseAmplitude = 1;

    protected virtual HeadsetHand Shaken => World.Headset.LastUsed;

    public void TriggerHaptics() => TriggerHapticPulse(hapticPulseDuration, hapticPulseFrequency, hapticPulseAmplitude);

    public void TriggerHapticPulse(float duration, float frequency, float amplitude) => Shaken.Pulse(duration, frequency, amplitude);
}
