using Vorax.Content.Boot;
using Vorax.Content;
using Vorax.Content.Enemies;

namespace Vorax.Tests;

public class LevelCatalogueTests
{
    /// <summary>Links are read by what they contain.</summary>
    private static readonly string[] Reserved = ["Easy", "Normal", "Hard", "Tutorial", "Sandbox", "Menu"];

    [Fact]
    public void Links_tell_all_levels_apart_and_everything_has_a_name()
    {
        using var world = new World();
        GameContent.Register(world);
        LastingSystems.Ensure();
        var levels = LevelManager.Instance;
        string[] names = [.. levels.adventureLevels.levelList.Concat(levels.levelTestLevels.levelList).Select(static level => level.levelName)];
        foreach (string name in names)
            Assert.DoesNotContain(names.Concat(Reserved), other => !ReferenceEquals(other, name) && name.Contains(other));
        Assert.Equal(5, levels.zones.Count);
        var texts = LocalizationManager.Instance!;
        Assert.All(levels.zones, zone => Assert.True(texts.isIdValid(zone.zoneDisplayName), zone.zoneDisplayName));
        Assert.All(levels.adventureLevels.levelList, level => Assert.True(texts.isIdValid(level.levelDisplayName), level.levelDisplayName));
        Assert.Subset(levels.adventureLevels.levelList.ToHashSet(), levels.demoLevels.levelList.ToHashSet());
    }

    /// <summary>Or who earns it in one of them seems to have it in the other.</summary>
    [Fact]
    public void No_star_belongs_to_two_levels()
    {
        using var world = new World();
        GameContent.Register(world);
        var stars = LevelManager.Instance.adventureLevels.levelList.SelectMany(static level => level.objectives).ToArray();
        Assert.Equal(stars.Length, stars.Distinct().Count());
    }

    /// <summary>Or the first of them would leave as the last come. Whoever wants it hard meets all.</summary>
    [Fact]
    public void No_wave_of_a_level_to_last_in_brings_more_of_a_kind_than_may_be_there()
    {
        using var world = new World();
        GameContent.Register(world);
        var most = EnemyCatalogue.MostInPools;
        var crowds = LevelManager.Instance.adventureLevels.levelList.Where(static level => level.gameMode == GameManager.GameMode.Survival)
            .SelectMany(static level => level.spawnWaves)
            .SelectMany(static wave => wave.spawnDefinitions.Where(static entry => entry.entityPrefab is not null).GroupBy(static entry => entry.entityPrefab!))
            .Where(crowd => most.ContainsKey(crowd.Key));
        Assert.All(crowds, crowd => Assert.InRange(crowd.Sum(static entry => entry.spawnCountOverride), 0, most[crowd.Key]));
    }

    [Fact]
    public void A_great_beam_never_shrinks_before_it_grows()
    {
        using var world = new World();
        GameContent.Register(world);
        LastingSystems.Ensure();
        var widths = LevelManager.Instance.adventureLevels.levelList.Select(static level => level.spawnWaves
            .SelectMany(static wave => wave.spawnDefinitions)
            .Select(static entry => entry.entityPrefab?.Specimen.Get<MiningLaserScaleTrigger>()?.scaleCurve)
            .OfType<Curve>().ToArray()).Where(static curves => curves.Length > 1).ToArray();
        Assert.NotEmpty(widths);
        Assert.All(widths, static curves => Assert.All(
            curves.Zip(curves.Skip(1)), static pair => Assert.Equal(pair.First.Evaluate(pair.First.LastTime), pair.Second.Evaluate(0))));
    }
}
