namespace Vorax.Engine;

/// <summary>Names whatever can be hit: a networked object, or one of the bodies that it carries.</summary>
/// <param name="Number">0 for the host itself.</param>
public readonly record struct BodyReference(NetworkReference Host, ushort Number) : IWireValue<BodyReference>
{
    public void Write(NetworkWriter writer)
    {
        writer.Write(Host);
        writer.Write(Number);
    }

    public static BodyReference Read(NetworkReader reader) => new(NetworkReference.Read(reader), reader.ReadUInt16());
}
