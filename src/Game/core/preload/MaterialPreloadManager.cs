namespace Vorax;

/// <summary>
/// Shows every mesh and every material of the pooled templates once, behind a closed fade, so that none has to be prepared
/// while the game is played.
/// </summary>
public sealed class MaterialPreloadManager : Singleton<MaterialPreloadManager>
{
    private const float Distance = 100;
    private const int PairsInFrame = 100;

    /// <summary>Metres across, whatever the mesh measures: too small a thing in the distance would not be drawn.</summary>
    private const float ShownSize = 10;

    private static readonly Mesh defaultMesh = new MeshBuilder()
        .Face(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0))
        .Build("Default Mesh");

    private static readonly Material defaultMaterial = new(Shaders.Lit, "Default Material");

    private readonly HashSet<Mesh> preloadedMeshes = [];
    private readonly HashSet<Material> preloadedMaterials = [];

    protected override void Initialize() { }

    /// <summary>Ends when everything has been drawn. What was drawn by an earlier run is left out.</summary>
    public IEnumerator<Wait> PreloadGameObjects()
    {
        var meshes = new List<Mesh>();
        var materials = new List<Material>();
        foreach (var prefab in SimplePool.GetAllPrefabs())
            Collect(prefab.Specimen, meshes, materials);
        if (World.Drawing.MainCamera is not { } camera)
            yield break;
        World.Drawing.DrawsCovered = true;
        var effects = ShowEffects(camera);
        for (int first = 0; first < Math.Max(meshes.Count, materials.Count); first += PairsInFrame)
        {
            var showcase = new GameObject("Material Preload Manager", camera.Object) { LocalPosition = new Vector3(0, 0, Distance) };
            for (int i = first; i < Math.Min(first + PairsInFrame, Math.Max(meshes.Count, materials.Count)); i++)
            {
                var mesh = i < meshes.Count ? meshes[i] : defaultMesh;
                var exhibit = new GameObject("Exhibit", showcase) { LocalScale = new Vector3(ShownSize / mesh.Bounds.Size.Length()) };
                exhibit.Add<MeshRenderer>().Show(mesh, i < materials.Count ? materials[i] : defaultMaterial);
            }
            yield return Wait.Frame;
            showcase.Destroy();
        }
        effects.Destroy();
        World.Drawing.DrawsCovered = false;
    }

    // Ropes, sparks and words in the air are drawn by code of their own, which a driver translates at the first one.
    private static GameObject ShowEffects(Camera camera)
    {
        var effects = new GameObject("Effects", camera.Object) { LocalPosition = new Vector3(0, 0, Distance) };
        effects.Add<LineRenderer>().SetPoints(effects.Position, effects.Position + Vector3.UnitY * ShownSize);
        effects.Add<TextRenderer>().Text = "V";
        effects.Add<ParticleSystem>().Emit(1);
        return effects;
    }

    private void Collect(GameObject thing, List<Mesh> meshes, List<Material> materials)
    {
        var renderers = new List<MeshRenderer>();
        thing.GetAllInChildren(renderers, includeInactive: true);
        foreach (var renderer in renderers)
        {
            if (renderer.Mesh is { } mesh && preloadedMeshes.Add(mesh))
                meshes.Add(mesh);
            materials.AddRange(renderer.Materials.Where(preloadedMaterials.Add));
        }
        var systems = new List<ParticleSystem>();
        thing.GetAllInChildren(systems, includeInactive: true);
        foreach (var system in systems)
            meshes.AddRange(system.Meshes.Where(preloadedMeshes.Add));
        var explosions = new List<EnemyDeathExplosion>();
        thing.GetAllInChildren(explosions, includeInactive: true);
        foreach (var explosion in explosions)
            meshes.AddRange(explosion.allMeshes.Where(preloadedMeshes.Add));
    }
}
