using Vorax.Content.Boot;
using Vorax.Content.Sounds;
using Vorax.Content.Zones;

namespace Vorax.Content;

/// <summary>Everything that the game consists of, under the names that its rules use.</summary>
public static class GameContent
{
    public const string FirstScene = BootScenes.Splash;

    public static void Register(World world)
    {
        using var turn = world.Enter();
        PhysicsRules.Apply(world.Physics);
        SoundBanks.Register(world);
        BootScenes.Register(world.Scenes);
        LevelCatalogue.Register(world.Scenes);
    }
}
