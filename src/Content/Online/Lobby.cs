using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Where a player waits for his server, and where a server begins.</summary>
public static class Lobby
{
    public const string Scene = "Online lobby";

    private static readonly TextStyle Words = new(0.15f, MenuColors.Ink) { Align = TextAlign.Center, Weight = TextWeight.Light };

    public static IEnumerable<float> Build()
    {
        foreach (float progress in OilRig.Arena.Build())
            yield return progress * MainMenu.ShareOfArena;
        LastingSystems.Ensure();
        var session = AddSession();
        var stage = MenuStage.Add(OilRig.Arena.Vantage);
        var glass = GlassPanel.Add(stage.Screens, "Glass", Vector2.Zero, new Vector2(3.6f, 0.8f));
        var status = Caption.Write(stage.Screens, "Status", Vector2.Zero, Words, new Vector2(3.3f, 0.5f));
        glass.IsWanted = status.IsWanted = true;
        var teller = stage.Object.Add<LobbyStatusController>();
        teller.statusText = status.Words.Text;
        HexButton.Add(stage.Screens, "menu_back", new Vector2(0, -0.85f), 0.3f, Icons.Back, out var back);
        back.leadsBack = true;
        back.onPressed.Add(session.ReturnToMainMenu);
        back.SetVisible(true);
        stage.Object.Enter();
        session.Object.Enter();
        yield return 1;
    }

    /// <summary>Begins a server that opens this hub.</summary>
    public static HeadlessNetworkManager AddServer(SceneReference hub)
    {
        var session = AddSession();
        session.serverHub = hub;
        session.Object.Enter();
        return session;
    }

    /// <summary>How the world's next visit or server is linked with others.</summary>
    public sealed class LinkChoice
    {
        public Func<ILink> Make { get; set; } = static () => new UdpLink();
    }

    /// <summary>What finds a server and stays with it, as the lobby holds it. It begins once its object enters the world.</summary>
    public static HeadlessNetworkManager AddSession()
    {
        var root = new GameObject("Online session");
        root.Add<HostedSessionAuthenticator>();
        var session = root.Add<HeadlessNetworkManager>();
        session.networkedPlayerPrefab = PlayerObjects.Player;
        session.networkedPlayerControllerPrefab = PlayerObjects.Controller;
        session.playerAvatarPrefab = PlayerObjects.Avatar;
        Cast.Declare(session.Templates);
        CosmeticCatalogue.known = Trails.All;
        session.NewLink = World.Current.Shared<LinkChoice>().Make;
        return session;
    }
}
