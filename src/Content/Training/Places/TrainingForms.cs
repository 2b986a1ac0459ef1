namespace Vorax.Content.Training;

/// <summary>The forms that the training ground is made of: few faces, strong outlines.</summary>
internal static class TrainingForms
{
    /// <summary>A rock that hangs in the air, one metre across, flat on top with a few crystals.</summary>
    public static Mesh Island(int seed)
    {
        var chance = new Rng(seed);
        var mesh = new MeshBuilder().Paint(TrainingColors.Dusk);
        mesh.Lathe(
            new(0, -0.75f, 0), new(0, 0.06f, 0), 11,
            new(0, 0), new(0.14f, 0.18f), new(0.3f, 0.5f), new(0.44f, 0.8f), new(0.5f, 0.93f), new(0.47f, 1), new(0, 1));
        mesh.Deform(place => place + Roughness(place * 3.1f, seed) * (place.Y > 0.05f ? 0.02f : 0.09f));
        mesh.Shade(ShadeRock);
        for (int i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(chance.Range(0, MathF.Tau));
            var foot = new Vector3(cos, 0, sin) * chance.Range(0.2f, 0.4f);
            var lean = new Vector3(cos * 0.05f, chance.Range(0.12f, 0.34f), sin * 0.05f);
            mesh.Paint(Color.Lerp(TrainingColors.Dusk, TrainingColors.Rose, chance.Value)).Cone(foot, foot + lean, 0.035f, 0, 5);
        }
        return mesh.Build($"Island {seed}");
    }

    /// <summary>A natural arch that stands in the sea, open along z.</summary>
    public static Mesh Arch(float halfWidth, float height, float thickness, int seed)
    {
        const int Steps = 18;
        const float Depth = 30;
        var path = new Vector3[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / Steps);
            path[i] = new Vector3(-cos * halfWidth, MathF.Pow(Math.Max(sin, 0), 0.62f) * (height + Depth) - Depth, 0);
        }
        var mesh = new MeshBuilder().Paint(TrainingColors.Dusk);
        mesh.Tube(path, thickness, 7);
        mesh.Deform(place =>
        {
            // Broad at the feet, slender at the top.
            float foot = 1 - Math.Clamp(place.Y / height, 0, 1);
            var moved = place with { Z = place.Z * (1 + foot * 1.2f) };
            return moved + Roughness(place * 0.06f, seed) * thickness * 0.55f;
        });
        return mesh.Shade(ShadeRock).Build("Arch");
    }

    /// <summary>A slim tower with bands of light.</summary>
    public static Mesh Tower(float height, float radius)
    {
        var mesh = new MeshBuilder().Paint(TrainingColors.Dusk);
        mesh.Lathe(
            new(0, -20, 0), new(0, height, 0), 8,
            new(0, 0), new(radius * 1.9f, 0), new(radius * 1.15f, 0.25f), new(radius, 0.62f), new(radius * 1.5f, 0.66f),
            new(radius * 1.5f, 0.7f), new(radius * 0.85f, 0.73f), new(radius * 0.7f, 0.9f), new(0, 1));
        mesh.Shade((place, facing, own) => Color.Lerp(own.Lit(0.55f), own.Lit(1.5f), place.Y / height + facing.Y * 0.3f));
        return mesh.Build("Tower");
    }

    public static Mesh TowerLights(float height, float radius)
    {
        var mesh = new MeshBuilder();
        foreach (float share in (float[])[0.3f, 0.45f, 0.6f, 0.8f])
        {
            float at = share * (height + 20) - 20;
            float wide = share < 0.65f ? Maths.Lerp(radius * 1.15f, radius, (share - 0.25f) / 0.37f) : radius * 0.79f;
            mesh.Lathe(new(0, at, 0), new(0, at + 0.9f, 0), 8, new(0, 0), new(wide + 0.15f, 0), new(wide + 0.15f, 1), new(0, 1));
        }
        return mesh.Build("Tower lights");
    }

    /// <summary>The great ring, made of plates with gaps between them.</summary>
    public static Mesh Ring(float radius, int plates)
    {
        var mesh = new MeshBuilder();
        float length = MathF.Tau * radius / plates;
        for (int i = 0; i < plates; i++)
        {
            mesh.Paint(i % 3 == 0 ? TrainingColors.Rose.Lit(0.6f) : TrainingColors.Dusk);
            var turn = Maths.Euler(0, 0, 360f * i / plates);
            mesh.At(Vector3.Transform(new Vector3(0, radius, 0), turn), turn);
            mesh.Box(Vector3.Zero, new(length * 0.9f, i % 3 == 0 ? 9 : 6.5f, i % 3 == 0 ? 11 : 8), 1.2f);
        }
        return mesh.Build("Ring");
    }

    public static Mesh RingLight(float radius) =>
        new MeshBuilder().Torus(Vector3.Zero, Vector3.UnitZ, radius, 0.35f, 72, 4).Build("Ring light");

    /// <summary>Two rows of small lights on the water that run towards the sun.</summary>
    public static Mesh Fairway(float length, float apart, float halfWidth)
    {
        var mesh = new MeshBuilder();
        for (float z = 0; z <= length; z += apart)
        {
            for (int side = -1; side <= 1; side += 2)
                mesh.Crystal(new(side * halfWidth, 0.2f, z), new(side * halfWidth, 3.6f, z), 0.8f, 4);
        }
        return mesh.Build("Fairway");
    }

    private static Color ShadeRock(Vector3 place, Vector3 facing, Color own) =>
        facing.Y > 0.55f
            ? Color.Lerp(own, TrainingColors.Rose, 0.45f)
            : Color.Lerp(own.Lit(0.6f), own.Lit(1.25f), facing.Y * 0.5f + 0.5f);

    private static Vector3 Roughness(Vector3 place, int seed) => 2 * new Vector3(
        Noise.Perlin(place.Y + seed * 7.1f, place.Z + 3),
        Noise.Perlin(place.Z + seed * 5.3f, place.X + 9),
        Noise.Perlin(place.X + seed * 3.7f, place.Y + 17)) - Vector3.One;
}
