namespace Vorax.Toolbox;

/// <summary>Smooths a vector that arrives in steps: it blends from the last value to the newest over an interval of shared time.</summary>
public sealed class NetworkedInterpolatorVector3(Vector3 initialValue, float interval = 0.1f)
{
    private Vector3 currentValue = initialValue;
    private Vector3 previousValue = initialValue;
    private double lastSetValue = Now;

    public Vector3 value
    {
        get
        {
            float share = interval > 0 ? (float)Math.Clamp((Now - lastSetValue) / interval, 0, 1) : 1;
            return Vector3.Lerp(previousValue, currentValue, share);
        }
    }

    public void SetValue(Vector3 newValue)
    {
        previousValue = currentValue;
        currentValue = newValue;
        lastSetValue = Now;
    }

    private static double Now => World.Current.Network?.Time ?? World.Current.Clock.UnscaledTime;
}
