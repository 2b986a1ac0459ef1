namespace Vorax.Bosses;

/// <summary>How a ring turns from a moment on: evenly faster or slower until it has its speed.</summary>
/// <param name="Start">See <see cref="TimeManager.moment"/>.</param>
/// <param name="Angle">Degrees at that moment.</param>
/// <param name="Speed">Degrees a second at that moment.</param>
/// <param name="Goal">Degrees a second in the end.</param>
public readonly record struct RingMotion(double Start, float Angle, float Speed, float Goal) : IWireValue<RingMotion>
{
    /// <param name="acceleration">Degrees a second, gained in each second.</param>
    public float AngleAt(double time, float acceleration)
    {
        // News come before the moment that is shown: until then it turned evenly.
        double seconds = time - Start;
        if (seconds < 0)
            return (float)((Angle + Speed * seconds) % 360);
        double changing = Math.Min(seconds, Math.Abs(Goal - Speed) / acceleration);
        double turned = Speed * changing + Math.Sign(Goal - Speed) * acceleration * changing * changing / 2 + Goal * (seconds - changing);
        return (float)((Angle + turned) % 360);
    }

    public void Write(NetworkWriter writer)
    {
        writer.Write(Start);
        writer.Write(Angle);
        writer.Write(Speed);
        writer.Write(Goal);
    }

    public static RingMotion Read(NetworkReader reader) => new(reader.ReadDouble(), reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat());
}
