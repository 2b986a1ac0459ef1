using System.Runtime.CompilerServices;
using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Sounds;
using Vorax.Content.Zones;

namespace Vorax.Content;

/// <summary>Everything that the game consists of, under the names that its rules use.</summary>
public static class GameContent
{
    public const string FirstScene = BootScenes.Splash;

    /// <summary>
    /// Makes what takes longest and belongs to no world. It may run on another thread, as long as nobody else touches the content meanwhile.
    /// </summary>
    public static void Prepare()
    {
        RuntimeHelpers.RunClassConstructor(typeof(LevelCatalogue).TypeHandle);
        Clouds.Prepare();
    }

    public static void Register(World world)
    {
        using var turn = world.Enter();
        PhysicsRules.Apply(world.Physics);
        SoundBanks.Register(world);
        BootScenes.Register(world.Scenes);
        LevelCatalogue.Register(world.Scenes);
    }
}
