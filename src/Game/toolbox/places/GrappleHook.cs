namespace Vorax.Toolbox;

/// <summary>Lets others fly through the mesh of a hook, and hears of them.</summary>
public sealed class GrappleHook : Component
{
    protected override void OnStart()
    {
        if (Get<MeshCollider>() is not { Mesh: { } mesh } surface)
            return;
        surface.Enabled = false;
        var hull = Object.Add<HullCollider>();
        hull.IsTrigger = true;
        hull.SetPoints(mesh.Vertices);
    }
}
