/*
 * Draws a crowd of turning objects into an offscreen window and checks calls, garbage and the wait
 * for the first picture. Build spreads the meshes and materials over the objects, and Script
 * measures only when asked to, then marks one picture. MeasureDrawing opens the window, and
 * Measure draws unmeasured frames before the measured ones. Both go through Draw, which turns
 * every object first.
 */
using System.Diagnostics;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>2,000 objects of 10 meshes and 10 materials, all moving, and what it costs to draw them.</summary>
public sealed class CrowdScenario : Scenario
{
    private const int Things = 2000;
    private const int Kinds = 10;
    /// <summary>
    /// Fewer than the 100 pairs of mesh and material in the crowd, so a call for each pair would
    /// already be too many.
    /// </summary>
    private const int MostCalls = 60;
    /// <summary>
    /// For one picture, as a mean: 960 bytes over all 60 measured ones.
    /// </summary>
    private const int MostBytes = 16;
    private const int WarmFrames = 60;
    private const int MeasuredFrames = 60;

    private readonly List<GameObject> things = [];

    public override string Name => "crowd";

    public override string About => "2,000 moving objects of 10 meshes and 10 materials: calls, time and garbage of drawing";

    public override float Seconds => 60;

    public override bool MeasuresSpeed => true;

    public override void Build()
    {
        World.Create("Camera").Add<Camera>();
        World.Create("Sun").Add<Light>().Color = Color.White * 1.5f;
        var meshes = new Mesh[Kinds];
        var materials = new Material[Kinds];
        for (int i = 0; i < Kinds; i++)
        {
            meshes[i] = new MeshBuilder().Crystal(-Vector3.UnitY, Vector3.UnitY, 0.7f, i + 3).Build($"Crystal {i + 3}");
            materials[i] = new Material(Shaders.Lit) { Color = Color.FromHsv(i / (float)Kinds, 0.7f, 0.9f) };
        }
        // A fixed seed, so that each run draws the same crowd and its figures can be compared.
        var chance = new Rng(1);
        for (int i = 0; i < Things; i++)
        {
            var thing = World.Create("Thing");
            thing.Position = chance.InsideUnitSphere * 30 + Vector3.UnitZ * 45;
            // The material changes after every ten objects, so that all pairs occur: object 37
            // gets mesh 7 and material 3. Each of the 100 pairs comes 20 times.
            thing.Add<MeshRenderer>().Show(meshes[i % Kinds], materials[i / Kinds % Kinds]);
            things.Add(thing);
        }
    }

    public override IEnumerator<Wait> Script()
    {
        if (Measures)
            MeasureDrawing();
        Mark("crowd");
        yield return Wait.Frame;
    }

    private void MeasureDrawing()
    {
        try
        {
            using var window = new Window(new WindowOptions { IsOffscreen = true, HasDriverThread = true });
            Measure(window);
        }
        catch (StartFailure failure)
        {
            // Where no window can be opened the scenario fails this check and still goes on to its
            // picture.
            Check("picture", false, failure.Message);
        }
    }

    private void Measure(Window window)
    {
        using var renderer = new Renderer(window.Gl);
        var (seconds, starts) = FirstPicture.Measure(Name);
        Figure("first_frame", seconds, "s until the first picture is saved");
        Figure("first_frame_starts", starts, "times a bare start");
        Check("first_frame_soon", starts <= FirstPicture.MostBareStarts, $"more than {FirstPicture.MostBareStarts} times a bare start");
        // What is made only once, in the first pictures, shall not count as the cost of each.
        for (int i = 0; i < WarmFrames; i++)
            Draw(window, renderer);
        // Counts this thread only; what other threads allocate does not show in the figure.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        double worked = ThreadTime.Milliseconds;
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < MeasuredFrames; i++)
            Draw(window, renderer);
        double whole = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // The thread's own time, unlike the clock's time above, which also holds the waiting for
        // the driver.
        worked = ThreadTime.Milliseconds - worked;
        double garbage = (GC.GetAllocatedBytesForCurrentThread() - bytes) / (double)MeasuredFrames;
        var cost = World.Drawing.Cost;
        Figure("draw_calls", cost.Calls, "calls");
        Figure("triangles", cost.Triangles, "triangles");
        Figure("submit_time", worked / MeasuredFrames, "ms of the game's own work for a picture");
        Figure("picture_time", whole / MeasuredFrames, "ms until it is there, most of them the driver's");
        Figure("draw_garbage", garbage, "bytes");
        Check("few_calls", cost.Calls <= MostCalls, $"{cost.Calls} calls for {Things} objects");
        Check("no_garbage", garbage <= MostBytes, $"{garbage:0} bytes a picture");
    }

    private void Draw(Window window, Renderer renderer)
    {
        var turn = Quaternion.CreateFromYawPitchRoll(0.02f, 0.01f, 0);
        // Everything moves before each picture, so nothing can be reused from the last one as if
        // it stood still.
        foreach (var thing in things)
            thing.LocalRotation *= turn;
        renderer.Draw(World, window.Width, window.Height);
        // Waits until the picture is really drawn. Without it the clock would stop while work is
        // still queued, and that work would fall into later frames.
        window.Gl.Finish();
    }
}
