namespace Vorax.Campaign;

/// <summary>
/// Draws every mesh and every material of the pooled templates once, where nobody sees it, so that none has to be prepared while the
/// game is played.
/// </summary>
public sealed class MaterialPreloadManager : Singleton<MaterialPreloadManager>
{
    /// <summary>Behind the eye, and below: no shadow falls into the view from there.</summary>
    private static readonly Vector3 Place = new(0, -100, -100);

    private const int PairsInFrame = 100;

    /// <summary>So few that the picture still runs evenly.</summary>
    private const int PairsBesideMenu = 4;

    private static readonly Mesh defaultMesh = new MeshBuilder()
        .Face(new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0))
        .Build("Default Mesh");

    private static readonly Material defaultMaterial = new(Shaders.Lit, "Default Material");

    private readonly HashSet<Mesh> preloadedMeshes = [];
    private readonly HashSet<Material> preloadedMaterials = [];

    protected override void Initialize() { }

    /// <summary>Ends when everything has been drawn, behind a closed fade. What was drawn by an earlier run is left out.</summary>
    public IEnumerator<Wait> PreloadGameObjects()
    {
        World.Drawing.DrawsCovered = true;
        yield return Wait.Run(Draw(PairsInFrame));
        World.Drawing.DrawsCovered = false;
    }

    /// <summary>The same little by little, while the player finds his way through the menu.</summary>
    public void PreloadBesideMenu() => StartRoutine(Draw(PairsBesideMenu));

    private IEnumerator<Wait> Draw(int pairsInFrame)
    {
        var meshes = new List<Mesh>();
        var materials = new List<Material>();
        foreach (var prefab in SimplePool.GetAllPrefabs())
            Collect(prefab.Specimen, meshes, materials);
        for (int first = 0; first < Math.Max(meshes.Count, materials.Count); first += pairsInFrame)
        {
            while (!World.Drawing.MainCamera.Exists() || (World.Drawing.Screen.Fade.A >= 1 && !World.Drawing.DrawsCovered))
                yield return Wait.Frame;
            var showcase = new GameObject("Material Preload Manager", World.Drawing.MainCamera!.Object) { LocalPosition = Place };
            if (first == 0)
                AddEffects(showcase);
            for (int i = first; i < Math.Min(first + pairsInFrame, Math.Max(meshes.Count, materials.Count)); i++)
            {
                var exhibit = new GameObject("Exhibit", showcase).Add<MeshRenderer>();
                exhibit.IsPrepared = true;
                exhibit.Show(i < meshes.Count ? meshes[i] : defaultMesh, i < materials.Count ? materials[i] : defaultMaterial);
            }
            yield return Wait.Frame;
            showcase.Destroy();
        }
        Log.Info($"Material Preload Report\n{preloadedMaterials.Count} materials, {preloadedMeshes.Count} meshes of {SimplePool.GetAllPrefabs().Count()} templates");
    }

    // Ropes, sparks and words in the air are drawn by code of their own, which a driver translates at the first one.
    private static void AddEffects(GameObject showcase)
    {
        var effects = new GameObject("Effects", showcase);
        effects.Add<LineRenderer>().SetPoints(effects.Position, effects.Position + Vector3.UnitY);
        effects.Add<TextRenderer>().Text = "V";
        effects.Add<ParticleSystem>().Emit(1);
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
