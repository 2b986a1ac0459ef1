using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content;

namespace Vorax.Tests;

/// <summary>Whoever adds something must not forget its list: nothing else would tell.</summary>
public sealed class CatalogueTests : IDisposable
{
    private readonly World world = new();

    public CatalogueTests() => GameContent.Register(world);

    public void Dispose() => world.Dispose();

    [Fact]
    public void Every_enemy_that_a_level_sends_is_in_the_list()
    {
        var listed = EnemyCatalogue.All.SelectMany(static kind => kind.Forms).ToHashSet();
        var sent = LevelManager.Instance.adventureLevels.levelList
            .SelectMany(static level => level.spawnWaves)
            .SelectMany(static wave => wave.spawnDefinitions)
            // A boss that comes with a wave is in the list of bosses.
            .Where(static entry => !entry.endGameOnEntitiesCleared)
            .Select(static entry => entry.entityPrefab!)
            .Where(static template => template.Specimen.Get<GrappleEnemy>() is not null)
            .Distinct()
            .ToList();
        Assert.NotEmpty(sent);
        Assert.All(sent, template => Assert.Contains(template, listed));
    }

    [Fact]
    public void Each_kind_is_one_class_because_enemies_are_counted_by_class()
    {
        var classes = EnemyCatalogue.All
            .Select(static kind => Assert.Single(kind.Forms.Select(static form => form.Specimen.Get<GrappleEnemy>()!.GetType()).Distinct()))
            .ToList();
        Assert.Distinct(classes);
    }

    /// <summary>Links and saves find a level by a part of its name; a star without words would be an empty line in the menu.</summary>
    [Fact]
    public void Levels_have_names_of_their_own_and_stars_that_say_what_they_ask()
    {
        var levels = LevelManager.Instance.adventureLevels.levelList;
        var names = levels.ConvertAll(static level => level.levelName);
        Assert.All(names, name => Assert.Single(names, other => other.Contains(name, StringComparison.Ordinal)));
        Assert.All(levels.SelectMany(static level => level.objectives), static star => Assert.NotEmpty(star.GetObjectiveName().id));
    }

    [Fact]
    public void Levels_find_every_arena_by_its_name()
    {
        var levels = LevelManager.Instance;
        var known = typeof(LevelManager).GetFields()
            .Where(static field => field.FieldType == typeof(SceneReference))
            .Select(field => ((SceneReference)field.GetValue(levels)!).scenePath)
            .ToList();
        Assert.All(ArenaCatalogue.All, arena => Assert.Contains(arena.Name, known));
    }
}
