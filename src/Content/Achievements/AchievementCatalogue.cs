using System.Globalization;

namespace Vorax.Content.Achievements;

/// <summary>All that a player is remembered for.</summary>
public static class AchievementCatalogue
{
    private static readonly int[] Stars = [15, 45, 75];
    private static readonly int[] Shards = [100, 1000, 10_000];

    /// <summary>
    /// Those who derive from a class do not count. The word is what is saved and stays, whatever the class is called one day: another one
    /// takes from players what they have counted.
    /// </summary>
    private static readonly (Type Enemy, string Saved, int Count)[] Kills =
    [
        (typeof(VoraxUnit), "VoraxUnit", 1000),
        (typeof(Grunt), "Grunt", 500),
        (typeof(ZombieGrunt), "ZombieGrunt", 100),
        (typeof(ProximityGrenade), "ProximityGrenade", 100),
        (typeof(GoldenVoraxUnit), "GoldenVoraxUnit", 100),
        (typeof(MissileLauncherEnemy), "MissileLauncherEnemy", 100),
        (typeof(SquadGrunt), "SquadGrunt", 100),
        (typeof(SnakeEnemy), "SnakeEnemy", 100),
        (typeof(LaserEnemy), "LaserEnemy", 100),
        (typeof(StingerEnemy), "StingerEnemy", 100),
        (typeof(ShieldEnemy), "ShieldEnemy", 100),
        (typeof(RamEnemy), "RamEnemy", 100),
        (typeof(Mechanic), "Mechanic", 100),
        (typeof(PointEaterEnemy), "PointEaterEnemy", 100),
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
        foreach (var (enemy, saved, count) in Kills)
            yield return new EnemiesKilled(enemy, saved, count) { title = Counted($"achievement_enemy_{saved.ToLowerInvariant()}", count) };
    }

    private static Func<string> Counted(string textId, int count) =>
        () => $"{Say(textId)} × {count.ToString(CultureInfo.InvariantCulture)}";

    private static string Say(string textId) => new LocalizableString(textId).GetValue();
}
