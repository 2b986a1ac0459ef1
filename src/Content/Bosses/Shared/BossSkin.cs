using Vorax.Content.Enemies;

namespace Vorax.Content.Bosses;

/// <summary>What bosses are covered with. Each needs one of his own: it turns black while he arrives.</summary>
internal static class BossSkin
{
    public static Material Make() => new(EnemyShaders.Body);
}
