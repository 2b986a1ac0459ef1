/*
 * Renderers with a Front are put aside during collection and become runs of their own here, apart
 * from those of the world. ArrangeFront sorts them by order, passes each group through frontThings
 * and notes in frontLayers where its runs end; FrontRuns later cuts out the slice of one order.
 * The records share one list with the world's, so ArrangeFront must run after Collect has cleared
 * that list.
 */
using System.Runtime.InteropServices;

namespace Vorax.Engine.Desktop;

// Models that stand before menus. There are few or none.
internal sealed partial class DrawList
{
    private readonly List<MeshRenderer> frontModels = [];
    private readonly SortedThings frontThings = new();
    private readonly List<Run> frontRuns = [];

    /// <summary>Where the calls of each layer end.</summary>
    private readonly List<(int Order, int End)> frontLayers = [];

    /// <summary>Calls for the models of a <see cref="FrontLayer"/>.</summary>
    public ReadOnlySpan<Run> FrontRuns(int order)
    {
        int start = 0;
        foreach (var (layer, end) in frontLayers)
        {
            // A layer begins where the one before it ended: with ends 3 and 5, the second layer
            // gets runs 3 and 4.
            if (layer == order)
                return CollectionsMarshal.AsSpan(frontRuns)[start..end];
            start = end;
        }
        return default;
    }

    private void ArrangeFront()
    {
        frontRuns.Clear();
        frontLayers.Clear();
        if (frontModels.Count == 0)
            return;
        // Equal orders must be neighbours, because the loop below closes a layer as soon as the
        // order changes.
        frontModels.Sort(static (a, b) => a.Front!.Order.CompareTo(b.Front!.Order));
        for (int i = 0; i < frontModels.Count;)
        {
            int order = frontModels[i].Front!.Order;
            frontThings.Clear();
            for (; i < frontModels.Count && frontModels[i].Front!.Order == order; i++)
                AddFront(frontModels[i]);
            frontThings.Arrange(records, frontRuns);
            frontLayers.Add((order, frontRuns.Count));
        }
        frontModels.Clear();
    }

    private void AddFront(MeshRenderer renderer)
    {
        ref readonly var place = ref renderer.Object.LocalToWorld;
        var box = new PlacedBox(renderer.Mesh!.Bounds, place);
        if (!IsSeen(box))
            return;
        for (int i = 0; i < renderer.Slots.Count; i++)
        {
            var batch = BatchOf(renderer.Slots[i], renderer.Mesh, i);
            if (batch.Program.Works)
                frontThings.Add(batch, renderer.Slots[i], place, renderer.Order, System.Numerics.Vector3.DistanceSquared(box.Center, eye));
        }
    }
}
