namespace Vorax.Engine;

/// <summary>
/// Names a networked object by its number. It is looked up at each question: the object may come later than its name, and go
/// before it.
/// </summary>
public readonly record struct NetworkReference(uint Id) : IWireValue<NetworkReference>
{
    private const int LeastBytes = 4;

    /// <summary>The object on this peer, or none.</summary>
    public NetworkIdentity? Target => World.Current.Network?.Find(Id);

    public static implicit operator NetworkReference(NetworkIdentity? identity) => new(identity?.NetId ?? 0);

    public void Write(NetworkWriter writer) => writer.Write(Id);

    public static NetworkReference Read(NetworkReader reader) => new(reader.ReadUInt32());

    /// <summary>The number of references, -1 for no array, then each.</summary>
    public static void WriteIdentityArray(NetworkWriter writer, NetworkReference[]? references)
    {
        writer.Write(references?.Length ?? -1);
        foreach (var reference in references ?? [])
            reference.Write(writer);
    }

    public static NetworkReference[]? ReadIdentityArray(NetworkReader reader)
    {
        int count = reader.ReadInt32();
        if (count < 0)
            return null;
        if (count > reader.Left / LeastBytes)
        {
            reader.Refuse();
            return null;
        }
        var references = new NetworkReference[count];
        for (int i = 0; i < count; i++)
            references[i] = Read(reader);
        return references;
    }

    public override string ToString() => Id == 0 ? "NULL" : $"<NETID_{Id}>";
}
