namespace Vorax.Enemies;

/// <summary>All that machines must know of a run to fly the same units: each is where the time says that they share.</summary>
/// <param name="Start">Shared time at which its portal opens.</param>
/// <param name="Seed">Of the places beside the path.</param>
/// <param name="Count">Units that come; 0: there is no run.</param>
/// <param name="Speed">Metres a second.</param>
/// <param name="IsPrewarmed">All come at once, spread along the path.</param>
/// <param name="From">Where they come out.</param>
/// <param name="Shift">Metres by which the path was moved when it began: it may follow somebody.</param>
public readonly record struct StreamRun(double Start, int Seed, ushort Count, float Speed, bool IsPrewarmed, Vector3 From, Vector3 Shift) : IWireValue<StreamRun>
{
    /// <summary>As many as there is time for.</summary>
    public const ushort Endless = ushort.MaxValue;

    public void Write(NetworkWriter writer)
    {
        writer.Write(Start);
        writer.Write(Seed);
        writer.Write(Count);
        writer.Write(Speed);
        writer.Write(IsPrewarmed);
        writer.Write(From);
        writer.Write(Shift);
    }

    public static StreamRun Read(NetworkReader reader) =>
        new(reader.ReadDouble(), reader.ReadInt32(), reader.ReadUInt16(), reader.ReadFloat(), reader.ReadBool(), reader.ReadVector3(), reader.ReadVector3());
}
