namespace Vorax.Engine.Synthesis;

public enum Wave
{
    Sine,
    Triangle,
    Saw,
    Square,

    /// <summary>A square that is high for a quarter of the time: hollow and nasal.</summary>
    Pulse,
}

internal static class Waves
{
    private const float PulseWidth = 0.25f;

    /// <summary>One sample. The corners are rounded by one step on each side, so that high notes stay clean.</summary>
    public static float Sample(Wave wave, float phase, float step) => wave switch
    {
        Wave.Sine => MathF.Sin(MathF.Tau * phase),
        Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
        Wave.Saw => 2 * phase - 1 - Corner(phase, step),
        Wave.Square => Rectangle(phase, step, 0.5f),
        _ => Rectangle(phase, step, PulseWidth),
    };

    private static float Rectangle(float phase, float step, float width)
    {
        float end = phase - width;
        return (phase < width ? 1 : -1) + Corner(phase, step) - Corner(end < 0 ? end + 1 : end, step) + 1 - 2 * width;
    }

    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float share = phase / step;
            return share + share - share * share - 1;
        }
        if (phase > 1 - step)
        {
            float share = (phase - 1) / step;
            return share * share + share + share + 1;
        }
        return 0;
    }
}
