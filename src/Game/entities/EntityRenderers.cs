namespace Vorax.Entities;

/// <summary>What draws an entity, trails included.</summary>
public sealed class EntityRenderers
{
    private readonly Component entity;
    private readonly IEnumerable<Wait> clearNextFrame;

    public EntityRenderers(Component entity)
    {
        this.entity = entity;
        clearNextFrame = ClearNextFrame();
    }

    public List<MeshRenderer> Meshes { get; } = [];

    public List<TrailRenderer> Trails { get; } = [];

    /// <summary>Call it after the entity's parts changed.</summary>
    public void Collect()
    {
        Meshes.Clear();
        entity.Object.GetAllInChildren(Meshes);
        Trails.Clear();
        entity.Object.GetAllInChildren(Trails, includeInactive: true);
    }

    /// <summary>The box around everything that draws the entity, interface parts left out.</summary>
    public Bounds GetBounds()
    {
        var bounds = new Bounds(entity.Position, Vector3.Zero);
        for (int i = Meshes.Count - 1; i >= 0; i--)
        {
            if (Meshes[i].Object.Layer == Layers.UI)
                Meshes.RemoveAt(i);
            else if (Meshes[i].Exists())
                bounds.Encapsulate(Meshes[i].Bounds);
        }
        return bounds;
    }

    /// <summary>
    /// A trail would draw a line from where the last life ended; the first drawn frame can still add a point.
    /// </summary>
    public void ClearTrails()
    {
        if (Trails.Count == 0)
            return;
        ClearNow();
        if (entity.Object.Active)
            entity.StartRoutine(clearNextFrame);
    }

    private IEnumerable<Wait> ClearNextFrame()
    {
        yield return Wait.Frame;
        ClearNow();
    }

    private void ClearNow()
    {
        foreach (var trail in Trails)
        {
            if (trail.Exists())
                trail.Clear();
        }
    }
}
