namespace Vorax.Content.Match;

/// <summary>
/// What keeps the player in the arena, on every side but below. The walls are unseen until he comes near: then a grid
/// lights up before him.
/// </summary>
public static class OuterWalls
{
    private const float Thickness = 20;

    /// <summary>How far up and down the grid reaches from where the player is nearest to the wall.</summary>
    private const float GridReach = 102;

    private static readonly Material Grid = new Material(new Shader("Outer wall")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // Cells of six metres with thin seams, brightest straight before the eye.
                float near = clamp(1.0 - distance(p.position, _CameraPosition) / 100.0, 0.0, 1.0);
                vec2 cell = abs(fract(p.local.yz / 6.0) - 0.5);
                vec2 blur = fwidth(p.local.yz / 6.0);
                vec2 seams = smoothstep(vec2(0.49) - blur, vec2(0.49), cell);
                s.emission = _BaseColor.rgb * (max(seams.x, seams.y) + 0.04) * near * near;
                s.alpha = 1.0;
            }
            """,
    }).With(Shaders.BaseColor, MenuColors.Faint.Lit(0.6f));

    /// <summary>Below the arena it is the fall that counts.</summary>
    private const float Depth = 1000;

    /// <param name="root">Stands at the origin of the world.</param>
    /// <param name="inside">The room between the walls.</param>
    public static void Add(GameObject root, Bounds inside)
    {
        var (center, size) = (inside.Center, inside.Size);
        // The x axis of a wall points through it.
        var across = Maths.Euler(0, -90, 0);
        AddWall(root, center with { X = inside.Max.X }, Quaternion.Identity, 1, size.Y, size.Z);
        AddWall(root, center with { X = inside.Min.X }, Quaternion.Identity, -1, size.Y, size.Z);
        AddWall(root, center with { Z = inside.Max.Z }, across, 1, size.Y, size.X);
        AddWall(root, center with { Z = inside.Min.Z }, across, -1, size.Y, size.X);
        AddWall(root, center with { Y = inside.Max.Y }, Maths.Euler(0, 0, 90), 1, size.X, size.Z);
        AddBoundary(root, center, size);
    }

    // Nobody gets through a wall, but should it ever happen, he would be lost in the open without this.
    private static void AddBoundary(GameObject root, Vector3 center, Vector3 size)
    {
        var boundary = new GameObject("Boundary", root) { LocalPosition = center - new Vector3(0, Depth / 2, 0) };
        var volume = boundary.Add<TriggerVolume>();
        volume.padding = size + new Vector3(Thickness * 2, Thickness * 2 + Depth, Thickness * 2);
        volume.onTransformExit.Add(static left => left.Get<GrapplePlayer>()?.BringBack());
        boundary.Add<ArenaBounds>();
    }

    private static void AddWall(GameObject root, Vector3 place, Quaternion turn, int outwards, float height, float width)
    {
        var wall = new GameObject("Wall", root) { Layer = Layers.ArenaBounds };
        wall.SetLocalPose(place, turn);
        var collider = wall.Add<BoxCollider>();
        collider.Center = new Vector3(outwards * Thickness / 2, 0, 0);
        collider.Size = new Vector3(Thickness, height + Thickness * 2, width + Thickness * 2);
        var surface = wall.Add<ReboundSurface>();
        surface.arenaBounds = true;
        surface.boundsCollider = collider;
        surface.multiplyForceByRelativeVelocity = true;
        surface.boundsRendererHolder = new GameObject("Grid", wall);
        var (top, side) = (GridReach, width / 2);
        surface.boundsRendererHolder.Add<MeshRenderer>().Show(
            new MeshBuilder().Face(new(0, -top, -side), new(0, top, -side), new(0, top, side), new(0, -top, side)).Build("Grid"), Grid);
    }
}
