using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

public abstract partial class PlayerEntity
{
    private readonly IEnumerable<Wait> clearTrailsNextFrame;

    protected PlayerEntity() => clearTrailsNextFrame = ClearTrailsNextFrame();

    public List<MeshRenderer> renderers { get; } = [];

    public List<TrailRenderer> trailRenderers { get; } = [];

    /// <summary>Collects again what draws the entity; call it after its parts changed.</summary>
    public void UpdateRenderers()
    {
        renderers.Clear();
        Object.GetAllInChildren(renderers);
        trailRenderers.Clear();
        Object.GetAllInChildren(trailRenderers, includeInactive: true);
    }

    /// <summary>The box around everything that draws the entity, interface parts left out.</summary>
    public Bounds GetBounds()
    {
        var bounds = new Bounds(Position, Vector3.Zero);
        for (int i = renderers.Count - 1; i >= 0; i--)
        {
            if (renderers[i].Object.Layer == Layers.UI)
                renderers.RemoveAt(i);
            else if (renderers[i].Exists())
                bounds.Encapsulate(renderers[i].Bounds);
        }
        return bounds;
    }

    // A trail would draw a line from where the last life ended; the first drawn frame can still add a point.
    private void ClearTrails()
    {
        if (trailRenderers.Count == 0)
            return;
        ClearTrailsNow();
        if (Object.Active)
            StartRoutine(clearTrailsNextFrame);
    }

    private IEnumerable<Wait> ClearTrailsNextFrame()
    {
        yield return Wait.Frame;
        ClearTrailsNow();
    }

    private void ClearTrailsNow()
    {
        foreach (var trail in trailRenderers)
        {
            if (trail.Exists())
                trail.Clear();
        }
    }
}
