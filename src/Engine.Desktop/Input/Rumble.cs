using Vorax.Engine;

namespace Vorax.Engine.Desktop;

/// <summary>
/// Vibration of the two hands for a gamepad's motors. They need longer than a headset's to be felt, so no pulse ends
/// before its time.
/// </summary>
public sealed class Rumble
{
    private const float ShortestPulse = 0.04f;
    private const float RepeatAfter = 0.5f;

    /// <summary>Vibrations a second up to which a hand means a blow; everything above is a tick or a buzz.</summary>
    private const float SlowestBuzz = 1.5f;
    private const float ShareOfBuzz = 0.4f;

    private Side left;
    private Side right;
    private float sinceSent;

    /// <summary>
    /// How strongly a motor shakes for a hand. Shots and ropes tick all the time: at full strength they would numb the
    /// fingers, and a blow would drown among them.
    /// </summary>
    public static float StrengthOf(HeadsetHand hand) =>
        hand.VibrationAmplitude * (hand.VibrationFrequency > SlowestBuzz ? ShareOfBuzz : 1);

    /// <summary>Takes a frame's vibration; returns whether the motors must be told.</summary>
    public bool Follow(float leftAmplitude, float rightAmplitude, float seconds)
    {
        bool changed = left.Follow(leftAmplitude, seconds) | right.Follow(rightAmplitude, seconds);
        sinceSent += seconds;
        // Motors stop by themselves when a program says nothing for a while.
        if (!changed && (sinceSent < RepeatAfter || Left + Right == 0))
            return false;
        sinceSent = 0;
        return true;
    }

    public float Left => left.Strength;

    public float Right => right.Strength;

    private struct Side
    {
        private float age;

        public float Strength { get; private set; }

        public bool Follow(float amplitude, float seconds)
        {
            age += seconds;
            if (amplitude == Strength || (amplitude < Strength && age < ShortestPulse))
                return false;
            Strength = amplitude;
            age = 0;
            return true;
        }
    }
}
