/*
 * Counts the kill reports that pass all required filters and lets the base compare the count with
 * killCount. Matches goes by exact classes, while the search for a text uses Any and All, which
 * accept derived classes, and AnyNamed, which goes by template name. GetObjectiveName searches by
 * killer if one is required, otherwise by victim. The first rule that fits decides, and null ends
 * as an empty id.
 */
namespace Vorax.Campaign;

/// <summary>Counts deaths: by whom, of whom, how, and in slow motion or not. Its text follows from what it asks.</summary>
public sealed class KillObjective : ComparisonObjectiveBase
{
    private const string Tracer = "Vorax Unit";
    private const string ExplosiveTracer = "Vorax Unit (Exploding) Variant";

    /// <summary>A kill counts as made in slow motion up to this pace of time.</summary>
    public const float SlowestNormalTime = 0.9f;

    public bool requireKiller;
    public List<Template> killers = [];
    public bool requireKilled;
    public List<Template> victims = [];
    public bool requireDamageType;
    public DamageTypes damageType;
    public bool requireSlowmo;
    public int killCount;

    /// <summary>
    /// Resolved once and then kept, so killers and victims must be filled before the first report
    /// is matched.
    /// </summary>
    private EntityClasses? killerTypes;
    private EntityClasses? victimTypes;

    private EntityClasses Killers => killerTypes ??= new EntityClasses(killers);

    private EntityClasses Victims => victimTypes ??= new EntityClasses(victims);

    /// <summary>
    /// Asking for no kills has texts of its own, so both the player's and the victims' branch test
    /// this first.
    /// </summary>
    private bool AsksForNone => comparisonType == ComparisonTypes.Equal && killCount == 0;

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) =>
        Counted(killCount, gameSessionInfo.killReports.Count(Matches));

    /// <summary>
    /// A filter that is not required lets everything through; with requireSlowmo a time scale of
    /// 0.9 passes and 0.95 does not.
    /// </summary>
    private bool Matches(GameSessionInfo.KillReport report) =>
        (!requireKiller || Killers.Contains(report.killingEntity))
        && (!requireKilled || Victims.Contains(report.killedEntity))
        && (!requireDamageType || report.damageType == damageType)
        && (!requireSlowmo || report.timeScale <= SlowestNormalTime);

    public override LocalizableString GetObjectiveName() =>
        Named(requireKiller ? NameByKiller() : requireKilled ? NameByKilled() : null, Number(killCount));

    private string? NameByKiller()
    {
        // The player is looked for first, so a list that holds him and others is named as his
        // kills.
        if (Killers.Any<GrapplePlayer>())
            return NameOfPlayersKills();
        // This kind is told by its template's name, not by its class, so renaming the template
        // loses the text.
        if (Killers.AnyNamed(ExplosiveTracer))
            return requireKilled && Victims.AnyNamed(Tracer) ? "objectives_name_kill_blue_tracers_by_red_tracers" : null;
        if (Killers.Any<MissileLauncherEnemy>())
        {
            // All is needed here, not Any: a single victim of another class would make a text
            // about tracers wrong.
            bool areTracersHitByMissiles = requireKilled && Victims.All<VoraxUnit>() && requireDamageType && damageType == DamageTypes.Missile;
            return areTracersHitByMissiles ? "objectives_name_kill_tracers_by_enemy_missile" : null;
        }
        bool isAmongStingers = Killers.Any<StingerEnemy>() && requireKilled && Victims.All<StingerEnemy>();
        return isAmongStingers ? "objectives_name_kill_stingers_by_stingers" : null;
    }

    private string? NameOfPlayersKills()
    {
        if (AsksForNone)
            return requireKilled && Victims.Any<SquadGrunt>() ? "objectives_name_kill_zoids_by_player_zero" : null;
        if (requireKilled)
            return NameOfPlayersVictims();
        // Slow motion goes before the damage type; if both are asked, the text speaks of slow
        // motion.
        if (requireSlowmo)
            return "objectives_name_kill_by_player_slowmo";
        return damageType switch
        {
            DamageTypes.Grenade => "objectives_name_kill_by_player_boomie",
            DamageTypes.Missile => "objectives_name_kill_by_player_seekboi",
            _ => null,
        };
    }

    private string? NameOfPlayersVictims()
    {
        // The order decides for mixed lists: one with mines and zombies is named after the mines.
        if (Victims.Any<ProximityGrenade>())
            return "objectives_name_kill_mines_by_player";
        if (Victims.Any<ZombieGrunt>())
            return "objectives_name_kill_zombies_by_player";
        if (Victims.Any<SludgeMissile>())
            return "objectives_name_kill_ink_missiles_by_player";
        // A laser enemy among the victims ends the search here, even when electricity is not
        // required and the result is null.
        if (Victims.Any<LaserEnemy>())
            return IsBy(DamageTypes.Electricity) ? "objectives_name_kill_scorchers_by_player_chain_lgt" : null;
        return Victims.Any<StingerEnemy>() && IsBy(DamageTypes.Missile) ? "objectives_name_kill_stingers_by_player_seekboi" : null;
    }

    /// <summary>
    /// damageType holds some value even when none is asked for, so the flag has to be tested with
    /// it.
    /// </summary>
    private bool IsBy(DamageTypes type) => requireDamageType && damageType == type;

    private string? NameByKilled()
    {
        if (AsksForNone)
            return Victims.Any<SnakeEnemy>() ? "objectives_name_kill_twisters_by_player_zero" : null;
        // Stands before the test for VoraxUnit, so a list with both kinds gets the golden text.
        if (Victims.Any<GoldenVoraxUnit>())
            return "objectives_name_kill_golden_tracers";
        if (Victims.Any<VoraxUnit>())
            return "objectives_name_kill_tracers";
        return Victims.Any<StingerEnemy>() && requireSlowmo ? "objectives_name_kill_stingers_slowmo" : null;
    }
}
