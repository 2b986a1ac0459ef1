using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;
using Vorax.Content.Weapons;
using static Vorax.AudioManager.MusicEvents;
using static Vorax.Campaign.EndlessLevelData;
using static Vorax.Entities.PlayerEntity;
using Place = Vorax.Campaign.LevelData.LevelEnvironments;

namespace Vorax.Content.Endless;

/// <summary>
/// What endless levels are built from. A new enemy, weapon or place is one line in its list. The order in the lists is a part
/// of what a seed means: new lines go to the end.
/// </summary>
public static class EndlessCatalogue
{
    /// <summary>Places that this version does not have are left out.</summary>
    private static readonly (Place Place, AudioManager.MusicEvents Music)[] Places =
    [
        (Place.OilRig, Music_Play_Rig), (Place.City, Music_Play_City), (Place.Desert, Music_Play_Desert), (Place.Electro, Music_Play_Electro),
        (Place.Volcano, Music_Play_Volcano), (Place.IceMountain, Music_Play_Stage1), (Place.Void, Music_Play_Stage2),
    ];

    private static readonly EndlessKind[] Enemies =
    [
        new(GruntTemplates.Grunt, worth: 5),
        new(GruntTemplates.GuardedGrunt, worth: 8) { From = 2 },
        new(ZombieGruntTemplate.Template, worth: 4),
        new(WarheadTemplate.Template, worth: 10) { From = 1 },
        new(ScorcherTemplate.Template, worth: 10) { From = 1 },
        new(MineTemplate.Template, worth: 2) { Weight = 0.25f },
        new(GuardianTemplate.Template, worth: 9) { From = 2, Weight = 0.25f },
        new(InkmasterTemplate.Template, worth: 10) { From = 3, Weight = 0.25f },
        new(ZoidTemplate.Template, worth: 5),
        new(StingerTemplate.Template, worth: 8),
        new(RamTemplate.Template, worth: 8) { From = 1, Among = PlayerEntityType.Stinger },
        new(MechanicTemplate.Template, worth: 8) { From = 2, Among = PlayerEntityType.Guardian },
        new(PointEaterTemplate.Template, worth: 4) { Among = PlayerEntityType.Tracer, Weight = 0.25f },
        new(TwisterTemplates.Twister, worth: 10) { From = 2, Weight = 0.25f },
        new(BrainTemplates.Brain, worth: 35) { From = 4, Among = PlayerEntityType.Inkmaster, Weight = 0.25f },
        new(SharpshooterTemplate.Template, worth: 9) { From = 1, Among = PlayerEntityType.Scorcher },
        new(BombardierTemplate.Template, worth: 9) { From = 2, Among = PlayerEntityType.Warhead },
        new(FlyingMines.Drifting, worth: 2) { Among = PlayerEntityType.Mine },
        new(FlyingMines.Greedy, worth: 3) { From = 1, Among = PlayerEntityType.Mine },
        new(FlyingMines.Hunting, worth: 4) { From = 2, Among = PlayerEntityType.Mine },
        new(FlyingMines.Pack, worth: 3) { From = 2, Among = PlayerEntityType.Mine },
        new(ClusterBombTemplate.Template, worth: 2) { Among = PlayerEntityType.Tracer, Weight = 0.25f },
        new(GuardPost.Template, worth: 25) { From = 4, Among = PlayerEntityType.Guardian, Weight = 0.25f },
    ];

    private static readonly WeaponTypeDefinition[] Weapons =
    [
        Offer(PlayerHand.HandObjects.ChargeUpGun, ChargeUpGunTemplate.Pickup),
        Offer(PlayerHand.HandObjects.LaserGun, LaserGunTemplate.Pickup),
        Offer(PlayerHand.HandObjects.LightningGun, LightningGunTemplate.Pickup),
        Offer(PlayerHand.HandObjects.MissileLauncher, MissileLauncherTemplate.Pickup),
        Offer(PlayerHand.HandObjects.GrenadeLauncher, GrenadeLauncherTemplate.Pickup),
        Offer(PlayerHand.HandObjects.BlackHoleGun, BlackHoleGunTemplate.Pickup),
    ];

    /// <summary>A run there ends with the core as well.</summary>
    private static readonly Template CoreOverFire =
        ArenaPiece.Of("Endless core", SafetyNet.Soft.At(0, 0, 0), PowerCoreTemplate.Frail.At(0, 118, 0), Bombs.Template.At(0, 0, 0));

    private static readonly Template Open = ArenaPiece.Of("Endless arena", SafetyNet.Soft.At(0, 0, 0), Bombs.Template.At(0, 0, 0));

    public static EndlessLevelData Build()
    {
        var blocks = new EndlessLevelData
        {
            levelDefinitions = [.. Places.Where(static entry => LevelManager.Instance.HasPlace(entry.Place)).Select(static entry => Furnish(entry.Place, entry.Music))],
            spawnDefinitions = [.. Enemies.SelectMany(static kind => kind.Groups)],
            budgetIncreasePerDifficultyLevel = 7,
            weaponTypeDefinitions = [.. Weapons],
            bonusWaveWeights =
            [
                new(BonusWaveStyles.Weapon, 0.5f), new(BonusWaveStyles.Shard, 0.25f), new(BonusWaveStyles.HealthShard, 0.7f),
                new(BonusWaveStyles.Tracer, 0.35f), new(BonusWaveStyles.GoldenTracer, 0.2f),
            ],
            shardPrefab = Pickups.Shard,
            healthShardPrefab = Pickups.HealthShard,
        };
        foreach (var kind in Enemies)
            blocks.entityTypeDefinitions.TryAdd(kind.Type, new EntityTypeDefinition(kind.Weight, minArchtypeWeight: 0.2f));
        return blocks;
    }

    // Nobody fights in its wave: what left with that would be gone at once.
    private static WeaponTypeDefinition Offer(PlayerHand.HandObjects weapon, Template pickup) =>
        new(weapon, new SpawnWaveData.SpawnDefinition { entityPrefab = pickup, position = SpawnWaveData.Position.Center });

    private static EndlessLevelDefinition Furnish(Place place, AudioManager.MusicEvents music) => new()
    {
        levelEnvironment = place,
        levelMusic = music,
        levelLayouts = place == Place.Volcano ? [LayOut(Open), LayOut(CoreOverFire)] : [LayOut(Open)],
    };

    private static EndlessLevelLayout LayOut(Template arena) =>
        new() { gridArena = arena, tracerSpawnWaves = [.. Prey.Waves], goldenTracerSpawnWaves = [.. Prey.Golden] };
}
