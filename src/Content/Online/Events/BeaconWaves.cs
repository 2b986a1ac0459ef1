using Vorax.Content.Enemies;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Online;

/// <summary>Who comes to which beacon. Each is a fight of a minute or two for a handful of players.</summary>
internal static class BeaconWaves
{
    private static readonly Template Grunt = GruntTemplates.Grunt;
    private static readonly Template Zombie = ZombieGruntTemplate.Template;

    private static readonly List<SpawnWaveData> Arches =
    [
        Clear(1.5f, Group(Grunt, 6, Position.Random)),
        Clear(2, Group(Grunt, 5, Position.Random), Visitors(Zombie, 4, Position.Random, delay: 2)),
        Clear(2, Group(StingerTemplate.Template, 3, Position.Random), Group(Grunt, 8, Position.Random, delay: 2)),
    ];

    private static readonly List<SpawnWaveData> Crater =
    [
        Clear(1.5f, Group(RamTemplate.Template, 3, Position.Random)),
        Clear(2, Group(Grunt, 6, Position.Random), Group(RamTemplate.Template, 2, Position.Random, delay: 3)),
        Clear(2, Group(RamTemplate.Template, 5, Position.Random), Visitors(Zombie, 6, Position.Random, delay: 2)),
    ];

    private static readonly List<SpawnWaveData> Pylons =
    [
        Clear(1.5f, Group(StingerTemplate.Template, 3, Position.Random)),
        Clear(2, Group(Grunt, 7, Position.Random), Group(StingerTemplate.Template, 2, Position.Random, delay: 3)),
        Clear(2, Group(StingerTemplate.Template, 5, Position.Random), Group(Grunt, 6, Position.Random, delay: 3)),
    ];

    /// <summary>In the order of the beacons.</summary>
    public static readonly List<SpawnWaveData>[] All = [Arches, Crater, Pylons];
}
