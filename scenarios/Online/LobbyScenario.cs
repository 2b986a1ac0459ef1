/*
 * Drives the real menu with a scripted mouse and keyboard against a server that runs beside the
 * game. ChooseServer enters an address and a name once, and the later visits depend on them.
 * Script then puts the server into one state after another, absent, full, refusing and open, and
 * calls Visit for each; ReadRefusal checks the message and the way back. Await joins the steps: it
 * polls a condition and records a check. Finish may also start the released game in a process of
 * its own and time how it gets online alone.
 */
using Vorax.Content.Online;
using Vorax.Content.Menus;
using Vorax.Content;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody looks for a server: there is none, then one that refuses him, then one that he visits until it closes. Each time he
/// reads why and finds himself in the menu.
/// </summary>
public sealed class LobbyScenario : Scenario
{
    private const float Patience = 25;

    private const double LongestWayAlone = 5;

    private const string ChosenName = "KIM";

    private MouseHand mouse = null!;
    private ServerBeside beside = null!;
    /// <summary>
    /// Stays null until the open server is visited, so Finish must be able to run without it.
    /// </summary>
    private Visitor? company;

    public override string Name => "lobby";

    public override string About => "the way from the menu to a server and back, with every refusal on it";

    public override float Seconds => 300;

    public override bool MeasuresSpeed => true;

    /// <summary>
    /// The active scene alone is not enough: while a load is running, or before there is a
    /// SceneLoader, he is not yet in the menu.
    /// </summary>
    private bool IsInMenu => World.Scenes.ActiveName == MainMenu.Scene && SceneLoader.Instance is { loadingScene: false };

    /// <summary>
    /// Empty when no lobby controller exists. ReadRefusal relies on this: a message also counts as
    /// gone when its whole scene has gone.
    /// </summary>
    private string Status => World.FindAny<LobbyStatusController>()?.statusText.Text ?? "";

    private List<string?> PlayerNames
    {
        get
        {
            // EntityManager.Instance depends on the world that has been entered. Without this the
            // list would come from the visitor's own world and say nothing about what the server
            // knows.
            using var turn = beside.Session!.World.Enter();
            return [.. EntityManager.Instance!.networkedPlayers.Select(static player => player.networkedPlayerData.nickName.Value)];
        }
    }

    public override void Build()
    {
        PersistentData.RunOnStart();
        // Input has to come from the simulated devices before the first scene loads, as the mouse
        // hand works through them.
        World.Actions.source = new DeviceActions(World.Devices);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        mouse = new MouseHand(World, World.Devices);
        beside = ServerBeside.Add(World);
        yield return Wait.Run(Await(() => IsInMenu, "menu"));
        yield return Wait.RealSeconds(1);
        Mark("main menu");
        yield return Wait.Run(ChooseServer());

        // The server has not been opened yet, so this visit finds nobody at the address.
        yield return Wait.Run(Visit("online_by_address"));
        yield return Wait.Run(ReadRefusal("no server", "online_unreachable"));

        beside.Open();
        // Room for nobody, so even the first visitor finds the server full.
        beside.Session!.MostPlayers = 0;
        yield return Wait.Run(Visit("online_by_address"));
        yield return Wait.Run(ReadRefusal("full", "online_full"));

        beside.Kill();
        // This one has room, but its hosting service turns down each player session. The visit
        // goes through online_roam, so a matchmaker that names a server has to be in place first,
        // and is taken away again afterwards.
        beside.Open(new FullHouse());
        MatchmakingManager.Instance.service = new SureMatchmaker(new ServerAddress("10.0.0.1", ServerAddress.UsualPort));
        yield return Wait.Run(Visit("online_roam"));
        yield return Wait.Run(ReadRefusal("refused", "online_refused"));
        MatchmakingManager.Instance.service = null;
        beside.Kill();

        beside.Open();
        AddCompany();
        yield return Wait.Run(Visit("online_by_address"));
        // Two players are the company and himself. The scene is checked as well, because the
        // server may count him before his own hub has loaded.
        yield return Wait.Run(Await(() => beside.Session!.PlayerCount == 2 && World.Scenes.ActiveName == LevelManager.Instance.plateauScene.scenePath, "hub"));
        yield return Wait.RealSeconds(3);
        Check("server_knows_his_name", PlayerNames.Contains(ChosenName), string.Join(", ", PlayerNames));
        Mark("hub");
        yield return Wait.Run(PauseAndLeave());
        // Shows that leaving by himself does not keep him from coming back to the same running
        // server.
        yield return Wait.Run(Visit("online_by_address"));
        yield return Wait.Run(Await(() => beside.Session.PlayerCount == 2 && World.Scenes.ActiveName == LevelManager.Instance.plateauScene.scenePath, "hub again"));
        yield return Wait.RealSeconds(3);
        using (beside.Session.World.Enter())
            beside.Session.CloseWithin(3);
        // Half of the 3 s until the server closes, so the picture shows the announcement while he
        // is still connected.
        yield return Wait.RealSeconds(1.5f);
        Mark("server closes");
        yield return Wait.Run(Await(() => IsInMenu, "menu after the end"));
        yield return Wait.RealSeconds(1.2f);
        Mark("told in the menu");
        // The button belongs to the message, so finding it stands for the message being shown.
        // PauseAndLeave uses the same sign the other way round: who leaves by himself must not see
        // it.
        Check("end_is_told", mouse.Find("settings_reset_continue") is not null, "nothing says why he is back");
        yield return Wait.Run(mouse.Use("settings_reset_continue"));
    }

    // Somebody is there already, and flies past where players begin.
    private void AddCompany()
    {
        var start = Hub.Together.Start;
        // Circles ahead of the start: x swings 5 to either side, y stays 3 up, and z runs from 11
        // to 17. At time 0 the visitor is at (0, 3, 17) from the start.
        company = new Visitor(beside.NewLine, ServerAddress.ThisMachine, time => start + new Vector3(5 * (float)Math.Sin(time), 3, 14 + 3 * (float)Math.Cos(time)), isInHub: true);
        beside.Company = company.World;
    }

    private IEnumerator<Wait> PauseAndLeave()
    {
        yield return Wait.Run(mouse.Press(mouse.PauseKey));
        yield return Wait.RealSeconds(1);
        Mark("pause");
        yield return Wait.Run(mouse.Use("pause_menu_quit"));
        yield return Wait.Run(Await(() => IsInMenu, "menu after leaving"));
        yield return Wait.RealSeconds(1);
        // The one who remains is the company, so 1 means that the server has noticed his leaving.
        Check("leaves_the_server", beside.Session!.PlayerCount == 1, $"{beside.Session.PlayerCount} players are there");
        Check("nothing_to_tell", mouse.Find("settings_reset_continue") is null, "who leaves by himself knows why");
    }

    private IEnumerator<Wait> ChooseServer()
    {
        yield return Wait.Run(mouse.Use("menu_online"));
        yield return Wait.RealSeconds(0.8f);
        Mark("servers");
        yield return Wait.Run(mouse.Use("Address"));
        yield return Wait.RealSeconds(0.5f);
        // Empties the field with 16 strokes, two more than the text measured here has characters.
        // A longer text in the field would leave a rest in front of what is typed next.
        for (int i = 0; i < "localhost:7777".Length + 2; i++)
            yield return Wait.Run(mouse.Press(Control.Backspace));
        // No port is typed. The check below expects the usual one, so it also covers how a missing
        // port is filled in.
        foreach (var key in (Control[])[Control.Digit1, Control.Digit0, Control.Period, Control.Digit0, Control.Period, Control.Digit0, Control.Period, Control.Digit7])
        {
            // The stroke names a key but carries no written character. The press that follows
            // moves the key itself.
            World.Devices.ReportTyped(new KeyStroke(key, Written: '\0'));
            yield return Wait.Run(mouse.Press(key));
        }
        Mark("address");
        yield return Wait.Run(mouse.Use("online_address_done"));
        Check("address_is_kept", GameSettingsManager.serverAddress == new ServerAddress("10.0.0.7", ServerAddress.UsualPort), $"{GameSettingsManager.serverAddress}");
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(ChooseName());
        // Back to the main menu, where the first Visit expects to find menu_online.
        yield return Wait.Run(mouse.Use("menu_back"));
        yield return Wait.RealSeconds(0.5f);
    }

    private IEnumerator<Wait> ChooseName()
    {
        yield return Wait.Run(mouse.Use("Name"));
        yield return Wait.RealSeconds(0.5f);
        // Each letter is a button on the screen, found by the letter itself, so ChosenName may
        // only hold characters that have such a button.
        foreach (char letter in ChosenName)
            yield return Wait.Run(mouse.Use(letter.ToString()));
        Mark("name");
        yield return Wait.Run(mouse.Use("boards_name_done"));
        yield return Wait.RealSeconds(0.5f);
        Mark("servers with a name");
    }

    private IEnumerator<Wait> Visit(string way)
    {
        // After a visit he is there already.
        if (mouse.Find(way) is null)
            yield return Wait.Run(mouse.Use("menu_online"));
        yield return Wait.RealSeconds(0.5f);
        yield return Wait.Run(mouse.Use(way));
        yield return Wait.RealSeconds(0.3f);
        yield return Wait.Run(mouse.Use("menu_fly"));
    }

    // It must stay long enough to be read, and then lead back by itself.
    private IEnumerator<Wait> ReadRefusal(string what, string textId)
    {
        // Compares with the text in the language now in use, so the check holds whatever language
        // the game starts in.
        string expected = new LocalizableString(textId).GetValue();
        yield return Wait.Run(Await(() => Status == expected, what));
        // Taken when the message is first seen. The 5 s demanded below therefore include the
        // picture and the round through the languages, and a message that goes early fails even if
        // it was read.
        double shown = World.Clock.UnscaledTime;
        yield return Wait.RealSeconds(1.5f);
        Mark(what);
        // Must put the text back before it returns; otherwise the next wait would take the changed
        // text for the end of the message.
        yield return Wait.Run(TryLanguages(textId));
        yield return Wait.Run(Await(() => Status != expected, what + " ends"));
        Check($"{textId}_stays", World.Clock.UnscaledTime - shown >= 5, $"{World.Clock.UnscaledTime - shown:0.0} s");
        yield return Wait.Run(Await(() => IsInMenu && mouse.Find("Address") is not null, "address after " + what));
        yield return Wait.RealSeconds(0.8f);
    }

    public override void Finish()
    {
        company?.Dispose();
        // Starts a whole game, so it is left to measuring runs on Linux.
        if (Measures && OperatingSystem.IsLinux())
            TryAlone();
    }

    private void TryAlone()
    {
        string data = Directory.CreateTempSubdirectory("vorax-alone-").FullName;
        // Writes saved progress into an empty directory of its own, and the world is disposed
        // before the released game opens the same data.
        using (var progress = new World())
        {
            using var turn = progress.Enter();
            ReleasedGame.MakeProgress(progress, data);
        }
        var visit = AloneOnline.Try(new ReleasedGame("Vorax", data));
        // Arrives is null if he never got there. The figure is then infinite, and the comparison
        // below is false for null even against double.MaxValue, so the short form fails too.
        Figure("alone_time", visit.Arrives ?? double.PositiveInfinity, "s from the one button until somebody without any server sees the hub");
        // One start tells little about a machine that does much else.
        Check("alone_time", visit.Arrives <= (IsShort ? double.MaxValue : LongestWayAlone), $"more than {LongestWayAlone}");
        Check("nothing_is_left", visit.Left == 0, "the game was killed long ago, and its server still runs");
        Directory.Delete(data, recursive: true);
    }

    /// <summary>A hosting service that has given all places away.</summary>
    private sealed class FullHouse : IHosting
    {
        public string? Initialize() => null;

        public void ReportReady(ServerProcess process) { }

        public void ActivateGameSession() { }

        public bool awaitsPlayers => false;

        public bool AcceptPlayerSession(string playerSessionId, Action<string?> onAnswer)
        {
            // Answers null at once and returns false, which is how the refusal reaches the
            // visitor. The other members do nothing or give the plainest answer, as nobody is ever
            // let in.
            onAnswer(null);
            return false;
        }

        public bool RemovePlayerSession(string playerSessionId, bool mayReturn) => false;

        public void Close(Action<bool> onAnswer) => onAnswer(true);

        public void StartMatchBackfill(BackfillRequest request) { }

        public void StopMatchBackfill(BackfillRequest request) { }

        public void ReportEnding() { }

        public void Update() { }
    }

    private IEnumerator<Wait> TryLanguages(string textId)
    {
        var line = World.FindAny<LobbyStatusController>()!.statusText;
        string shown = line.Text;
        foreach (var language in Enum.GetValues<LocalizationManager.Language>())
        {
            if (language == LocalizationManager.Language.Undefined)
                continue;
            line.Text = LocalizationManager.Instance!.GetString(textId, language);
            // Gives the layout two frames to take up the new text before its size is judged.
            yield return Wait.Frame;
            yield return Wait.Frame;
            Check($"{textId}_fits", MenuTexts.FindOverflowing(World).Count == 0, $"not in {language}");
        }
        // Puts back what the lobby had written, which ReadRefusal goes on to compare.
        line.Text = shown;
    }

    private IEnumerator<Wait> Await(Func<bool> condition, string what)
    {
        double end = World.Clock.UnscaledTime + Patience;
        while (!condition() && World.Clock.UnscaledTime < end)
            yield return Wait.Frame;
        // Asks the condition again, so one that comes true on the last frame still passes. A
        // failure does not stop the script, and the message quotes the lobby's status to show
        // where it got stuck.
        Check("comes: " + what, condition(), $"not within {Patience} s; the lobby says \"{Status}\"");
    }
}
