using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Match;

namespace Vorax.Scenarios;

/// <summary>Arenas without a match: nothing to shoot, no clock, all the room to fly.</summary>
internal static class FreeArena
{
    /// <summary>Makes the arena the present scene, its player at the start.</summary>
    public static void Load(World world, Arena arena)
    {
        string scene = arena.Name + " without a match";
        if (!world.Scenes.Has(scene))
            world.Scenes.Register(scene, () => Build(arena));
        SimplePool.UnloadAll();
        world.Scenes.Load(scene);
    }

    private static IEnumerable<float> Build(Arena arena)
    {
        LastingSystems.Ensure(arena.Start);
        foreach (float progress in arena.Build())
            yield return progress;
        var rules = new GameObject("Rules");
        rules.Add<EntityManager>();
        rules.Add<GameManager>().gameMode = GameManager.GameMode.Sandbox;
        var start = new GameObject("Start", rules) { LocalPosition = arena.Start };
        start.Add<FreeFlight>();
        rules.Add<SpawnManager>().playerRespawnFallbackTransform = start;
        OuterWalls.Add(rules, arena.Walls);
        rules.Enter();
    }
}
