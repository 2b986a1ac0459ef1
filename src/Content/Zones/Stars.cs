using Vorax.Content.Enemies;
using Vorax.Content.Style;
using static Vorax.Campaign.ComparisonObjectiveBase;

namespace Vorax.Content.Zones;

/// <summary>The words that side objectives are written in. Each has a text of its own, or the menu would have nothing to say.</summary>
internal static class Stars
{
    private const float Minute = 60;

    /// <summary>Stands for the player wherever only his kind counts.</summary>
    private static readonly Template Player = new("PlayerController", static root => root.Add<GrapplePlayer>());

    public static ObjectiveData Score(int points) => new ScoreObjective { score = points };

    public static ObjectiveData Within(int minutes) =>
        new GameDurationObjective { gameDuration = minutes * Minute, comparisonType = ComparisonTypes.LessThanOrEqual };

    public static ObjectiveData HealthLeft(int health) => new HealthRemainingObjective { healthRemaining = health };

    public static ObjectiveData Shards(int shards) => new ShardsObjective { shards = shards };

    public static ObjectiveData AllWavesOnce => new LevelLoopObjective { levelLoops = 1 };

    public static ObjectiveData CompleteKills(int kills) => new CompleteKillObjective { completeKills = kills };

    /// <summary>Shot by the player himself, in slow motion.</summary>
    public static ObjectiveData InSlowMotion(int kills) =>
        new KillObjective { requireKiller = true, killers = [Player], requireSlowmo = true, killCount = kills };

    /// <summary>Killed by the player himself.</summary>
    public static ObjectiveData Kills(Template victim, int kills) =>
        new KillObjective { requireKiller = true, killers = [Player], requireKilled = true, victims = [victim], killCount = kills };

    public static ObjectiveData KillsBy(DamageTypes weapon, int kills) =>
        new KillObjective { requireKiller = true, killers = [Player], requireDamageType = true, damageType = weapon, killCount = kills };

    public static ObjectiveData KillsBy(DamageTypes weapon, Template victim, int kills) => new KillObjective
    {
        requireKiller = true,
        killers = [Player],
        requireKilled = true,
        victims = [victim],
        requireDamageType = true,
        damageType = weapon,
        killCount = kills,
    };

    /// <summary>By whomever.</summary>
    public static ObjectiveData Deaths(Template victim, int kills) => new KillObjective { requireKilled = true, victims = [victim], killCount = kills };

    public static ObjectiveData StingersInSlowMotion(int kills) =>
        new KillObjective { requireKilled = true, victims = [StingerTemplate.Template], requireSlowmo = true, killCount = kills };

    /// <summary>Of one another, by another's fire.</summary>
    public static ObjectiveData LetKill(Template killer, Template victim, int kills) =>
        new KillObjective { requireKiller = true, killers = [killer], requireKilled = true, victims = [victim], killCount = kills };

    public static ObjectiveData LetMissilesKillTracers(int kills) => new KillObjective
    {
        requireKiller = true,
        killers = [WarheadTemplate.Template],
        requireKilled = true,
        victims = [TracerTemplates.Tracer],
        requireDamageType = true,
        damageType = DamageTypes.Missile,
        killCount = kills,
    };

    public static ObjectiveData SpareTwisters => new KillObjective
    {
        requireKilled = true,
        victims = [TwisterTemplates.Twister],
        comparisonType = ComparisonTypes.Equal,
    };

    public static ObjectiveData SpareZoids => new KillObjective
    {
        requireKiller = true,
        killers = [Player],
        requireKilled = true,
        victims = [ZoidTemplate.Template],
        comparisonType = ComparisonTypes.Equal,
    };

    public static ObjectiveData NoPendulum => new DamageObjective
    {
        requireVictim = true,
        victims = [Player],
        requireDamageType = true,
        damageType = DamageTypes.Rebound,
        comparisonType = ComparisonTypes.Equal,
    };

    public static ObjectiveData NoLaser => new DamageObjective
    {
        requireVictim = true,
        victims = [Player],
        requireDamager = true,
        damagers = [ScorcherTemplate.Template],
        comparisonType = ComparisonTypes.Equal,
    };

    public static ObjectiveData HitByCars(int times) => new DamageObjective
    {
        requireVictim = true,
        victims = [Player],
        requireDamager = true,
        damagers = [FlyingCarTemplate.Template],
        damageCount = times,
    };

    public static ObjectiveData NoSeekboi => new DamageObjective
    {
        requireDamager = true,
        damagers = [Player],
        requireDamageType = true,
        damageType = DamageTypes.Missile,
        comparisonType = ComparisonTypes.Equal,
    };
}
