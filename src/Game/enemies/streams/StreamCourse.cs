namespace Vorax.Enemies;

/// <summary>
/// How the way of a stream moves that follows somebody. It is told ahead of its time, so that all machines know it before it holds and
/// show the same units at the same places.
/// </summary>
/// <param name="Start">Shared time from which it holds; 0: the stream stays where it is.</param>
/// <param name="Place">Metres from where the way was laid out.</param>
/// <param name="Speed">Metres a second.</param>
public readonly record struct StreamCourse(double Start, Vector3 Place, Vector3 Speed) : IWireValue<StreamCourse>
{
    /// <summary>Seconds after which it stands when nothing follows.</summary>
    private const double Longest = 2;

    public Vector3 At(double time) => Place + Speed * (float)Math.Min(time - Start, Longest);

    public void Write(NetworkWriter writer)
    {
        writer.Write(Start);
        writer.Write(Place);
        writer.Write(Speed);
    }

    public static StreamCourse Read(NetworkReader reader) => new(reader.ReadDouble(), reader.ReadVector3(), reader.ReadVector3());
}
