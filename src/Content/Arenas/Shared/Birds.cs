namespace Vorax.Content.Arenas;

/// <summary>Birds that circle about a place.</summary>
internal static class Birds
{
    /// <param name="nearest">Metres that the innermost keeps from the place.</param>
    public static void Build(Vector3 place, int count, float nearest, float farthest, Color color)
    {
        var bird = new MeshBuilder()
            .Face(new(0, 0, -0.6f), new(0, 0, 0.7f), new(2.6f, 0, -0.5f))
            .Face(new(0, 0, -0.6f), new(-2.6f, 0, -0.5f), new(0, 0, 0.7f))
            .Build("Bird");
        Scenery.Show("Birds", Swarm.Of(bird, count, farthest + 40, count), new Material(SceneryShaders.Birds)
            .With(Shaders.BaseColor, color)
            .With(SceneryShaders.Sizes, new Vector4(nearest, farthest, 0, 0)), place).Tag = DebugMenu.Marked;
    }
}
