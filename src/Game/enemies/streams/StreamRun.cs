namespace Vorax.Enemies;

/// <summary>All that machines must know of a run to fly the same units: each is where the time says that they share.</summary>
/// <param name="Start">Shared time at which its portal opens.</param>
/// <param name="Seed">Of the places beside the path.</param>
/// <param name="Count">Units that come; 0: there is no run.</param>
/// <param name="Speed">Metres a second.</param>
/// <param name="IsPrewarmed">All come at once, spread along the path.</param>
public readonly record struct StreamRun(double Start, int Seed, ushort Count, float Speed, bool IsPrewarmed) : IWireValue<StreamRun>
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
    }

    public static StreamRun Read(NetworkReader reader) =>
        new(reader.ReadDouble(), reader.ReadInt32(), reader.ReadUInt16(), reader.ReadFloat(), reader.ReadBool());
}
