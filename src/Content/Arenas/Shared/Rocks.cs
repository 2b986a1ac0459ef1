namespace Vorax.Content.Arenas;

/// <summary>Stone as wind and fire leave it: rough along any path, or split into six-sided columns.</summary>
internal static class Rocks
{
    /// <summary>Share of its room that a column fills: it stands out against its neighbours.</summary>
    private const float Gap = 0.97f;

    /// <summary>Rough stone along a path, with a thickness at each of its points. It is solid and closed at both ends.</summary>
    public static Structure Rock(this Structure on, ReadOnlySpan<Vector3> path, ReadOnlySpan<float> radii, int sides, Rng chance, float roughness = 0.16f)
    {
        Build(on.Form, path, radii, sides, chance, roughness, on);
        return on;
    }

    /// <summary>The same to be looked at only.</summary>
    public static MeshBuilder Rock(this MeshBuilder mesh, ReadOnlySpan<Vector3> path, ReadOnlySpan<float> radii, int sides, Rng chance, float roughness = 0.16f)
    {
        Build(mesh, path, radii, sides, chance, roughness, solid: null);
        return mesh;
    }

    // What one bumps into are the very corners that one sees: no eye gets into a rock, and nobody is stopped before it.
    private static void Build(
        MeshBuilder mesh, ReadOnlySpan<Vector3> path, ReadOnlySpan<float> radii, int sides, Rng chance, float roughness, Structure? solid)
    {
        var ring = new Vector3[sides];
        var last = new Vector3[sides];
        var up = MathF.Abs(Vector3.Normalize(path[1] - path[0]).Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY;
        for (int i = 0; i < path.Length; i++)
        {
            var way = path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)];
            var turn = Maths.LookRotation(way, up);
            up = Vector3.Transform(Vector3.UnitY, turn);
            for (int side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos((side + (i % 2) * 0.5f) * MathF.Tau / sides);
                float away = radii[i] * (1 + chance.Range(-roughness, roughness));
                ring[side] = path[i] + Vector3.Transform(new Vector3(cos * away, sin * away, radii[i] * chance.Range(-roughness, roughness)), turn);
            }
            if (i == 0)
            {
                Close(mesh, ring, path[i], isStart: true);
            }
            else
            {
                int before = mesh.Count;
                Join(mesh, last, ring, i % 2 == 0);
                solid?.HullAfter(before);
            }
            (ring, last) = (last, ring);
        }
        Close(mesh, last, path[^1], isStart: false);
    }

    /// <summary>Columns side by side, as lava breaks when it cools. Whatever is higher than the water line is solid.</summary>
    /// <param name="height">Of the column that stands at a place, 0 for none.</param>
    public static Structure Columns(this Structure on, Color color, float radius, int rings, Func<Vector2, float> height, Rng chance, float foot = -12)
    {
        float apart = radius * MathF.Sqrt(3);
        for (int x = -rings; x <= rings; x++)
        {
            for (int z = Math.Max(-rings, -x - rings); z <= Math.Min(rings, -x + rings); z++)
            {
                var place = new Vector2((x + z * 0.5f) * apart, z * radius * 1.5f);
                float top = height(place);
                if (top <= 0)
                    continue;
                var low = new Vector3(place.X, foot, place.Y);
                var high = low with { Y = top };
                on.Prism(color.Lit(chance.Range(0.75f, 1.2f)), low, high, radius * Gap);
            }
        }
        return on;
    }

    /// <summary>A solid column as lava leaves it. Where several stand side by side nobody is squeezed in between them.</summary>
    public static Structure Prism(this Structure on, Color color, Vector3 foot, Vector3 top, float radius)
    {
        on.Form.Paint(color).Prism(foot, top, radius);
        return on.Hull(new MeshBuilder().Prism(foot, top, radius / Gap));
    }

    /// <summary>An upright column with six sides, its corners towards z, open at its foot.</summary>
    public static MeshBuilder Prism(this MeshBuilder mesh, Vector3 foot, Vector3 top, float radius)
    {
        const int Sides = 6;
        Span<Vector3> lid = stackalloc Vector3[Sides];
        for (int i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            lid[i] = top + new Vector3(sin * radius, 0, cos * radius);
        }
        mesh.Face(lid);
        for (int i = 0; i < Sides; i++)
        {
            var (a, b) = (lid[i], lid[(i + 1) % Sides]);
            mesh.Face(b, a, a - top + foot, b - top + foot);
        }
        return mesh;
    }

    private static void Join(MeshBuilder mesh, Vector3[] low, Vector3[] high, bool isAhead)
    {
        // Each ring is turned by half a side against the one before it.
        int shift = isAhead ? 1 : 0;
        for (int i = 0; i < low.Length; i++)
        {
            int next = (i + 1) % low.Length;
            int above = (i + shift) % low.Length;
            mesh.Face(low[i], low[next], high[above]);
            mesh.Face(low[next], high[(above + 1) % low.Length], high[above]);
        }
    }

    private static void Close(MeshBuilder mesh, Vector3[] ring, Vector3 middle, bool isStart)
    {
        for (int i = 0; i < ring.Length; i++)
        {
            int next = (i + 1) % ring.Length;
            if (isStart)
                mesh.Face(middle, ring[next], ring[i]);
            else
                mesh.Face(middle, ring[i], ring[next]);
        }
    }
}
