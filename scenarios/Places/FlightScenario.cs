using Vorax.Content.Arenas;
using Vorax.Content;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>
/// A flight through each arena alone and through each level in the middle of its fight, and what pictures and frames cost.
/// </summary>
public sealed class FlightScenario : Scenario
{
    private const float WarmUpSeconds = 30;
    private const float FlightSeconds = 30;

    /// <summary>Small pictures, and in flight not all of them: their calls and triangles are those of large ones.</summary>
    private const int Width = 320;
    private const int Height = 180;
    private const int FramesPerPicture = 40;

    private const int MostCalls = 400;
    private const int MostTriangles = 600_000;
    private const double MostMilliseconds = 2;
    private const int MostBytes = 16;

    private bool isBooting = true;
    private readonly List<double> submitting = new(4096);
    private int calls;
    private int triangles;

    public override string Name => "flight";

    public override string About => "a flight through each level: calls, triangles, time and garbage of its pictures";

    /// <summary>For each place and each level of the campaign.</summary>
    public override float Seconds => 80 * (ArenaCatalogue.WithHub.Count + 25);

    public override bool MeasuresSpeed => true;

    private static List<LevelData> Campaign => LevelManager.Instance.adventureLevels.levelList;

    /// <summary>One alone when it is named.</summary>
    private IReadOnlyList<LevelData> Levels => Only is null ? SomeOf(Campaign) : Campaign.FindAll(level => level.levelName == Only);

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        using var window = Measures ? new Window(new() { IsOffscreen = true, HasDriverThread = true, Width = Width, Height = Height }) : null;
        using var renderer = window is null ? null : new Renderer(window.Gl);
        if (renderer is not null)
            World.Draw = () => DrawSome(renderer, window!);
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        isBooting = false;
        foreach (var arena in Only is null ? SomeOf(ArenaCatalogue.WithHub) : ArenaCatalogue.WithHub.Where(arena => arena.Name == Only))
        {
            FreeArena.Load(World, arena);
            yield return Wait.Seconds(0.5f);
            var bot = new FightBot(EntityManager.Instance!.player!, Player) { Shoots = false };
            string name = arena.Name.ToLowerInvariant().Replace(' ', '_');
            yield return Wait.Run(Fly(bot, name));
        }
        foreach (var level in Levels)
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.GetReady());
            var bot = new FightBot(guest.Rig, Player);
            yield return Wait.Run(guest.Begin(bot));
            guest.Rig.healthMax = 1000;
            guest.Rig.Reset();
            yield return Wait.Run(Fly(bot, level.levelName.ToLowerInvariant().Replace('-', '_')));
        }
        World.Draw = null;
    }

    private void DrawSome(Renderer renderer, Window window)
    {
        // What is shown in advance must be drawn, or the fight pays for it.
        bool isPreparing = isBooting || SceneLoader.Instance is { loadingScene: true };
        if (!isPreparing && World.Clock.FrameNumber % FramesPerPicture != 0)
            return;
        double start = ThreadTime.Milliseconds;
        renderer.Draw(World, window.Width, window.Height);
        submitting.Add(ThreadTime.Milliseconds - start);
        var cost = World.Drawing.Cost;
        calls = Math.Max(calls, cost.Calls);
        triangles = Math.Max(triangles, cost.Triangles);
        window.Gl.Finish();
    }

    private IEnumerator<Wait> Fly(FightBot bot, string name)
    {
        for (double end = World.Clock.Time + WarmUpSeconds; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
        }
        Mark(name);
        submitting.Clear();
        (calls, triangles) = (0, 0);
        var litter = new Litter(World.Clock);
        for (double end = World.Clock.Time + FlightSeconds; World.Clock.Time < end;)
        {
            bot.Play();
            yield return Wait.Frame;
            litter.Watch();
        }
        Mark($"{name} later");
        bot.Stop();
        if (Measures)
            Judge(name, litter.Usual);
        yield return Wait.Frame;
    }

    private void Judge(string name, double garbage)
    {
        submitting.Sort();
        double median = submitting[submitting.Count / 2];
        Figure($"{name}_draw_calls", calls, "calls");
        Figure($"{name}_triangles", triangles, "triangles");
        Figure($"{name}_submit_ms", median, "ms of the game's own work for the middle picture");
        Figure($"{name}_frame_garbage", garbage, "bytes");
        Check($"{name}_draw_calls", calls < MostCalls, $"{calls} calls in a picture");
        Check($"{name}_triangles", triangles < MostTriangles, $"{triangles} triangles in a picture");
        Check($"{name}_frame_garbage", garbage <= MostBytes, $"{garbage:0.0} bytes a frame");
        Check($"{name}_submit_ms", median < MostMilliseconds, $"{median:0.00} ms for half of the pictures");
    }
}
