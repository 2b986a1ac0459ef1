namespace Vorax.Engine;

/// <summary>
/// Names a networked object by its number. It is looked up at each question: the object may come later than its name, and go
/// before it.
/// </summary>
public readonly record struct NetworkReference(uint Id) : IWireValue<NetworkReference>
{
    /// <summary>The object on this peer, or none.</summary>
    public NetworkIdentity? Target => World.Current.Network?.Find(Id);

    public static implicit operator NetworkReference(NetworkIdentity? identity) => new(identity?.NetId ?? 0);

    public void Write(NetworkWriter writer) => writer.Write(Id);

    public static NetworkReference Read(NetworkReader reader) => new(reader.ReadUInt32());

    public override string ToString() => Id == 0 ? "NULL" : $"<NETID_{Id}>";
}
