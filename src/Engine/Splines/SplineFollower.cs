namespace Vorax.Engine;

/// <summary>Carries its object along a <see cref="Spline"/>. On a closed one it goes round and round.</summary>
public sealed class SplineFollower : Component
{
    /// <summary>Raised once when it comes to an end of an open spline, where it stays.</summary>
    public event Action? EndReached;

    public Spline? Spline { get; set; }

    /// <summary>Metres a second; below 0 it goes back.</summary>
    public float Speed { get; set; }

    /// <summary>Share of the spline's length behind it, 0 to 1. <see cref="Refresh"/> shows a change at once.</summary>
    public float Share { get; set; }

    /// <summary>Looks where it goes.</summary>
    public bool TurnsAlong { get; set; } = true;

    /// <summary>Places the object where it belongs now.</summary>
    public void Refresh()
    {
        if (!Spline.Exists())
            return;
        if (TurnsAlong)
            Object.SetPose(Spline.PositionAt(Share), Spline.RotationAt(Share));
        else
            Position = Spline.PositionAt(Share);
    }

    protected override void OnFrame()
    {
        if (!Spline.Exists())
            return;
        bool hasArrived = Advance(Speed * Clock.DeltaTime, Spline);
        Refresh();
        if (hasArrived)
            EndReached?.Invoke();
    }

    private bool Advance(float metres, Spline spline)
    {
        if (metres == 0)
            return false;
        float before = Share;
        float after = before + metres / Math.Max(spline.Length, float.Epsilon);
        Share = spline.IsClosed ? Maths.Repeat(after, 1) : Math.Clamp(after, 0, 1);
        return !spline.IsClosed && Share != before && after is <= 0 or >= 1;
    }
}
