using Vorax.Content.Online;

namespace Vorax.Tests;

/// <summary>A client that visits a server of this machine, and shows nothing of it.</summary>
internal static class ServerGuest
{
    public static HeadlessNetworkManager Join(World world, int port)
    {
        using var turn = world.Enter();
        world.Scenes.Register(LevelManager.Instance.plateauScene.scenePath, static () => { });
        var client = Lobby.AddSession();
        // It shall not look for a server by itself.
        client.Enabled = false;
        client.Port = port;
        client.Object.Enter();
        client.Authenticator = null;
        client.StartClient();
        return client;
    }
}
