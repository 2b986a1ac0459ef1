using Vorax.Content.Arenas;
using static Vorax.Content.Training.StraitsLayout;

namespace Vorax.Content.Training;

/// <summary>A way to learn to fly along: arches, towers and a ring over a misty sea, and a lighthouse at its end.</summary>
public static class Straits
{
    public static readonly Arena Arena = new()
    {
        Name = "Straits",
        Build = Build,
        HasBoards = false,
        Start = Start,
        Respawns = [Start],
        SpawnBounds = new Bounds(new Vector3(0, 200, 600), new Vector3(100, 60, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-420, -40, -160), new Vector3(420, 560, 1600)),
        FallHeight = -20,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Water_Fall,
        Vantage = new Vantage(new Vector3(0, 150, -40), new Vector3(0, 200, 400)),
        Views = [("ring", new Vantage(new(-60, 200, 430), new(0, 230, 700))), ("end", new Vantage(new(-120, 300, 900), new(0, 260, 1320)))],
    };

    private static IEnumerable<float> Build()
    {
        TrainingAir.Build();
        yield return 0.3f;
        TrainingLand.PutIslands(null, 1, Islands);
        int seed = Islands.Length + 1;
        foreach (var (z, halfWidth, height) in Arches)
            TrainingLand.Put(TrainingForms.Arch(halfWidth, height, 11, seed++), new Vector3(0, 0, z), Vector3.One);
        yield return 0.7f;
        foreach (var place in Towers)
            TrainingLand.PutTower(place, 285, 13);
        TrainingLand.PutTower(Lighthouse, 340, 16);
        TrainingLand.PutFairway(0, 2400);
        TrainingLand.PutRing(Ring, RingRadius);
        HookPointTemplate.Hang(HookPoints);
        yield return 1;
    }
}
