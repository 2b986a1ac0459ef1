using System.Buffers;

namespace Vorax.Multiplayer;

/// <summary>Which way a long body had taken at some moment. Its places are borrowed: long bodies tell theirs all the time.</summary>
internal readonly struct TrailPath : IWireValue<TrailPath>
{
    private const int BytesOfPlace = 12;

    private readonly Vector3[]? places;
    private readonly int count;

    public TrailPath(double time, int count)
    {
        Time = time;
        this.count = count;
        places = ArrayPool<Vector3>.Shared.Rent(count);
    }

    /// <summary>Shared time at which its head was at the first place.</summary>
    public double Time { get; }

    public bool IsTold => places is not null;

    /// <summary>The nearest to the head first.</summary>
    public Span<Vector3> Places => places.AsSpan(0, count);

    /// <summary>Nobody may read it afterwards.</summary>
    public void GiveBack()
    {
        if (places is not null)
            ArrayPool<Vector3>.Shared.Return(places);
    }

    public void Write(NetworkWriter writer)
    {
        writer.Write(Time);
        writer.Write(count);
        foreach (var place in Places)
            writer.Write(place);
    }

    public static TrailPath Read(NetworkReader reader)
    {
        double time = reader.ReadDouble();
        int count = reader.ReadInt32();
        // Nobody makes room for what he has not sent.
        if (count < 0 || count > reader.Left / BytesOfPlace)
            reader.Refuse();
        if (reader.IsBroken)
            return default;
        var path = new TrailPath(time, count);
        foreach (ref var place in path.Places)
            place = reader.ReadVector3();
        return path;
    }
}
