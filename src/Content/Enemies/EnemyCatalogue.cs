using Vorax.Engine;

namespace Vorax.Content.Enemies;

/// <summary>All kinds of enemies that can be sent.</summary>
public static class EnemyCatalogue
{
    public static readonly IReadOnlyList<EnemyKind> All =
    [
        GruntTemplates.Kind,
        GuardianTemplate.Kind,
        MineTemplate.Kind,
        ScorcherTemplate.Kind,
        StreamTemplates.Kind,
        TracerTemplates.Kind,
        TracerTemplates.GoldenKind,
        TracerTemplates.CarrierKind,
        TrainingTargetTemplate.Kind,
        WarheadTemplate.Kind,
        ZombieGruntTemplate.Kind,
        ZombieMissileTemplate.Kind,
    ];

    internal static IEnumerable<EnemyKind> Counted => All.Where(static kind => kind.Cost > 0);

    /// <summary>More than live at once need not wait in the pools.</summary>
    internal static Dictionary<Template, int> MostInPools =>
        All.SelectMany(static kind => kind.Forms, static (kind, form) => (form, kind.Most)).ToDictionary();
}
