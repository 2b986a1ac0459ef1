namespace Vorax.Content.Bosses;

/// <summary>All bosses, in the order of the story.</summary>
public static class BossCatalogue
{
    public static readonly IReadOnlyList<BossKind> All =
        [SnakeLevel.Kind, MissileLevel.Kind, LaserLevel.Kind, DiscoLevel.Kind, FactoryLevel.Kind, MawLevel.Kind];
}
