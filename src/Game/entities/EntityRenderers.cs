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

    public List<MeshRenderer> meshes { get; } = [];

    public List<TrailRenderer> trails { get; } = [];

    /// <summary>Call it after the entity's parts changed.</summary>
    public void Collect()
    {
        meshes.Clear();
        entity.Object.GetAllInChildren(meshes);
        trails.Clear();
        entity.Object.GetAllInChildren(trails, includeInactive: true);
    }

    /// <summary>The box around everything that draws the entity, interface parts left out.</summary>
    public Bounds GetBounds()
    {
        var bounds = new Bounds(entity.Position, Vector3.Zero);
        for (int i = meshes.Count - 1; i >= 0; i--)
        {
            if (meshes[i].Object.Layer == Layers.UI)
                meshes.RemoveAt(i);
            else if (meshes[i].Exists())
                bounds.Encapsulate(meshes[i].Bounds);
        }
        return bounds;
    }

    /// <summary>
    /// A trail would draw a line from where the last life ended; the first drawn frame can still add a point.
    /// </summary>
    public void ClearTrails()
    {
        if (trails.Count == 0)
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
        foreach (var trail in trails)
        {
            if (trail.Exists())
                trail.Clear();
        }
    }
}
