/*
 * Takes the pictures of the hub and compares what drawing it costs with what the catalogued arenas
 * cost. `Picture` runs when the script does not measure: `Only` can narrow it to the screens or
 * the cast, and without `Only` it goes on to the views and the wheel. `MeasureViews` needs none of
 * that: it loads each arena into a world of its own through `LookAround`, draws them all with one
 * offscreen window and renderer, and holds the hub against the highest figures.
 */
using Vorax.Content.Arenas;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

// How it looks, and what that costs.
public sealed partial class HubScenario
{
    /// <summary>
    /// The hub may cost 1.2 times the highest figure: where the dearest arena takes 500 calls, 600
    /// still pass and 601 do not.
    /// </summary>
    private const double DearestShare = 1.2;

    private IEnumerator<Wait> Picture()
    {
        if (Only is null or "screens")
            yield return Wait.Run(PictureScreens());
        if (Only is null or "cast")
            yield return Wait.Run(PictureCast());
        // A named part is done by now; the views and the wheel come only when nothing was named.
        if (Only is not null)
            yield break;
        yield return Wait.Seconds(1);
        Mark("start");
        yield return Wait.Frame;
        var eye = World.Create("Eye");
        eye.Add<Camera>().Priority = 100;
        foreach (var (moment, vantage) in Place.Views)
        {
            eye.SetPose(vantage.Place, Maths.LookRotation(vantage.Sight - vantage.Place));
            // One frame lies between pose and mark, another between mark and next pose, so that no
            // picture falls into a move.
            yield return Wait.Frame;
            Mark(moment);
            yield return Wait.Frame;
        }
        yield return Wait.Run(PictureWheel());
    }

    // The same moment in two worlds that know each other only through their server.
    private IEnumerator<Wait> PictureWheel()
    {
        using var bench = new Bench(seed: 9, isArena: false, age: 24 * Hour);
        bench.Run(0.5);
        // The lines differ, 0.1 and 0.2 seconds there and back, so the wheels must agree in spite
        // of unequal delay.
        for (int i = 0; i < 2; i++)
            Arrive(bench, bench.Add(RoundTrip * (i + 1), LostShare));
        bench.Run(3);
        foreach (var client in bench.Clients)
        {
            var eye = client.World.Create("Eye");
            eye.Add<Camera>().Priority = 100;
            var place = FiveWorldsLayout.HaloMiddle + new Vector3(-90, 70, -90);
            eye.SetPose(place, Maths.LookRotation(FiveWorldsLayout.HaloMiddle - place));
        }
        bench.Run(0.1);
        for (int i = 0; i < bench.Clients.Count; i++)
            Mark($"wheel on client {i + 1}", bench.Clients[i].World);
        yield return Wait.Frame;
    }

    // The same glances into every place: from its start, and from all that is worth a picture.
    private void MeasureViews()
    {
        using var window = new Window(new() { IsOffscreen = true, HasDriverThread = true, Width = 320, Height = 180 });
        using var renderer = new Renderer(window.Gl);
        var (calls, triangles) = (0, 0);
        foreach (var arena in ArenaCatalogue.All)
        {
            // Calls and triangles keep their own maximum, so the two may stem from different
            // arenas.
            var cost = LookAround(arena, window, renderer);
            (calls, triangles) = (Math.Max(calls, cost.Calls), Math.Max(triangles, cost.Triangles));
        }
        var hub = LookAround(Place, window, renderer);
        Figure("dearest_view_calls", hub.Calls / (double)calls, $"of the {calls} of the campaign's dearest place");
        Figure("dearest_view_triangles", hub.Triangles / (double)triangles, $"of the {triangles} of the campaign's dearest place");
        Check("no_dearer_calls", hub.Calls <= calls * DearestShare, $"{hub.Calls} calls");
        Check("no_dearer_triangles", hub.Triangles <= triangles * DearestShare, $"{hub.Triangles} triangles");
    }

    private static (int Calls, int Triangles) LookAround(Arena arena, Window window, Renderer renderer)
    {
        using var world = new World { Storage = new MemoryStorage() };
        using var turn = world.Enter();
        world.Scenes.Register(arena.Name, arena.Build);
        world.Scenes.Load(arena.Name);
        // The sea is laid only where somebody draws.
        world.Draw = static () => { };
        var eye = world.Create("Eye");
        // The camera must outlive a change of scene, or there would be nothing to look through.
        eye.KeepAcrossScenes();
        eye.Add<Camera>().Priority = 100;
        world.Frame(0.01f);
        var (calls, triangles) = (0, 0);
        Vantage start = new(arena.Start + new Vector3(0, EyeHeight, 0), new Vector3(0, 110, 0));
        // The start and the main vantage come before the listed views, so an arena with three
        // views is drawn five times.
        foreach (var vantage in (Vantage[])[start, arena.Vantage, .. arena.Views.Select(static view => view.Vantage)])
        {
            eye.SetPose(vantage.Place, Maths.LookRotation(vantage.Sight - vantage.Place));
            world.Frame(0.01f);
            world.Frame(0.01f);
            renderer.Draw(world, window.Width, window.Height);
            (calls, triangles) = (Math.Max(calls, world.Drawing.Cost.Calls), Math.Max(triangles, world.Drawing.Cost.Triangles));
        }
        // Waits until the GL has carried out all commands, before the world is disposed on return.
        window.Gl.Finish();
        return (calls, triangles);
    }
}
