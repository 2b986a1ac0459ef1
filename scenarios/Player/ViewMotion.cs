namespace Vorax.Scenarios;

/// <summary>How evenly the eye moves from frame to frame: what a player sees as smooth or jerky.</summary>
internal sealed class ViewMotion(GameObject eye, Clock clock)
{
    private Vector3 last = eye.Position;
    private float lastSpeed = -1;

    /// <summary>The greatest change of speed between two frames, in metres a second.</summary>
    public float HardestJolt { get; private set; }

    public void Follow()
    {
        float speed = Vector3.Distance(eye.Position, last) / clock.DeltaTime;
        if (lastSpeed >= 0)
            HardestJolt = Math.Max(HardestJolt, MathF.Abs(speed - lastSpeed));
        (last, lastSpeed) = (eye.Position, speed);
    }
}
