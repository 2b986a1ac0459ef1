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

    /// <summary>It is a server: nobody looks or listens there, and everything may stay where its last step left it.</summary>
    internal bool IsUnwatched => Network is { IsServer: true };

    /// <summary>False where a server decides about all that lives. Components ask their own property.</summary>
    public bool IsDecidedHere => Network is not { IsClient: true };

    /// <summary>The networked objects that the present scene was built with, in order: the same on all peers.</summary>
    internal List<NetworkIdentity> SceneIdentities { get; } = [];

    internal void NumberSceneObjects(List<GameObject> arriving)
    {
        SceneIdentities.Clear();
        foreach (var root in arriving)
            root.GetAllInChildren(SceneIdentities, includeInactive: true);
        for (int i = 0; i < SceneIdentities.Count; i++)
            SceneIdentities[i].SceneNumber = i + 1;
        if (Network is { ClientSide.IsChangingScene: true })
            HideSceneObjects();
    }

    /// <summary>On a client they come up when the server tells of them.</summary>
    internal void HideSceneObjects()
    {
        foreach (var identity in SceneIdentities)
        {
            if (identity.Exists())
                identity.Object.SetActive(false);
        }
    }

    partial void ReceiveMessages() => Network?.Receive();

    partial void SendMessages() => Network?.Send();
}
