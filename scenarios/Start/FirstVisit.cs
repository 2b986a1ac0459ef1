using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody who starts the game, picks the first level as soon as the menu answers, and fights. It lives inside the game's own
/// program and writes what he feels to its output.
/// </summary>
internal sealed class FirstVisit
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

    private readonly World world;
    private readonly Action draw;
    private readonly ScriptedActions player = new();
    private double frameBegan;
    private double slowest;
    private double slowestPicture;
    private bool hasBegun;

    private FirstVisit(World world)
    {
        this.world = world;
        draw = world.Draw!;
    }

    /// <summary>From the next picture on the script plays.</summary>
    public static void Begin(World world) => world.Draw = new FirstVisit(world).Draw;

    private static double Now => DateTime.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    private static double Setting(string name) => double.Parse(Environment.GetEnvironmentVariable(name)!, CultureInfo.InvariantCulture);

    private static void Tell(string figure, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure} {value}"));

    private void Draw()
    {
        if (!hasBegun)
        {
            hasBegun = true;
            world.Actions.Source = player;
            ScriptRunner.Start(world, Script());
        }
        double drawingBegan = ThreadTime.Milliseconds;
        slowest = Math.Max(slowest, drawingBegan - frameBegan);
        draw();
        frameBegan = ThreadTime.Milliseconds;
        slowestPicture = Math.Max(slowestPicture, frameBegan - drawingBegan);
    }

    private IEnumerator<Wait> Script()
    {
        var mouse = new Clicker(world, player);
        yield return Wait.Until(() => IsSeen(LevelManager.Instance.mainMenuScene) && mouse.Find("menu_play") is not null);
        yield return Wait.EndOfFrame;
        Tell("menu_time", Now - Setting(StartedAt));
        Tell("menu_work", ThreadTime.Milliseconds / 1000);
        // Other parts of it come with the graphics driver.
        Tell("icu", File.ReadAllText("/proc/self/maps").Contains("libicui18n") ? 1 : 0);
        Tell("openssl", File.ReadAllText("/proc/self/maps").Contains("Cryptography.Native.OpenSsl") ? 1 : 0);
        if (int.TryParse(Environment.GetEnvironmentVariable(ServerPort), out int port))
            yield return Wait.Run(VisitServer(mouse, port));
        double seconds = Setting(FightFor);
        if (seconds > 0)
        {
            yield return Wait.Run(EnterLevel(mouse));
            yield return Wait.Run(Fight((float)seconds));
        }
        world.Quit();
    }

    private IEnumerator<Wait> VisitServer(Clicker mouse, int port)
    {
        GameSettingsManager.serverAddress = new ServerAddress("127.0.0.1", port);
        yield return Wait.Run(mouse.Click("menu_online"));
        yield return Wait.Run(mouse.Click("online_by_address"));
        yield return Wait.Run(mouse.Click("menu_fly"));
        for (double end = world.Clock.UnscaledTime + LongestWay; !Bench.IsPlaying(world) && world.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
        Tell("visits", Bench.IsPlaying(world) ? 1 : 0);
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
        var guest = new MatchGuest(world, player);
        yield return Wait.Run(guest.WaitForPopup());
        PrepareScript();
        yield return Wait.Run(guest.GetReady());
        var bot = new FightBot(guest.Rig, player) { WantedSpeed = 45 };
        slowest = slowestPicture = 0;
        for (double end = world.Clock.UnscaledTime + seconds; world.Clock.UnscaledTime < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        Tell("first_fight", slowest);
        Tell("first_fight_picture", slowestPicture);
        Tell("kills", guest.Match.gameSessionInfo.killReports.Count);
    }

    private bool IsSeen(SceneReference scene) => world.Scenes.ActiveName == scene.scenePath && world.Drawing.Screen.Fade.A < Seen;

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
