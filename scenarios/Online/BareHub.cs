namespace Vorax.Scenarios;

/// <summary>The hubs without land and sky, for those who have no eyes and build them often.</summary>
public static class BareHub
{
    public static void Register(World world)
    {
        using var turn = world.Enter();
        var levels = LevelManager.Instance;
        world.Scenes.Register(levels.plateauScene.scenePath, Build);
        world.Scenes.Register(levels.multiplayerGameScene.scenePath, Build);
    }

    private static void Build() => new GameObject("Hub").Enter().Add<EntityManager>();
}
