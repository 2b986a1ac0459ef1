namespace Vorax.Content.Arenas;

/// <summary>Mountains on the horizon, for <see cref="HazeShader"/>.</summary>
internal static class Peaks
{
    /// <summary>Hollow, uneven slopes, the tip in snow.</summary>
    public static MeshBuilder Peak(this MeshBuilder mesh, Vector3 place, float height, Rng chance)
    {
        const int Sides = 7;
        mesh.At(place, Maths.Euler(0, chance.Range(0f, 360f), 0));
        var tip = new Vector3(chance.Range(-0.3f, 0.3f) * height, height, chance.Range(-0.3f, 0.3f) * height);
        Span<Vector3> feet = stackalloc Vector3[Sides + 1];
        Span<Vector3> snow = stackalloc Vector3[Sides + 1];
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Range(-0.3f, 0.3f)) * MathF.Tau / Sides);
            var outwards = new Vector3(sin, 0, cos) * height;
            feet[i] = outwards * chance.Range(1f, 2.1f) - new Vector3(0, 20, 0);
            float line = chance.Range(0.4f, 0.72f);
            snow[i] = tip * line + outwards * ((1 - line) * chance.Range(0.55f, 1.1f));
        }
        (feet[Sides], snow[Sides]) = (feet[0], snow[0]);
        for (int i = 0; i < Sides; i++)
        {
            mesh.Paint(Color.White.Lit(0.6f)).Face(snow[i + 1], snow[i], feet[i]).Face(snow[i + 1], feet[i], feet[i + 1]);
            mesh.Paint(Color.White).Face(tip, snow[i], snow[i + 1]);
        }
        return mesh.At(Vector3.Zero);
    }

    /// <summary>A whole mountain with ridges and valleys, rock where it is steep and snow where it is not.</summary>
    /// <param name="size">Half its width and half its depth.</param>
    public static MeshBuilder Massif(this MeshBuilder mesh, Vector3 place, Vector2 size, float height, int seed)
    {
        const int Across = 22;
        const int Deep = 14;
        const float Steep = 0.5f;
        var chance = new Rng(seed);
        var points = new Vector3[Across + 1, Deep + 1];
        for (int x = 0; x <= Across; x++)
        {
            for (int z = 0; z <= Deep; z++)
            {
                var at = new Vector2((x + chance.Range(-0.3f, 0.3f)) * 2 / Across - 1, (z + chance.Range(-0.3f, 0.3f)) * 2 / Deep - 1);
                points[x, z] = new Vector3(at.X * size.X, HeightAt(at), at.Y * size.Y);
            }
        }
        mesh.At(place);
        for (int x = 0; x < Across; x++)
        {
            for (int z = 0; z < Deep; z++)
            {
                Slope(points[x, z], points[x, z + 1], points[x + 1, z + 1]);
                Slope(points[x, z], points[x + 1, z + 1], points[x + 1, z]);
            }
        }
        return mesh.At(Vector3.Zero);

        float HeightAt(Vector2 at)
        {
            float inside = Math.Max(0, 1 - at.Length());
            float ridge = Ridge(at * 1.9f);
            return height * inside * (0.5f + 0.42f * ridge + 0.3f * ridge * Ridge(at * 4.7f)) - 20;
        }

        float Ridge(Vector2 at) => 1 - MathF.Abs(Noise.Perlin(at.X + seed * 7.3f, at.Y + seed * 3.1f) * 2 - 1) * 1.6f;

        void Slope(Vector3 a, Vector3 b, Vector3 c)
        {
            var facing = Maths.NormalizeSafely(Vector3.Cross(b - a, c - a));
            mesh.Paint(Color.White.Lit(MathF.Abs(facing.Y) > Steep ? 1 : 0.62f)).Face(a, b, c);
        }
    }
}
