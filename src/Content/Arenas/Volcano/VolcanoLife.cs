using static Vorax.Content.Arenas.VolcanoColors;

namespace Vorax.Content.Arenas;

/// <summary>What the fire sends up: sparks, smoke, and a plume over the mountain in the distance.</summary>
internal static class VolcanoLife
{
    /// <summary>A fire as high as a house: yellow in the middle, with orange tongues around it.</summary>
    public static readonly Template Torch = new("Torch", static root =>
    {
        const float Size = 3;
        RigLife.AddFlame(root, Size, Gold.Lit(1.5f), Color.Lerp(Lava, Gold, 0.15f).Lit(1.3f));
        for (int i = 0; i < 3; i++)
        {
            var tongue = RigLife.AddFlame(root, Size * (0.5f + 0.1f * i), Color.Lerp(Lava, Gold, 0.35f).Lit(1.4f), Lava.Lit(0.9f));
            tongue.LocalPosition = Compass.At(120 * i, 11, -2);
        }
        var light = root.Add<Light>();
        light.Kind = LightKind.Glow;
        light.Color = Gold.Lit(5);
        light.Range = 150 * Size;
    });

    /// <param name="isSunSeen">Off: the mountain in the distance smokes before it.</param>
    public static void Build(bool isSunSeen)
    {
        Weather.Build("Sparks", 240, Color.Lerp(Lava, Gold, 0.4f).Lit(2.6f), new Vector3(2.5f, 8, 1.5f), 0.5f, 0.16f, sway: 7);
        if (!isSunSeen)
            Plume.Build("Plume", new Vector3(60, 560, 2300), Color.Lerp(Soot, Basalt, 0.6f), new Vector3(500, 620, -120), new(60, 330), 60, 60);
        Plume.Build("Smoke", Compass.At(96, 270, 110), Basalt.Lit(0.6f), new Vector3(46, 180, -36), new(5, 32), 30, 20);
    }
}
