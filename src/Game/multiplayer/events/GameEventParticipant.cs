namespace Vorax.Multiplayer;

/// <summary>Who takes part in an event of the hub, and how well.</summary>
/// <param name="netIdentity">The participant's <see cref="NetworkedPlayer"/>.</param>
/// <param name="finishTime">Shared time; -1 until he has finished.</param>
public readonly record struct GameEventParticipant(NetworkReference netIdentity, double finishTime, int score) : IWireValue<GameEventParticipant>
{
    public bool isFinished => finishTime > -1;

    public void Write(NetworkWriter writer)
    {
        writer.Write(netIdentity);
        writer.Write(finishTime);
        writer.Write(score);
    }

    public static GameEventParticipant Read(NetworkReader reader) => new(NetworkReference.Read(reader), reader.ReadDouble(), reader.ReadInt32());
}
