namespace Vorax.Content.Arenas;

/// <summary>Smoke that rises from one place for ever.</summary>
internal static class Plume
{
    /// <param name="drift">From its source to where it has gone.</param>
    /// <param name="sizes">Metres across of a puff at its start and at its end.</param>
    /// <param name="seconds">That a puff lives.</param>
    public static void Build(string name, Vector3 place, Color color, Vector3 drift, Vector2 sizes, int puffs, float seconds)
    {
        var puff = new MeshBuilder().Sphere(Vector3.Zero, 0.5f, 1).Build("Puff");
        Scenery.Show(name, Swarm.Of(puff, puffs, drift.Length() + sizes.Y), new Material(SceneryShaders.Smoke)
            .With(Shaders.BaseColor, color)
            .With(SceneryShaders.Drift, new Vector4(drift, seconds))
            .With(SceneryShaders.Sizes, new Vector4(sizes, 0, 0)), place).Tag = DebugMenu.Marked;
    }
}
