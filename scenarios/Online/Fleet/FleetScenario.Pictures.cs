/*
 * Plays through the game's own menus by clicks and marks each state that a player gets to see,
 * with services and servers running beside it. LookAround starts those programs, writes their
 * addresses for the game, waits for the menu and then runs the parts that Only allows. FindGame
 * goes before ReadRefusals, which needs an allocated server to be left over. The parts bring about
 * each state by changing the cluster's store, the fleet's buffer or the service address, and then
 * wait until the lobby's text says so. All of that waiting goes through Await, which throws when
 * the state does not come.
 */
using System.Net;
using Vorax.Content;
using Vorax.Content.Menus;
using Vorax.Scenarios.Cluster;

namespace Vorax.Scenarios;

// What a player sees of all that: from the wish to play to the hub, each reason why not, and boards with strangers on them.
public sealed partial class FleetScenario
{
    /// <summary>
    /// Counted by Await in steps of 1/60 s, so it allows 3600 turns; the work of the frames comes
    /// on top.
    /// </summary>
    private const float Patience = 60;
    private const int Strangers = 400;

    private Clicker clicker = null!;

    private static string Hub => LevelManager.Instance.plateauScene.scenePath;

    /// <summary>
    /// Empty while there is no lobby, so that a condition on it is merely false between scenes.
    /// </summary>
    private string Status => World.FindAny<LobbyStatusController>()?.statusText.Text ?? "";

    /// <summary>
    /// The scene's name alone is not enough: a click must also wait until the loader is done.
    /// Without a loader this is false.
    /// </summary>
    private bool IsInMenu => World.Scenes.ActiveName == MainMenu.Scene && SceneLoader.Instance is { loadingScene: false };

    private IEnumerator<Wait> LookAround()
    {
        using var keys = new ClusterKeys(Path.Combine(folder, "keys"));
        using var cluster = new ClusterStandIn(keys);
        // With a buffer of 0 no server is held ready, which lets FindGame show the search before
        // there is a place.
        using var fleet = new GameFleet(cluster, keys, Path.Combine(folder, "servers"), Engine.Build.Version, buffer: 0);
        using var matchmaker = new MatchmakerBeside(cluster, keys, Path.Combine(folder, "matchmaker"), Engine.Build.Version);
        using var strict = new MatchmakerBeside(cluster, keys, Path.Combine(folder, "strict"), newestVersion: "99.0.0");
        using var boards = new BoardsBeside(FillBoards());
        string own = Path.Combine(folder, "player");
        Directory.CreateDirectory(own);
        World.Storage = new FolderStorage(own);
        // Has to be there before the first scene loads. A base address without a path ends in a
        // slash, so "configuration" follows it directly.
        World.Storage.Write("Services.json", $$"""
            { "matchmaker": "{{matchmaker.Address}}", "boards": "{{boards.Client.BaseAddress}}", "configuration": "{{boards.Client.BaseAddress}}configuration" }
            """);
        PersistentData.RunOnStart();
        World.Scenes.Load(GameContent.FirstScene);
        clicker = new Clicker(World, Player);
        yield return Wait.Run(Await(() => IsInMenu));

        if (Only is null or "places")
        {
            yield return Wait.Run(FindGame(cluster, fleet));
            yield return Wait.Run(ReadRefusals(cluster, strict));
        }
        if (Only is null or "boards")
            yield return Wait.Run(ReadBoards(boards));
    }

    private IEnumerator<Wait> FindGame(ClusterStandIn cluster, GameFleet fleet)
    {
        yield return Wait.Run(Look("online_roam", "matchmaking_status_matchmaking", "looks for a match"));
        yield return Wait.Run(Await(() => Status == TextOf("matchmaking_status_searching")));
        yield return Wait.Run(Show("no place yet"));
        // Only now may a server come up; until here the lobby had to stay at searching.
        fleet.Buffer = 1;
        yield return Wait.Run(Await(() => Status.Contains("127.0.0.1")));
        yield return Wait.Run(Show("connects"));
        yield return Wait.Run(Await(() => World.Scenes.ActiveName == Hub));
        // Show does not wait in the hub, so the time for it to settle is given here.
        yield return Wait.RealSeconds(4);
        yield return Wait.Run(Show("hub"));
        HeadlessNetworkManager.singleton!.ReturnToMainMenu();
        // His place has to be free again.
        yield return Wait.Run(Await(() => IsInMenu && cluster.Store.All.All(static server => server.Players.IsEmpty)));
        // ReadRefusals wants a cluster without ready servers, and a buffer above 0 asks for them.
        fleet.Buffer = 0;
    }

    private IEnumerator<Wait> ReadRefusals(ClusterStandIn cluster, MatchmakerBeside strict)
    {
        // Throws when no server is allocated. The value is kept from before the server is filled,
        // and its port is used again below.
        var real = cluster.Store.All.First(static server => server.State == GameServer.Allocated);
        // It is full, as far as the cluster knows.
        cluster.Store.Change(real.Name, static server => server.With(Enumerable.Range(0, GameServer.Capacity).Select(static i => $"w{i}")));
        GameSettingsManager.serverAddress = new ServerAddress(GameServer.Address, real.Port);
        yield return Wait.Run(Look("online_by_address", "online_full", "full"));

        // With these gone and the allocated one full, no place is left for the matchmaker to give.
        foreach (var fresh in cluster.Store.All.Where(static server => server.State == GameServer.Ready))
            cluster.Store.Remove(fresh.Name);
        // This address stays for the next two looks as well; only the last look replaces it.
        ServiceAddresses.Instance.matchmaker = strict.Address;
        yield return Wait.Run(Look("online_roam", "online_update", "too old"));

        // Tickets for this one are none for the server that listens there.
        cluster.Store.Add(real with { Name = "vorax-wrong", Players = [] });
        yield return Wait.Run(Look("online_roam", "online_refused", "refused three times"));

        // Name and tickets stay as they were, only the port leads elsewhere: now no answer comes,
        // where before there was a refusal.
        cluster.Store.Change("vorax-wrong", static server => server with { Port = 9 });
        yield return Wait.Run(Look("online_roam", "online_unreachable", "server is gone"));

        // Nothing listens on a port that was just found free, so here it is the matchmaker itself
        // that cannot be reached.
        ServiceAddresses.Instance.matchmaker = $"http://127.0.0.1:{FreePort.Find()}";
        yield return Wait.Run(Look("online_roam", "matchmaking_status_failed", "nobody answers"));
        yield return Wait.Run(Await(() => IsInMenu));
        yield return Wait.Run(clicker.Click("menu_back"));
    }

    private IEnumerator<Wait> ReadBoards(BoardsBeside boards)
    {
        var platform = PlatformManager.Instance!;
        byte[] extra = LeaderboardExtraData.Serialize(new LeaderboardExtraData { gameDuration = 300, shards = 90, waves = 12 });
        // The entry must be written before the board is opened. As a task it can be polled from
        // frame to frame without holding up the game.
        var written = platform.services.WriteEntry(FullBoard, 61_250, extra).AsTask();
        yield return Wait.Run(Await(() => written.IsCompleted));
        yield return Wait.Run(clicker.Click("menu_play"));
        yield return Wait.RealSeconds(0.6f);
        yield return Wait.Run(clicker.Click("menu_leaderboard"));
        yield return Wait.Run(Pass(2));
        yield return Wait.Run(Show("shared board"));
        yield return Wait.Run(clicker.Click("menu_back"));
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(clicker.Click("menu_back"));

        // The order counts: the relay can listen on the port only once the boards have let go of
        // it. The game keeps its address and now meets a service that accepts and says nothing.
        boards.Kill();
        using var silent = new Relay(IPAddress.Loopback, service: 0, boards.Client.BaseAddress!.Port) { IsSilent = true };
        yield return Wait.Run(clicker.Click("menu_endless"));
        yield return Wait.Run(Pass(2));
        yield return Wait.Run(Show("week while the service is silent"));
        // With the 2 s before and the 1.6 s in Show, the question has been open for more than 15 s
        // by the next picture.
        yield return Wait.Run(Pass(12));
        yield return Wait.Run(Show("week once it is clear that it does not answer"));
    }

    /// <summary>Chooses that way to others and waits for the word on how it goes.</summary>
    private IEnumerator<Wait> Look(string way, string textId, string moment)
    {
        // The look before may still be on its way back from the lobby, and a click would find no
        // button.
        yield return Wait.Run(Await(() => IsInMenu));
        yield return Wait.Run(clicker.Click("menu_online"));
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(clicker.Click(way));
        yield return Wait.RealSeconds(0.3f);
        yield return Wait.Run(clicker.Click("menu_fly"));
        yield return Wait.Run(Await(() => Status == TextOf(textId)));
        yield return Wait.Run(Show(moment));
    }

    /// <summary>
    /// Waits 1.6 s by the unscaled clock, which a slowed or paused game does not hold up. In the
    /// hub it stops waiting at once.
    /// </summary>
    private IEnumerator<Wait> Show(string moment)
    {
        // The lobby fades in.
        for (double end = World.Clock.UnscaledTime + 1.6; World.Clock.UnscaledTime < end && World.Scenes.ActiveName != Hub;)
            yield return Wait.Frame;
        Mark(moment);
        yield return Wait.Frame;
    }

    // Other programs take part, and they need their time, however fast the frames are.
    private IEnumerator<Wait> Await(Func<bool> condition)
    {
        for (double waited = 0; waited < Patience && !condition(); waited += 1 / FrameRate60)
        {
            Thread.Sleep(TimeSpan.FromSeconds(1 / FrameRate60));
            yield return Wait.Frame;
        }
        // Asked once more, since the loop also ends when the condition holds; only a condition
        // that is still false is a failure.
        if (!condition())
            throw new TimeoutException($"It does not come; the lobby says \"{Status}\".");
    }

    private IEnumerator<Wait> Pass(double seconds)
    {
        // Fixed when Pass is called, not at the first step, as this method is no iterator. Await's
        // limit applies, so the time must stay well below Patience.
        double end = World.Clock.UnscaledTime + seconds;
        return Await(() => World.Clock.UnscaledTime >= end);
    }

    private static string TextOf(string id) => new LocalizableString(id).GetValue();

    /// <summary>
    /// Must be done before the boards' program starts on this folder: the tables are closed again
    /// on return.
    /// </summary>
    private string FillBoards()
    {
        string data = Path.Combine(folder, "boards");
        Directory.CreateDirectory(data);
        string[] names = ["AINO", "BRAM", "CHIYO", "DARIO", "FARID", "GRETA", "HUGO", "JONAS", "KOFI", "LENA", "MIRKO", "NOOR", "ODILE", "PAVEL"];
        // A fixed seed gives the same board on each run. The cube makes high scores rare: 0.31
        // gives 11,916, which the whole-number division cuts to 11,900, a multiple of 50.
        var chance = new Rng(4);
        using var tables = Database.Beside(new FolderStorage(data), Services.Boards.SharedBoards.FileName, Services.Boards.SharedBoards.Schema);
        tables.Ask(open =>
        {
            // One transaction for all the entries, so that they are committed once and not 400
            // times. Names repeat after 14, but each id from 1 to 400 is its own.
            using var writing = open.BeginTransaction();
            for (int i = 0; i < Strangers; i++)
                BoardTables.Write(open, FullBoard, (ulong)i + 1, names[i % names.Length], (long)(400_000 * MathF.Pow(chance.Value, 3)) / 50 * 50, []);
            writing.Commit();
            return true;
        }).Wait();
        return data;
    }
}
