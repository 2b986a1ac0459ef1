using Vorax.Content.Enemies;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Online;

/// <summary>
/// Who comes to which beacon, from where, and in which order: after an evening one knows each. The last wave of all brings a guest from
/// another. Each is a fight of a minute or two for a handful of players.
/// </summary>
internal static class BeaconWaves
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;
    private static readonly Template Stinger = StingerTemplate.Template;
    private static readonly Template Ram = RamTemplate.Template;
    private static readonly Template Guardian = GuardianTemplate.Template;
    private static readonly Template Warhead = WarheadTemplate.Template;
    private static readonly Template Mechanic = MechanicTemplate.Template;
    private static readonly Template Inkmaster = InkmasterTemplate.Template;

    /// <summary>Out of the great arch, behind the beacon.</summary>
    private static readonly Vector3 FromArch = new(36, 12, -11);

    /// <summary>Out of the lava.</summary>
    private static readonly Vector3 FromLava = new(0, -34, 0);

    /// <summary>Down from the storm.</summary>
    private static readonly Vector3 FromStorm = new(0, 42, 0);

    /// <summary>Whoever reaches it and fells it has won.</summary>
    private static readonly SpawnDefinition Heart = new()
    {
        entityPrefab = BrainTemplates.GuardedBrain,
        position = Position.Center,
        positionOffset = FromStorm / 2,
        endGameOnEntitiesCleared = true,
    };

    /// <summary>Riders: squads behind the shield of their leader, and a serpent that hunts with them.</summary>
    private static readonly List<SpawnWaveData> Arches =
    [
        Clear(1.5f, [.. Squad(4, FromArch), Group(Grunt, 3, Position.Random, delay: 3)]),
        Clear(2, Group(TwisterTemplates.Twister, 1, Position.Center, beside: FromArch), Group(Grunt, 6, Position.Random, delay: 2), Group(Warhead, 2, Position.Random, delay: 2)),
        Clear(2, [.. Squad(5, FromArch), .. Squad(3, -FromArch, delay: 4), Group(Mechanic, 1, Position.Random, delay: 2), Group(Guardian, 1, Position.Random)]),
    ];

    /// <summary>The dead: whoever falls is raised by those who still fly, until nobody is left who could.</summary>
    private static readonly List<SpawnWaveData> Crater =
    [
        Clear(1.5f, Group(Grunt, 7, Position.Random), Risen(Zombie, 4, delay: 1)),
        Clear(2, Group(Ram, 5, Position.Center, beside: FromLava), Group(Grunt, 5, Position.Random, delay: 2), Risen(Zombie, 5, delay: 1)),
        Clear(2, Risen(Zombie, 4, delay: 1), Risen(TwisterTemplates.ZombieTwister, 1, delay: 1), Group(Ram, 3, Position.Center, delay: 4, beside: FromLava), Group(Stinger, 2, Position.Random, delay: 2)),
    ];

    /// <summary>A fortress: guardians shield all others, and then a brain comes down with its guards about it.</summary>
    private static readonly List<SpawnWaveData> Pylons =
    [
        Clear(1.5f, Group(Guardian, 1, Position.Center, beside: FromStorm), Group(Grunt, 6, Position.Random, delay: 1)),
        Clear(2, Group(Stinger, 4, Position.Center, beside: FromStorm), Group(Guardian, 1, Position.Random, delay: 2), Group(Grunt, 5, Position.Random, delay: 1), Group(Inkmaster, 2, Position.Random)),
        Clear(2, Heart, Group(Stinger, 3, Position.Random, delay: 3), Group(Ram, 2, Position.Random, delay: 2)),
    ];

    /// <summary>In the order of the beacons.</summary>
    public static readonly List<SpawnWaveData>[] All = [Arches, Crater, Pylons];

    /// <summary>In a rush they race the players to what these have won.</summary>
    public static readonly SpawnDefinition Thieves = Group(PointEaterTemplate.Template, 2, Position.Random);

    private static SpawnDefinition[] Squad(int followers, Vector3 from, float delay = 0) =>
        [Group(ZoidTemplate.Leader, 1, Position.Center, delay, from), Group(ZoidTemplate.Follower, followers, Position.Center, beside: from)];

    private static SpawnDefinition Risen(Template kind, int count, float delay) => Visitors(kind, count, Position.Center, delay, FromLava);
}
