namespace Vorax.Places;

/// <summary>
/// A sea to the horizon in one call: a square of tiles about the world's origin, small ones near the camera and large ones
/// far away. Another thread lays them while the frame goes on; where nobody draws, nobody lays them.
/// </summary>
public sealed class OceanRenderer : Component
{
    private const float NearCorners = 10;

    private static readonly ValueName[] FogKeywords = ["LINEAR_FOG_GRADIENT", "HEIGHT_FOG_ON", "HEIGHT_FOG_GRADIENT"];

    /// <summary>Half the side of the whole sea.</summary>
    public float startScale = 2000;

    /// <summary>How often the tiles under the camera are divided.</summary>
    public int depthLimit = 5;

    /// <summary>Each time this distance is full, tiles are divided once less.</summary>
    public float distanceScale = 500;

    /// <summary>Eight metres across.</summary>
    public Mesh? tileMesh;

    /// <summary>For tiles farther away than <see cref="distanceScale"/>, where no wave can be told from still water.</summary>
    public Mesh? flatTileMesh;
    public Material? oceanMaterial;

    /// <summary>The one that makes the picture when none is set.</summary>
    public Camera? camera;
    public bool frustumCullingEnabled = true;

    private readonly BuildQuadtreeJob job = new();
    private bool isBuilding;

    protected override void OnStart()
    {
        foreach (var keyword in FogKeywords)
            oceanMaterial?.Values.SetKeyword(keyword, World.Drawing.Globals.HasKeyword(keyword));
    }

    // Whoever switches the sea off in the middle of a frame must not leave the job to run into the next one.
    protected override void OnDisable()
    {
        job.Complete();
        isBuilding = false;
    }

    protected override void OnFrame()
    {
        if (World.Draw is null || (camera.OrNone() ?? World.Drawing.MainCamera) is not { } eye)
            return;
        job.planeHeight = Position.Y;
        job.cameraPos = eye.Position;
        job.maxDepthLimit = depthLimit;
        job.distanceScale = distanceScale;
        job.startScale = startScale;
        job.frustumCullingEnabled = frustumCullingEnabled;
        eye.GetPlanes(job.frustumPlanes);
        for (int i = 0; i < job.frustumPoints.Length; i++)
            job.frustumPoints[i] = eye.ViewportToWorld(new Vector2(i & 1, i >> 1 & 1), i < 4 ? NearCorners : eye.Far);
        job.Schedule();
        isBuilding = true;
    }

    protected override void OnLateFrame()
    {
        if (!isBuilding)
            return;
        job.Complete();
        isBuilding = false;
        if (tileMesh is null || oceanMaterial is null)
            return;
        World.Drawing.DrawInstanced(tileMesh, oceanMaterial, job.nearLeaves, Layers.Water);
        World.Drawing.DrawInstanced(flatTileMesh ?? tileMesh, oceanMaterial, job.farLeaves, Layers.Water);
    }
}
