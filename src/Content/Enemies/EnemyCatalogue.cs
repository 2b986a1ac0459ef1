/*
 * Gathers the enemy kinds in one list, from which the other two members are worked out anew
 * whenever they are read. A kind that is missing from the list is therefore missing from the
 * counted kinds and from the pool limits too.
 */
namespace Vorax.Content.Enemies;

/// <summary>All kinds of enemies that can be sent.</summary>
public static class EnemyCatalogue
{
    /// <summary>
    /// A template may stand in one kind only: MostInPools uses the forms as keys, and ToDictionary
    /// throws on a duplicate.
    /// </summary>
    public static readonly IReadOnlyList<EnemyKind> All =
    [
        BrainTemplates.BurrKind,
        BrainTemplates.GuardKind,
        BrainTemplates.Kind,
        FlyingMines.Kind,
        GruntTemplates.Kind,
        GuardianTemplate.Kind,
        GunPlatformTemplate.Kind,
        Hazards.ClusterBombTemplate.Kind,
        HiveTemplate.Kind,
        MechanicTemplate.Kind,
        ParticleTurretTemplate.Kind,
        PointEaterTemplate.Kind,
        RamTemplate.Kind,
        ScorcherTemplate.Kind,
        SharpshooterTemplate.Kind,
        StingerTemplate.Kind,
        StreamTemplates.Kind,
        TracerTemplates.CarrierKind,
        TracerTemplates.GoldenKind,
        TracerTemplates.Kind,
        TrainingTargetTemplate.Kind,
        TwisterTemplates.Kind,
        TwisterTemplates.ZombieKind,
        WarheadTemplate.Kind,
        WebTemplate.Kind,
        ZoidTemplate.Kind,
        ZombieGruntTemplate.Kind,
        ZombieMissileTemplate.Kind,
    ];

    /// <summary>
    /// Kinds of cost 0 drop out here but still get their pool limits.
    /// </summary>
    internal static IEnumerable<EnemyKind> Counted => All.Where(static kind => kind.Cost > 0);

    /// <summary>More than live at once need not wait in the pools.</summary>
    internal static Dictionary<Template, int> MostInPools =>
        All.SelectMany(static kind => kind.Forms, static (kind, form) => (form, kind.Most)).ToDictionary();
}
