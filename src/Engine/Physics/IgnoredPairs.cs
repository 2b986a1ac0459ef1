using Jitter2.Collision;

namespace Vorax.Engine;

internal sealed class IgnoredPairs : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) =>
        !ShapeSpace.OwnerOf(proxyA).Ignores(ShapeSpace.OwnerOf(proxyB));
}
