namespace Vorax.Engine;

public sealed partial class World
{
    private NetworkManager? network;

    /// <summary>What joins this world with others, or none.</summary>
    public NetworkManager? Network
    {
        get => network.OrNone();
        internal set => network = value;
    }

    partial void ReceiveMessages() => Network?.Receive();

    partial void SendMessages() => Network?.Send();
}
