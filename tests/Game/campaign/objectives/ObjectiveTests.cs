using static Vorax.Campaign.ComparisonObjectiveBase;
using static Vorax.Campaign.GameSessionInfo;

namespace Vorax.Tests;

public sealed class ObjectiveTests : IDisposable
{
    private static readonly Template Player = new("PlayerController", static root => root.Add<GrapplePlayer>());
    private static readonly Template Tracer = new("Vorax Unit", static root => root.Add<VoraxUnit>());

    private readonly World world = new();

    public void Dispose() => world.Dispose();

    private static GameSessionInfo Won(float seconds = 100) => new()
    {
        levelData = new LevelData(),
        gameCompleteState = GameManager.GameCompleteCondition.LevelComplete,
        gameDuration = seconds,
    };

    [Theory]
    [InlineData(180.9f, true)]
    [InlineData(181, false)]
    public void A_time_counts_in_whole_seconds(float seconds, bool isMet)
    {
        var objective = new GameDurationObjective { gameDuration = 180, comparisonType = ComparisonTypes.LessThanOrEqual };
        Assert.Equal(isMet, objective.Validate(Won(seconds)));
    }

    [Fact]
    public void Whoever_fell_has_met_nothing_not_even_by_doing_nothing()
    {
        var record = Won();
        record.gameCompleteState = GameManager.GameCompleteCondition.PlayerFell;
        Assert.False(new ShardsObjective { comparisonType = ComparisonTypes.Equal }.Validate(record));
        Assert.False(new ShardsObjective { comparisonType = ComparisonTypes.Equal }.Validate(null));
    }

    [Fact]
    public void Only_the_asked_kills_count()
    {
        var objective = new KillObjective { requireKiller = true, killers = [Player], requireKilled = true, victims = [Tracer], requireSlowmo = true, killCount = 1 };
        var record = Won();
        record.killReports =
        [
            new KillReport(typeof(GrapplePlayer), typeof(GoldenVoraxUnit), DamageTypes.Projectile, 0.5f),
            new KillReport(typeof(VoraxUnit), typeof(VoraxUnit), DamageTypes.Projectile, 0.5f),
            new KillReport(typeof(GrapplePlayer), typeof(VoraxUnit), DamageTypes.Projectile, 1),
        ];
        Assert.False(objective.Validate(record));
        record.killReports.Add(new KillReport(typeof(GrapplePlayer), typeof(VoraxUnit), DamageTypes.Projectile, 0.9f));
        Assert.True(objective.Validate(record));
    }
}
