/*
 * Counts the damage reports that pass all required filters and lets the base compare the count
 * with damageCount. A filter takes part only when its require flag is set. Validate also wants a
 * succeeded match unless the comparison asks for many hits. NameId looks for a text that fits the
 * same fields; where it returns null, Named makes an empty id of it.
 */
namespace Vorax.Campaign;

/// <summary>Counts hits, however much each of them took: by whom, on whom, how, and in slow motion or not.</summary>
public sealed class DamageObjective : ComparisonObjectiveBase
{
    private const string Car = "Vorax Unit (Flying Car)";
    private const string Serpent = "Snake boss";

    public bool requireDamager;
    public List<Template> damagers = [];
    public bool requireVictim;
    public List<Template> victims = [];
    public bool requireDamageType;
    public DamageTypes damageType;
    public bool requireSlowmo;
    public int damageCount;

    /// <summary>
    /// Kept after first use, and the classes within are resolved once, so the template lists must
    /// be complete before the first report is matched.
    /// </summary>
    private EntityClasses? damagerTypes;
    private EntityClasses? victimTypes;

    private EntityClasses Damagers => damagerTypes ??= new EntityClasses(damagers);

    private EntityClasses Victims => victimTypes ??= new EntityClasses(victims);

    private bool AsksForMany => comparisonType is ComparisonTypes.GreaterThanOrEqual or ComparisonTypes.GreaterThan;

    // Whoever gives up early has not been spared by his skill.
    public override bool Validate(GameSessionInfo? gameSessionInfo) =>
        base.Validate(gameSessionInfo) && (AsksForMany || gameSessionInfo!.succeeded);

    public override ObjectiveProgress GetProgress(GameSessionInfo gameSessionInfo) =>
        Counted(damageCount, gameSessionInfo.damageReports.Count(Matches));

    /// <summary>
    /// A report without an entity fails a filter that requires one. A time scale of exactly 0.9
    /// still counts as slow motion.
    /// </summary>
    private bool Matches(GameSessionInfo.DamageReport report) =>
        (!requireDamager || Damagers.Contains(report.damagingEntity))
        && (!requireVictim || Victims.Contains(report.damagedEntity))
        && (!requireDamageType || report.damageType == damageType)
        && (!requireSlowmo || report.timeScale <= KillObjective.SlowestNormalTime);

    public override LocalizableString GetObjectiveName() => Named(NameId(), Number(damageCount));

    private string? NameId()
    {
        if (requireVictim)
        {
            // Any accepts derived classes too, unlike the exact match that Contains makes when
            // reports are counted.
            if (Victims.Any<GrapplePlayer>())
                return NameOfHitsOnPlayer();
            return Victims.AnyNamed(Serpent) && requireDamageType && damageType == DamageTypes.Missile ? "objectives_name_damage_to_boss_missile" : null;
        }
        bool isAboutPlayersWeapon = requireDamager && Damagers.Any<GrapplePlayer>() && comparisonType == ComparisonTypes.Equal && requireDamageType;
        return !isAboutPlayersWeapon ? null : damageType switch
        {
            DamageTypes.Missile => "objectives_name_damage_from_player_zero_seekboi",
            DamageTypes.Electricity => "objectives_name_damage_from_player_zero_chain_lgt",
            _ => null,
        };
    }

    private string? NameOfHitsOnPlayer()
    {
        if (comparisonType == ComparisonTypes.GreaterThanOrEqual)
        {
            return requireDamager && Damagers.AnyNamed(Car)
                ? "objectives_name_damage_to_player_from_cars"
                : "objectives_name_damage_to_player_greater_equal";
        }
        if (comparisonType is not (ComparisonTypes.LessThanOrEqual or ComparisonTypes.Equal))
            return null;
        // A required damage type settles the text alone: Rebound has one, the others give null,
        // and neither damager nor count is looked at.
        if (requireDamageType)
            return damageType == DamageTypes.Rebound ? "objectives_name_damage_to_player_zero_pendulum" : null;
        if (requireDamager && Damagers.Any<LaserEnemy>())
            return "objectives_name_damage_to_player_zero_lasers";
        // A general limit has a text only for 0; with LessThanOrEqual and damageCount 3 the result
        // is null.
        return damageCount == 0 ? "objectives_name_damage_to_player_zero" : null;
    }
}
