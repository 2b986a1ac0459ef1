/*
 * Searches a cave mesh for dark spots and lists a lamp pose for each. GenerateLights lays a grid
 * of columns over the bounds, SearchColumn climbs each column from hit to hit, and IsDark tests
 * each hit with random rays. The results replace lightDefinitions, and the object's children are
 * destroyed at the end.
 */
namespace Vorax.Toolbox;

/// <summary>Finds the places of a cave that no daylight reaches, where lamps should hang. Run it when content is made.</summary>
public sealed class CaveLightingGenerator : Component
{
    private const int Rays = 32;
    private const float RayLength = 400;

    public int maxLights = 10;
    public Template? lightPrefab;

    /// <summary>Metres between the columns that are searched.</summary>
    public float gridResolution = 50;
    public MeshCollider? caveMeshCollider;
    public List<LightDefinition> lightDefinitions = [];

    /// <summary>
    /// The fixed seed makes a new component draw the same directions each time. A second run on the
    /// same component goes on in the sequence instead of starting over.
    /// </summary>
    private readonly Rng chance = new(1);

    /// <summary>One metre off the rock, facing away from it.</summary>
    public readonly record struct LightDefinition(Vector3 position, Quaternion rotation);

    public void GenerateLights()
    {
        lightDefinitions.Clear();
        if (caveMeshCollider is null || gridResolution <= 0)
            return;
        var bounds = caveMeshCollider.Bounds;
        // Columns start at the lower edge and stop before the upper one: from -60 to 60 with a
        // resolution of 50, x takes -60, -10 and 40.
        for (float x = bounds.Min.X; x < bounds.Max.X; x += gridResolution)
        {
            for (float z = bounds.Min.Z; z < bounds.Max.Z; z += gridResolution)
                SearchColumn(caveMeshCollider, bounds, x, z);
        }
        // Backwards, so that a child leaving the list does not shift those still to come.
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            Object.Children[i].Destroy();
    }

    private void SearchColumn(MeshCollider cave, Bounds bounds, float x, float z)
    {
        float y = bounds.Min.Y;
        while (y < bounds.Max.Y && cave.Raycast(new Vector3(x, y, z), Vector3.UnitY, out var hit, bounds.Size.Y))
        {
            if (IsDark(cave, hit.Point))
                lightDefinitions.Add(new LightDefinition(hit.Point + hit.Normal, Maths.LookRotation(hit.Normal)));
            // Starts again a metre above the hit, so the next ray does not find the same surface:
            // after a hit at 12 it starts at 13.
            y = hit.Point.Y + 1;
        }
    }

    private bool IsDark(MeshCollider cave, Vector3 place)
    {
        // One ray that meets no rock within RayLength is enough to call the place lit; dark needs
        // a hit from all of them.
        for (int i = 0; i < Rays; i++)
        {
            if (!cave.Raycast(place, chance.OnUnitSphere, out _, RayLength))
                return false;
        }
        return true;
    }
}
