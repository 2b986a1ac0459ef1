using Vorax.Content.Enemies;
using Vorax.Engine;

namespace Vorax.Content.Bosses;

/// <summary>What bosses are covered with. Each needs one of his own: it turns black while he arrives.</summary>
internal static class BossSkin
{
    public static Material Make() => new(EnemyShaders.Body);

    /// <summary>The painter of one part. All parts of a boss share the record.</summary>
    public static RendererColorManager AddColors(GameObject part, RendererColorData colors, params ReadOnlySpan<MeshRenderer> painted)
    {
        var painter = part.Add<RendererColorManager>();
        painter.rendererColorData = colors;
        painter.renderers.AddRange(painted);
        return painter;
    }
}
