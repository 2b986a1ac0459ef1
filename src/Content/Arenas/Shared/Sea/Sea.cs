namespace Vorax.Content.Arenas;

/// <summary>Open water to the horizon, at height 0.</summary>
internal static class Sea
{
    /// <summary>To where the haze has swallowed it: no edge to be seen from above.</summary>
    private const float HalfWidth = 4000;

    /// <param name="deep">Of the troughs.</param>
    /// <param name="crest">Of the waves' backs.</param>
    /// <param name="foam">Its opacity is that of the foam.</param>
    /// <param name="glitter">Of the sun on the water.</param>
    /// <param name="shores">From <see cref="SeaTextures.BuildShores"/>: what stands in the water.</param>
    public static void Build(Color deep, Color crest, Color foam, Color glitter, Texture shores)
    {
        var sea = new GameObject("Sea");
        var water = sea.Add<OceanRenderer>();
        water.startScale = HalfWidth;
        water.depthLimit = 6;
        water.distanceScale = SeaShader.SwellReach;
        water.tileMesh = SeaTile.Build();
        water.flatTileMesh = SeaTile.BuildFlat();
        water.oceanMaterial = new Material(SeaShader.Shader)
            .With(Shaders.BaseColor, deep)
            .With(SeaShader.Crest, crest)
            .With(SeaShader.Foam, foam)
            .With(SeaShader.Glitter, glitter)
            .With(SeaShader.FoamMap, SeaTextures.Web)
            .With(SeaShader.ShoreMap, shores);
        sea.Enter();
    }
}
