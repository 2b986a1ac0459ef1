namespace Vorax.Multiplayer;

/// <summary>All that a machine must know to see where a shard is at any moment.</summary>
/// <param name="time">Shared time at which it was thrown.</param>
/// <param name="gameEvent">Whoever takes part there may have it.</param>
/// <param name="dropped">Who lost it, and cannot pick it up again.</param>
public readonly record struct ShardLaunch(double time, Vector3 position, Vector3 velocity, NetworkReference gameEvent, NetworkReference dropped)
    : IWireValue<ShardLaunch>
{
    public void Write(NetworkWriter writer)
    {
        writer.Write(time);
        writer.Write(position);
        writer.Write(velocity);
        writer.Write(gameEvent);
        writer.Write(dropped);
    }

    public static ShardLaunch Read(NetworkReader reader) => new(
        reader.ReadDouble(), reader.ReadVector3(), reader.ReadVector3(), NetworkReference.Read(reader), NetworkReference.Read(reader));
}
