using Vorax.Content.Bosses;

namespace Vorax.Content.Zones;

/// <summary>Levels for whoever builds the game: in debug mode the menu shows the last ones as zone X. Names stand as they are.</summary>
internal static class TestLevels
{
    public static readonly IReadOnlyList<LevelData> All = [.. EnemyLevels.All, .. HazardLevels.All];

    /// <summary>Also the bosses whose zone does not have them yet.</summary>
    public static IEnumerable<LevelData> Beside(IReadOnlyCollection<LevelData> campaign) =>
        [.. All, .. BossCatalogue.All.Select(static boss => boss.Level).Except(campaign)];
}
