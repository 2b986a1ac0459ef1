using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody who starts the game, picks the first level as soon as the menu answers, and fights. It lives inside the game's own
/// program and writes what he feels to its output.
/// </summary>
internal sealed class FirstVisit(World world) : HiddenScript(world)
{
    /// <summary>Tells the program when it was started: the runtime's own start counts, too.</summary>
    public const string StartedAt = "VORAX_STARTED_AT";

    /// <summary>Seconds to fight; 0 to leave once the menu answers.</summary>
    public const string FightFor = "VORAX_FIGHT_FOR";

    /// <summary>Where a server listens on this machine that he visits before he leaves; empty for none.</summary>
    public const string ServerPort = "VORAX_SERVER_PORT";

    private const float LongestWay = 30;

    /// <summary>Share of the view that a fade may still cover when somebody says: there it is.</summary>
    private const float Seen = 0.5f;

    private readonly ScriptedActions player = new();
    private double frameBegan;
    private double slowest;
    private double slowestPicture;

    private static double Now => DateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    private static double Setting(string name) => double.Parse(Environment.GetEnvironmentVariable(name)!, CultureInfo.InvariantCulture);

    private static void Tell(string figure, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure} {value}"));

    // Other parts of libicu come with the graphics driver.
    private static void TellLibraries()
    {
        const string ofLinux = "/proc/self/maps";
        string libraries = File.Exists(ofLinux) ? File.ReadAllText(ofLinux) : "";
        Tell("icu", libraries.Contains("libicui18n") ? 1 : 0);
        Tell("openssl", libraries.Contains("Cryptography.Native.OpenSsl") ? 1 : 0);
    }

    protected override void Draw()
    {
        double drawingBegan = ThreadTime.Milliseconds;
        slowest = Math.Max(slowest, drawingBegan - frameBegan);
        base.Draw();
        frameBegan = ThreadTime.Milliseconds;
        slowestPicture = Math.Max(slowestPicture, frameBegan - drawingBegan);
    }

    protected override IEnumerator<Wait> Play()
    {
        World.Actions.source = player;
        var mouse = new Clicker(World, player);
        yield return Wait.Until(() => IsSeen(LevelManager.Instance.mainMenuScene) && mouse.Find("menu_play") is not null);
        yield return Wait.EndOfFrame;
        Tell("menu_time", Now - Setting(StartedAt));
        Tell("menu_work", ThreadTime.Milliseconds / 1000);
        TellLibraries();
        if (int.TryParse(Environment.GetEnvironmentVariable(ServerPort), out int port))
            yield return Wait.Run(VisitServer(mouse, port));
        double seconds = Setting(FightFor);
        if (seconds > 0)
        {
            yield return Wait.Run(EnterLevel(mouse));
            yield return Wait.Run(Fight((float)seconds));
        }
        World.Quit();
    }

    private IEnumerator<Wait> VisitServer(Clicker mouse, int port)
    {
        GameSettingsManager.serverAddress = new ServerAddress("127.0.0.1", port);
        yield return Wait.Run(mouse.Click("menu_online"));
        yield return Wait.Run(mouse.Click("online_by_address"));
        yield return Wait.Run(mouse.Click("menu_fly"));
        for (double end = World.Clock.UnscaledTime + LongestWay; !Bench.IsPlaying(World) && World.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        Tell("visits", Bench.IsPlaying(World) ? 1 : 0);
    }

    private IEnumerator<Wait> EnterLevel(Clicker mouse)
    {
        yield return Wait.Run(mouse.Click("menu_play"));
        yield return Wait.Run(mouse.Click("level_name_1_1"));
        yield return Wait.Run(mouse.Click("menu_fly"));
        yield return Wait.Until(static () => SceneLoader.Instance is { loadingScene: true });
        double asked = Now;
        double worked = ThreadTime.Milliseconds;
        yield return Wait.Until(() => IsSeen(LevelManager.Instance.oilRigScene));
        yield return Wait.EndOfFrame;
        Tell("seen_time", Now - asked);
        Tell("seen_work", (ThreadTime.Milliseconds - worked) / 1000);
    }

    private IEnumerator<Wait> Fight(float seconds)
    {
        var guest = new MatchGuest(World, player);
        yield return Wait.Run(guest.WaitForPopup());
        PrepareScript();
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, player) { WantedSpeed = 45 };
        slowest = slowestPicture = 0;
        for (double end = World.Clock.UnscaledTime + seconds; World.Clock.UnscaledTime < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        Tell("first_fight", slowest);
        Tell("first_fight_picture", slowestPicture);
        Tell("kills", guest.Match.gameSessionInfo.killReports.Count);
    }

    private bool IsSeen(SceneReference scene) => World.Scenes.ActiveName == scene.scenePath && World.Drawing.Screen.Fade.A < Seen;

    // Players do not come with code that has to be compiled.
    private static void PrepareScript()
    {
        const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var type in (Type[])[typeof(FightBot), typeof(SwingBot), typeof(Gaze)])
        {
            foreach (var method in type.GetMembers(All).OfType<MethodBase>())
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
