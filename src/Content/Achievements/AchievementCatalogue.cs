using System.Globalization;

namespace Vorax.Content.Achievements;

/// <summary>All that a player is remembered for.</summary>
public static class AchievementCatalogue
{
    private static readonly int[] Stars = [15, 45, 75];
    private static readonly int[] Shards = [100, 1000, 10_000];

    /// <summary>Those who derive from a class do not count.</summary>
    private static readonly (Type Enemy, int Count)[] Kills =
    [
        (typeof(VoraxUnit), 1000), (typeof(Grunt), 500), (typeof(ZombieGrunt), 100), (typeof(ProximityGrenade), 100), (typeof(GoldenVoraxUnit), 100),
        (typeof(MissileLauncherEnemy), 100), (typeof(SquadGrunt), 100), (typeof(SnakeEnemy), 100), (typeof(LaserEnemy), 100), (typeof(StingerEnemy), 100),
        (typeof(ShieldEnemy), 100), (typeof(RamEnemy), 100), (typeof(Mechanic), 100), (typeof(PointEaterEnemy), 100),
    ];

    /// <summary>New ones for each world: they remember what was reached.</summary>
    public static IEnumerable<AchievementBase> Make()
    {
        yield return new TutorialCompletion { title = static () => Say("achievement_tutorial") };
        foreach (var zone in LevelManager.Instance.zones)
        {
            if (zone.levelList.LastOrDefault() is not { } last)
                continue;
            foreach (var difficulty in Enum.GetValues<LevelSettings.Difficulty>())
                yield return new LevelCompletion(last.levelName, difficulty)
                {
                    title = () => $"{Say(zone.zoneDisplayName)}: {Say(LocalizationManager.GetDifficultySettingsId(difficulty))}",
                };
            yield return new ObjectivesComplete(zone.zoneDisplayName, () => [.. zone.levelList.SelectMany(static level => level.objectives)])
            {
                title = () => $"{Say(zone.zoneDisplayName)}: {Say("achievement_all_stars")}",
            };
        }
        foreach (int count in Stars)
            yield return new ObjectiveCount(count) { title = Counted("achievement_stars", count) };
        foreach (int count in Shards)
            yield return new ShardsCollection(count) { title = Counted("achievement_shards", count) };
        foreach (var (enemy, count) in Kills)
            yield return new EnemiesKilled(enemy, count) { title = Counted($"achievement_enemy_{enemy.Name.ToLowerInvariant()}", count) };
    }

    private static Func<string> Counted(string textId, int count) =>
        () => $"{Say(textId)} × {count.ToString(CultureInfo.InvariantCulture)}";

    private static string Say(string textId) => new LocalizableString(textId).GetValue();
}
