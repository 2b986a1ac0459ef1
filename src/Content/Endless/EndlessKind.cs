using Vorax.Content.Enemies;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Endless;

/// <summary>
/// One kind of enemy in endless levels. The longer the run, the more of them come at once, and the less they come from where
/// one looks.
/// </summary>
/// <param name="worth">What one of them takes of a wave's budget, which grows from 10 to 73.</param>
internal sealed class EndlessKind(Template enemy, float worth)
{
    private readonly int mostAtOnce = EnemyCatalogue.All.FirstOrDefault(kind => kind.Forms.Contains(enemy))?.Most ?? int.MaxValue;

    /// <summary>The level of difficulty, from 0 to 9, at which they begin.</summary>
    public int From { get; init; }

    /// <summary>How often a level has them.</summary>
    public float Weight { get; init; } = 0.5f;

    /// <summary>Kinds that have no name of their own in the codex come along with another one.</summary>
    public PlayerEntity.PlayerEntityType? Among { get; init; }

    public PlayerEntity.PlayerEntityType Type => Among ?? enemy.Specimen.Get<PlayerEntity>()!.type;

    public IEnumerable<EndlessSpawnDefinition> Groups =>
    [
        Spawn(10, 0, 3, count => Group(enemy, count, Position.RandomReduced)),
        Spawn(15, 1, 5, count => Circle(enemy, count, Position.Center, 34)),
        Spawn(20, 2, 7, count => Group(enemy, count, Position.OnBoundsFlat, delay: 2)),
        Spawn(25, 3, 8, count => Column(enemy, count, Position.Top, delay: 2)),
        Spawn(15, 4, 9, count => Group(enemy, count, Position.CornerRandom)),
        Spawn(30, 4, 9, count => Group(enemy, count, Position.RandomReducedFarFromPlayer, delay: 2)),
        Spawn(50, 6, 9, count => Circle(enemy, count, Position.Center, 60, delay: 3)),
    ];

    private EndlessSpawnDefinition Spawn(int cost, int from, int until, Func<int, SpawnDefinition> form)
    {
        int count = Math.Max(1, (int)(cost / worth));
        return new EndlessSpawnDefinition
        {
            // With more, those who come last would send the first away in the same moment.
            spawnDefinition = form(Math.Min(count, mostAtOnce)),
            entityTypeOverride = Type,
            difficultyCost = Math.Max(1, (int)MathF.Round(count * worth)),
            minimumDifficulty = Math.Max(From, from),
            maximumDifficulty = Math.Max(From + 2, until),
        };
    }
}
