using System.Globalization;

namespace Vorax.Multiplayer;

// A player is three objects: his state, the hub that he steers, and the body that others see.
public sealed partial class HeadlessNetworkManager
{
    public const string BotName = "Bot";

    public Template networkedPlayerPrefab = null!;
    public Template networkedPlayerControllerPrefab = null!;
    public Template playerAvatarPrefab = null!;

    /// <summary>Creates and spawns a player on the server; without a connection he is a bot.</summary>
    public NetworkedPlayerController CreatePlayer(string name, Connection? connection)
    {
        var start = PlayerStartPoint.TakeNext();
        var player = Make<NetworkedPlayer>(networkedPlayerPrefab, start, connection);
        var hub = Make<NetworkedPlayerController>(networkedPlayerControllerPrefab, start, connection);
        var avatar = Make<PlayerAvatar>(playerAvatarPrefab, start, connection);
        player.InitializePlayerData(name);
        player.networkedPlayerController = hub;
        player.playerAvatar = avatar;
        Spawn(player.Object, connection);
        Spawn(hub.Object);
        if (connection is null)
            Spawn(avatar.Object);
        else
            SpawnPlayer(avatar.Object, connection);
        return hub;
    }

    public NetworkedPlayerController CreateBot() => CreatePlayer(BotName, connection: null);

    protected override void OnServerAddPlayer(Connection connection) =>
        CreatePlayer("Player", connection).Identity!.SetOwner(connection);

    protected override GameObject MakeObject(Template template, Vector3 position, Quaternion rotation) =>
        Templates.IsShared(template) ? SimplePool.Spawn(template, position, rotation) : base.MakeObject(template, position, rotation);

    protected override void RemoveObject(GameObject spawned)
    {
        if (SimplePool.IsPooled(spawned))
            SimplePool.Despawn(spawned);
        else
            base.RemoveObject(spawned);
    }

    private static T Make<T>(Template template, PlayerStartPoint? start, Connection? connection) where T : class
    {
        var made = template.Create(start?.Position ?? default, start?.Rotation);
        if (connection is not null)
            made.Name = string.Format(CultureInfo.InvariantCulture, "{0} [connId={1}]", template.Name, connection.Id);
        return made.Get<T>()!;
    }
}
