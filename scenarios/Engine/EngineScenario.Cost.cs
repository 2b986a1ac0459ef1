/*
 * Runs benchmarks once the scenario is over and the report wants measurements, and turns them into
 * figures with a pass or fail against fixed limits. Finish starts them one after another. Physics,
 * triggers, the pool and the first picture are timed by helper types; updates, toggling and draw
 * calls are measured here, each in a World of its own that is disposed at the end. Ratio does the
 * timing for the update benchmark, whose two sides add into the shared Sum.Total. ReportGarden is
 * not part of that chain: its caller hands it a frame cost already taken.
 */
using System.Diagnostics;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

// What the engine costs. Each thing is timed in turns with its plain counterpart, so whatever else the machine does slows
// down both; the median leaves out the rounds in which it slowed only one.
public sealed partial class EngineScenario
{
    private const float Step = 1 / 80f;
    private const int Adders = 10_000;
    /// <summary>
    /// Odd, so the sorted ratios have a true middle: index 100, with 100 rounds on either side.
    /// </summary>
    private const int Rounds = 201;
    private const int Toggles = 2000;
    private const int TenParts = 10;

    private const double MostPhysicsRatio = 1.15;
    private const double MostUpdateRatio = 3;
    private const double MostGarbage = 16;
    private const int MostDrawCalls = 60;
    private const double LongestPoolRound = 0.2;
    private const double MostTriggerRatio = 2;

    public override void Finish()
    {
        if (!Report.Measures)
            return;
        MeasurePhysics();
        MeasureTriggers();
        MeasureUpdates();
        MeasurePool();
        MeasureToggling();
        MeasureBodies();
        MeasureDrawing();
        MeasureStart();
    }

    /// <summary>
    /// Only the garbage is held to a limit; the frame time depends on the machine and is merely
    /// reported.
    /// </summary>
    private void ReportGarden(Cost cost)
    {
        Figure("frame_garbage", cost.Bytes, "bytes");
        Figure("frame_time", cost.Milliseconds, "ms");
        Check("frame_garbage", cost.Bytes <= MostGarbage, $"more than {MostGarbage} bytes a frame");
    }

    private void MeasurePhysics()
    {
        double ratio = PhysicsRatio.Measure();
        Figure("physics_ratio", ratio, "times");
        Check("physics_ratio", ratio <= MostPhysicsRatio, $"more than {MostPhysicsRatio} times the bare library");
    }

    private void MeasureTriggers()
    {
        double ratio = TriggerRatio.Measure();
        Figure("trigger_ratio", ratio, "times");
        Check("trigger_ratio", ratio <= MostTriggerRatio, $"more than {MostTriggerRatio} times the bare library");
    }

    private void MeasurePool()
    {
        double milliseconds = PoolCost.Measure();
        Figure("pool_ms", milliseconds, "ms");
        Check("pool_ms", milliseconds <= LongestPoolRound, $"a thousand objects out and back take longer than {LongestPoolRound} ms");
    }

    private void MeasureUpdates()
    {
        using var world = new World();
        // Held as the abstract Adder, so the plain loop makes an overridable call per object, as
        // the engine does for OnFrame. Both sides hold the same amounts, 0 to 9,999.
        var plain = new Adder[Adders];
        for (int i = 0; i < Adders; i++)
        {
            world.Create("Adder").Add<AdderPart>().Amount = i;
            plain[i] = new PlainAdder { Amount = i };
        }
        double ratio = Ratio(
            () => world.Frame(Step),
            () =>
            {
                foreach (var adder in plain)
                    adder.Run();
            });
        Figure("update_ratio", ratio, "times");
        Check("update_ratio", ratio <= MostUpdateRatio, $"more than {MostUpdateRatio} times a plain loop");
    }

    private void MeasureToggling()
    {
        using var world = new World();
        var thing = world.Create("Thing");
        thing.Add<SphereCollider>();
        thing.Add<Body>();
        for (int i = 0; i < TenParts; i++)
            thing.Add<AdderPart>();
        // The first run lets pools and buffers grow and code compile, so that the second shows
        // only what toggling keeps on allocating.
        Toggle();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Toggle();
        // Averaged over one switch off, one switch on and one frame together. The limit of 16
        // bytes thus allows 32,000 for the whole run. Only allocations on this thread are counted.
        double bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Toggles;
        Figure("toggle_garbage", bytes, "bytes");
        Check("toggle_garbage", bytes <= MostGarbage, $"more than {MostGarbage} bytes each time");

        void Toggle()
        {
            for (int i = 0; i < Toggles; i++)
            {
                thing.SetActive(false);
                thing.SetActive(true);
                world.Frame(Step);
            }
        }
    }

    private void MeasureDrawing()
    {
        const int Things = 2000;
        const int Kinds = 10;
        using var world = new World();
        var meshes = new Mesh[Kinds];
        var materials = new Material[Kinds];
        for (int i = 0; i < Kinds; i++)
        {
            meshes[i] = new MeshBuilder().Cylinder(Vector3.Zero, Vector3.UnitY, 0.4f, 3 + i).Build($"Prism {i}");
            materials[i] = new Material(Shaders.Lit) { Color = Heat.Evaluate(i / (Kinds - 1f)) };
        }
        for (int i = 0; i < Things; i++)
        {
            var thing = world.Create("Thing");
            // Fills layers of 50 by 8, three units apart in depth. Thing 437 lands at x = 12, y =
            // 0, z = 23, because the divisions are between integers.
            thing.Position = new Vector3(i % 50 - 25, i / 50 % 8, 20 + i / 400 * 3);
            // The mesh changes with each object and the material with each ten, which makes 100
            // pairs of 20 objects. The limit of 60 calls is below the number of pairs, so one call
            // per pair would already fail.
            thing.Add<MeshRenderer>().Show(meshes[i % Kinds], materials[i / Kinds % Kinds]);
        }
        world.Create("Eye").Add<Camera>();
        world.Create("Sun").Add<Light>().Object.Forward = new Vector3(1, -1, 1);

        using var window = new Window(new WindowOptions { Width = 640, Height = 360, IsOffscreen = true });
        using var renderer = new Renderer(window.Gl);
        world.Frame(Step);
        renderer.Draw(world, window.Width, window.Height);
        int calls = world.Drawing.Cost.Calls;
        Figure("draw_calls", calls, "calls");
        // Zero fails too, so a picture in which nothing was drawn does not pass as a cheap one.
        Check("draw_calls", calls is > 0 and <= MostDrawCalls, $"more than {MostDrawCalls} for {Things} objects");
    }

    private void MeasureStart()
    {
        var (seconds, starts) = FirstPicture.Measure(Name);
        Figure("first_frame", seconds, "seconds");
        Figure("first_frame_starts", starts, "times a bare start");
        Check("first_frame", starts <= FirstPicture.MostBareStarts, $"more than {FirstPicture.MostBareStarts} times a bare start, or never");
    }

    /// <summary>How many times as long the first takes as the second.</summary>
    private static double Ratio(Action first, Action second)
    {
        const int WarmUpRounds = 60;
        var ratios = new double[Rounds];
        for (int i = -WarmUpRounds; i < Rounds; i++)
        {
            // The cast makes this a floating-point division: a second action too short for the
            // clock gives infinity, which sorts to the end, and not an exception.
            double ratio = Ticks(first) / (double)Ticks(second);
            if (i >= 0)
                ratios[i] = ratio;
        }
        Array.Sort(ratios);
        return ratios[Rounds / 2];

        static long Ticks(Action work)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            return Stopwatch.GetTimestamp() - start;
        }
    }

    private static class Sum
    {
        /// <summary>
        /// A long, because one pass adds 49,995,000 and an int would overflow after 42 passes.
        /// Writing here also gives both loops a visible result, so their work cannot be dropped.
        /// </summary>
        public static long Total;
    }

    private sealed class AdderPart : Component
    {
        public int Amount;

        protected override void OnFrame() => Sum.Total += Amount;
    }

    private abstract class Adder
    {
        public int Amount;

        public abstract void Run();
    }

    private sealed class PlainAdder : Adder
    {
        public override void Run() => Sum.Total += Amount;
    }
}
