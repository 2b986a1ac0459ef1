namespace Vorax.Engine;

/// <summary>A type that writes itself, field by field, and reads itself back in the same order.</summary>
public interface IWireValue<TSelf> where TSelf : IWireValue<TSelf>
{
    void Write(NetworkWriter writer);

    static abstract TSelf Read(NetworkReader reader);
}
