namespace Vorax.Entities;

public abstract partial class PlayerEntity
{
    private readonly EntityRenderers look;

    protected PlayerEntity() => look = new EntityRenderers(this);

    public List<MeshRenderer> renderers => look.meshes;

    public List<TrailRenderer> trailRenderers => look.trails;

    /// <summary>Collects again what draws the entity; call it after its parts changed.</summary>
    public void UpdateRenderers() => look.Collect();

    /// <summary>The box around everything that draws the entity, interface parts left out.</summary>
    public Bounds GetBounds() => look.GetBounds();

    private void ClearTrails() => look.ClearTrails();
}
