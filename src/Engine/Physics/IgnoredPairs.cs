using Jitter2.Collision;

namespace Vorax.Engine;

internal sealed class IgnoredPairs : IBroadPhaseFilter
{
    public static bool Has(Collider a, Collider b) => a.Ignored.Count > 0 && a.Ignored.Contains(b);

    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) =>
        !Has(ShapeSpace.OwnerOf(proxyA), ShapeSpace.OwnerOf(proxyB));
}
