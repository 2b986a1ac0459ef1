namespace Vorax.Multiplayer;

/// <summary>A ring in the air that one flies through.</summary>
/// <param name="Ahead">The way through it; the other way counts as well.</param>
/// <param name="Scale">1: as large as most.</param>
public readonly record struct EventRing(Vector3 Middle, Vector3 Ahead, float Scale = 1)
{
    /// <summary>Metres from its middle within which one comes through, and within which one has missed it.</summary>
    public const float Radius = 30;
    public const float NearMiss = 60;

    /// <summary>Whoever flies farther off its way than this is on another one.</summary>
    private const float LeastCourse = 0.77f;

    /// <summary>Whether a way meets its plane, where and when.</summary>
    /// <param name="beside">From its middle, as if its scale were 1.</param>
    public bool Meets(in Way way, out double moment, out float beside)
    {
        float from = Vector3.Dot(Ahead, way.From - Middle);
        float to = Vector3.Dot(Ahead, way.To - Middle);
        (moment, beside) = (way.End, float.PositiveInfinity);
        if (from == 0 || from >= 0 == to >= 0)
            return false;
        float share = from / (from - to);
        moment = way.Start + (way.End - way.Start) * share;
        beside = Vector3.Distance(Vector3.Lerp(way.From, way.To, share), Middle) / Scale;
        return true;
    }

    /// <summary>Whether it is flown through as the course leads.</summary>
    public bool IsOn(in Way way) => Vector3.Dot(Maths.NormalizeSafely(way.To - way.From), Ahead) > LeastCourse;
}
