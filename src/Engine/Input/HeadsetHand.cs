namespace Vorax.Engine;

/// <summary>One hand and the controller in it.</summary>
public sealed class HeadsetHand
{
    private float pulseLeft = float.PositiveInfinity;

    public Pose Pose { get; set; } = Pose.Identity;

    /// <summary>False when the controller is gone; it then holds nothing.</summary>
    public bool IsConnected { get; set; } = true;

    public ButtonState Grip { get; } = new();

    public ButtonState Trigger { get; } = new();

    public ButtonState ButtonOne { get; } = new();

    public ButtonState ButtonTwo { get; } = new();

    /// <summary>A further button, which a desk has and a hand-held controller has not.</summary>
    public ButtonState ButtonThree { get; } = new();

    public ButtonState StickClick { get; } = new();

    /// <summary>x to the right, y forward, at most 1 long; nothing while the stick rests.</summary>
    public Vector2 Stick { get; set; }

    public float VibrationFrequency { get; private set; }

    /// <summary>How strongly the controller shakes now, 0 to 1.</summary>
    public float VibrationAmplitude { get; private set; }

    internal bool IsPressing => Grip.Pressed || Trigger.Pressed || ButtonOne.Pressed || ButtonTwo.Pressed || StickClick.Pressed;

    /// <summary>Shakes the controller until the next call; (0, 0) ends it.</summary>
    public void Vibrate(float frequency, float amplitude)
    {
        VibrationFrequency = frequency;
        VibrationAmplitude = amplitude;
        pulseLeft = float.PositiveInfinity;
    }

    /// <summary>Shakes the controller for some real seconds, at least for a frame.</summary>
    public void Pulse(float seconds, float frequency, float amplitude)
    {
        Vibrate(frequency, amplitude);
        pulseLeft = seconds;
    }

    internal void EndDuePulse(float seconds)
    {
        pulseLeft -= seconds;
        if (pulseLeft <= 0)
            Vibrate(0, 0);
    }
}
