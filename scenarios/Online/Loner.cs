using System.Diagnostics;
using System.Globalization;

namespace Vorax.Scenarios;

/// <summary>
/// Somebody who plays online without any server to go to. He lives inside the game's own program, tells when he sees the hub, and stays there.
/// </summary>
internal sealed class Loner(World world) : HiddenScript(world)
{
    /// <summary>The first port that the game may use for a server; set where he shall play.</summary>
    public const string Port = "VORAX_ALONE_FROM";

    /// <summary>Seconds from the one button until he sees the hub.</summary>
    public const string Arrives = "arrives";

    /// <summary>Share of the view that a fade may still cover when somebody says: there it is.</summary>
    private const float Seen = 0.5f;

    protected override IEnumerator<Wait> Play()
    {
        HomeServers.Instance.firstPort = int.Parse(Environment.GetEnvironmentVariable(Port)!, CultureInfo.InvariantCulture);
        var player = new ScriptedActions();
        World.Actions.source = player;
        var mouse = new Clicker(World, player);
        yield return Wait.Until(() => mouse.Find("menu_online") is not null && World.Drawing.Screen.Fade.A < Seen);
        yield return Wait.Run(mouse.Click("menu_online"));
        yield return Wait.Until(() => mouse.Find("menu_fly") is not null);
        yield return Wait.RealSeconds(0.5f);
        var way = Stopwatch.StartNew();
        yield return Wait.Run(mouse.Click("menu_fly"));
        yield return Wait.Until(() => Bench.IsPlaying(World) && World.Drawing.Screen.Fade.A < Seen);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{Arrives} {way.Elapsed.TotalSeconds}"));
        if (World.Scenes.ActiveName != LevelManager.Instance.plateauScene.scenePath)
            World.Quit();
    }
}
