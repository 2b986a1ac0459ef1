using System.Collections;
using System.Reflection;
using Vorax.Content;
using Vorax.Content.Bosses;
using Vorax.Content.Zones;

namespace Vorax.Scenarios;

/// <summary>
/// Looks through all levels, endless blocks and sandbox places for the pieces that the game has for fights and places. What is built and
/// stands nowhere, nobody ever meets.
/// </summary>
public sealed class ReachScenario : Scenario
{
    /// <summary>Everything that fights are made of; more comes from the rooms below.</summary>
    private static readonly Type[] Pieces =
    [
        typeof(SpawnOnHit), typeof(ClearSpawnsOnHit), typeof(CollectionLevelSpawner), typeof(SpawnContainer), typeof(ObjectiveEntity),
        typeof(LavaManager), typeof(WindParticles), typeof(ImpostorFlipbook), typeof(ForceMeshBounds), typeof(TrailTrigger), typeof(Impactable),
        typeof(VignetteColorSetting),
    ];

    private static readonly string[] Rooms = ["Vorax.Enemies", "Vorax.Weapons", "Vorax.Places", "Vorax.Bosses"];

    /// <summary>What fits nowhere, and why.</summary>
    private static readonly Dictionary<Type, string> Excused = new()
    {
        [typeof(FFROnStart)] = "lets headsets draw the rim of the view coarser; a desk shows all of it",
        [typeof(SmoothCamera)] = "steadies what others see of a headset's view; a desk's view is steady",
        [typeof(SnakeFollowPlayer)] = "a worm that only the unused end of the first lessons would stop",
        [typeof(BlinkImpactVFX)] = "sends an animated burst home; ours is made of particles, which end by themselves",
        [typeof(MawBossShardPickup)] = "the maw, like every boss, leaves no shards",
        [typeof(RotationalMovementYOptimized)] = "turns the wheel of the online hub, which is no level",
    };

    /// <summary>Lists of records that name templates lie no deeper.</summary>
    private const int Depth = 3;

    private readonly HashSet<Type> met = [];
    private readonly HashSet<Template> seen = [];
    private readonly List<Component> parts = [];
    private bool roamingBeams;

    public override string Name => "reach";

    public override string About => "whether all that is built for fights and places stands where players meet it";

    public override float Seconds => 1000;

    public override void Build() => World.Scenes.Load(GameContent.FirstScene);

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // Bosses have rooms of their own.
        foreach (var place in (LevelData[])[.. SandboxLevels.All, .. BossCatalogue.All.Select(static boss => boss.Level)])
        {
            yield return Wait.Run(guest.Enter(place));
            World.FindAll(parts, includeInactive: true);
            Meet(parts);
            foreach (var part in parts)
                FollowFields(part, Depth);
            Look(place);
        }
        foreach (var level in LevelManager.Instance.adventureLevels.levelList)
            Look(level);
        var blocks = Content.Endless.EndlessCatalogue.Build();
        foreach (var entry in blocks.spawnDefinitions)
            Look(entry.spawnDefinition.entityPrefab);
        foreach (var layout in blocks.levelDefinitions.SelectMany(static place => place.levelLayouts))
            Look(layout.gridArena);
        Judge();
    }

    private void Look(LevelData level)
    {
        Look(level.arenaPrefab);
        Look(level.bossSpawnDefinition?.entityPrefab);
        foreach (var entry in level.spawnWaves.SelectMany(static wave => wave.spawnDefinitions))
            Look(entry.entityPrefab);
    }

    /// <summary>Also at all that it throws, fires and leaves behind.</summary>
    private void Look(Template? template)
    {
        if (template is null || !seen.Add(template))
            return;
        var own = new List<Component>();
        template.Specimen.GetAllInChildren(own, includeInactive: true);
        Meet(own);
        foreach (var part in own)
            FollowFields(part, Depth);
        foreach (var command in own.OfType<MovingMiningLaserTrigger>())
            roamingBeams |= command.triggerMode == MovingMiningLaserTrigger.MovingMiningLaserTriggerMode.Straight;
    }

    /// <summary>A part names what it spawns in its fields, or in the records and lists that they hold.</summary>
    private void FollowFields(object holder, int depth)
    {
        for (var type = holder.GetType(); type is not null && type != typeof(Component) && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                FollowValue(field.GetValue(holder), depth);
        }
    }

    private void FollowValue(object? value, int depth)
    {
        if (value is Template template)
            Look(template);
        else if (depth == 0 || value is null or string or Component or GameObject or Delegate)
            return;
        else if (value is IList list)
            list.Cast<object?>().ToList().ForEach(one => FollowValue(one, depth - 1));
        else if (value.GetType() is { IsPrimitive: false, IsEnum: false } type && type.Assembly == typeof(GrappleEnemy).Assembly)
            FollowFields(value, depth - 1);
    }

    private void Meet(List<Component> components)
    {
        foreach (var component in components)
        {
            for (var type = component.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
                met.Add(type);
        }
    }

    private void Judge()
    {
        var built = typeof(GrappleEnemy).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters && IsInRooms(type))
            .Concat(Pieces).Distinct().ToArray();
        var missing = built.Where(type => !met.Contains(type) && !Excused.ContainsKey(type)).Select(static type => type.Name).Order().ToList();
        if (!roamingBeams)
            missing.Add("roaming beams");
        Figure("pieces", built.Length, "kinds of parts that fights and places can have");
        Figure("excused", Excused.Count, "of them fit nowhere");
        Figure("never_met", missing.Count, "of them stand nowhere");
        Check("never_met", missing.Count == 0, string.Join(", ", missing));
        Check("excuses", Excused.Keys.All(type => !met.Contains(type)), "some of those that fit nowhere have found a place");
    }

    private static bool IsInRooms(Type type) => Rooms.Any(room => type.Namespace?.StartsWith(room, StringComparison.Ordinal) == true);
}
