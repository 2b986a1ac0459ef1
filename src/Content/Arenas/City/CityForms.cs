using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

/// <summary>The houses of the city, from corner shops to the needle.</summary>
internal static partial class CityForms
{
    private static readonly Material Walls = new Material(FacadeShader.Shader)
        .With(FacadeShader.Windows, Window.Lit(1.1f).WithAlpha(0.42f))
        .With(FacadeShader.StreetLight, Ember.Lit(0.5f).WithAlpha(0.028f))
        .With(FacadeShader.Sheen, Lilac.Lit(0.35f));

    private static readonly Color Wall = Color.Lerp(Ink, Cobalt, 0.35f).WithAlpha(FacadeShader.WallOpacity);
    private static readonly Color PaleWall = Color.Lerp(Cobalt, Lilac, 0.25f);
    private static readonly Color Stone = Color.Lerp(Ink, Cobalt, 0.5f);
    private static readonly Color Trim = Color.Lerp(Cobalt, Lilac, 0.45f);
    private static readonly Color Glow = Window.Lit(2.2f).WithAlpha(0);
    private static readonly Color Neon = Lilac.Lit(2.4f).WithAlpha(0);
    private static readonly Color[] Signs = [Neon, Glow];

    /// <summary>The needle: a spire that carries a turning halo, seen from everywhere.</summary>
    public static Structure Needle()
    {
        var needle = new Structure("Needle", Walls);
        AddFoot(needle);
        needle.Column(Wall, new(0, 28, 0), new(0, 235, 0), 11.5f, 5.5f);
        needle.Round(Trim, new(0, 232, 0), new(0, 252, 0), 8, new(0, 0), new(5.5f, 0), new(17, 0.4f), new(17, 0.6f), new(6, 0.9f), new(3, 1), new(0, 1));
        needle.Column(Trim, new(0, 250, 0), new(0, 318, 0), 3, 0.2f, 6);
        needle.Form.Paint(Glow).Torus(new(0, 242, 0), Vector3.UnitY, 17.2f, 0.5f, 8, 4).Sphere(new(0, 319, 0), 1.6f, 1);
        for (int i = 1; i < 9; i++)
            needle.Form.Paint(Neon).Torus(new(0, 28 + i * 23, 0), Vector3.UnitY, 11.9f - i * 0.66f, 0.3f, 8, 4);
        return needle;
    }

    /// <summary>What is left of the needle where a boss needs the room: a well of light in its plaza.</summary>
    public static Structure Well()
    {
        var well = new Structure("Well", Walls);
        AddFoot(well);
        well.Form.Paint(Glow).Torus(new(0, 30, 0), Vector3.UnitY, 12, 0.7f, 16, 4).Sphere(new(0, 33, 0), 5, 1);
        return well;
    }

    private static void AddFoot(Structure to)
    {
        to.Round(Stone, Vector3.Zero, new(0, 30, 0), 8, new(0, 0), new(34, 0), new(30, 0.3f), new(13, 0.9f), new(12, 1), new(0, 1));
    }

    /// <summary>The plates of the halo, for a shader that turns them.</summary>
    public static Mesh Halo(float radius, int plates)
    {
        var mesh = new MeshBuilder();
        float length = MathF.Tau * radius / plates;
        for (int i = 0; i < plates; i++)
        {
            var turn = Maths.Euler(0, 360f * i / plates, 0);
            mesh.At(Vector3.Transform(new Vector3(0, 0, radius), turn), turn);
            mesh.Paint(Trim).Box(Vector3.Zero, new(length * 0.86f, 4.4f, 7), 0.9f);
            // Hatches above and below: seen from the high lanterns, plain plates would be the emptiest thing in the city.
            mesh.Paint(Stone).Box(Vector3.Zero, new(length * 0.7f, 4.9f, 4.4f), 0.3f);
            mesh.Paint(Trim).Box(new(-length * 0.12f, 0, 0), new(1.1f, 5.3f, 3.4f)).Box(new(length * 0.12f, 0, 0), new(1.1f, 5.3f, 3.4f));
            mesh.Paint(Neon).Box(new(0, 0, -3.6f), new(length * 0.7f, 0.9f, 0.4f)).Box(new(0, 0, 3.6f), new(length * 0.7f, 0.9f, 0.4f));
        }
        return mesh.Build("Halo");
    }

    /// <summary>Two slabs tied together by bridges, with a gap to fly through.</summary>
    public static Structure Twins()
    {
        var twins = new Structure("Twins", Walls);
        twins.Block(Stone, new(0, 9, 0), new(66, 18, 96), 1);
        ShopLights(twins, 66, 96, 18);
        for (int side = -1; side <= 1; side += 2)
        {
            float top = side < 0 ? 262 : 244;
            var middle = new Vector3(0, (18 + top) / 2, side * 33);
            twins.Block(Wall, middle, new(44, top - 18, 24));
            twins.Form.Paint(Trim).Box(new(0, top, side * 33), new(46, 1.6f, 26)).Box(new(0, top / 2, side * 45.4f), new(5, top, 1.4f));
            twins.Form.Paint(Neon).Box(new(0, top / 2 + 9, side * 46.3f), new(1.2f, top - 24, 0.4f));
            twins.Form.Paint(Trim).Cone(new(12, top, side * 33), new(12, top + 34, side * 33), 0.9f, 0.1f, 5);
            twins.Form.Paint(Neon).Sphere(new(12, top + 34.5f, side * 33), 1, 1);
        }
        foreach (float y in (float[])[112, 208])
        {
            twins.Block(Trim, new(0, y, 0), new(18, 8, 44), 0.8f);
            twins.Form.Paint(Glow).Box(new(9.2f, y, 0), new(0.3f, 2, 40)).Box(new(-9.2f, y, 0), new(0.3f, 2, 40));
        }
        return twins;
    }

    /// <summary>A ball of glass in a ring, where the city plays.</summary>
    public static Structure Globe()
    {
        var globe = new Structure("Globe", Walls);
        const float Radius = 40;
        var middle = new Vector3(0, 78, 0);
        globe.Round(Stone, Vector3.Zero, new(0, 44, 0), 10, new(0, 0), new(44, 0), new(38, 0.4f), new(22, 1), new(0, 1));
        ShopLights(globe, 56, 56, 18);
        globe.Ball(Wall, middle, Radius);
        globe.Form.Paint(Trim).Torus(middle, Vector3.Normalize(new(0.35f, 1, 0)), 58, 2.2f, 36, 5);
        globe.Form.Paint(Neon).Torus(middle, Vector3.Normalize(new(0.35f, 1, 0)), 55.6f, 0.5f, 36, 4);
        globe.Form.Paint(Trim).Cone(new(0, 117, 0), new(0, 150, 0), 1.4f, 0.2f, 6);
        globe.Form.Paint(Neon).Sphere(new(0, 151, 0), 1.3f, 1);
        return globe;
    }

    /// <summary>A house with a hole as large as a cathedral, across the end of the avenue.</summary>
    public static Structure Gate()
    {
        var gate = new Structure("Gate", Walls);
        for (int side = -1; side <= 1; side += 2)
        {
            gate.Block(Wall, new(side * 61, 92, 0), new(36, 184, 34));
            gate.Form.Paint(Trim).Box(new(side * 42.6f, 92, 0), new(1.2f, 184, 35));
            gate.Form.Paint(Neon).Box(new(side * 41.8f, 92, -17.4f), new(0.8f, 172, 0.6f)).Box(new(side * 41.8f, 92, 17.4f), new(0.8f, 172, 0.6f));
        }
        gate.Block(Wall, new(0, 201, 0), new(158, 34, 34));
        gate.Form.Paint(Trim).Box(new(0, 218.4f, 0), new(160, 1.6f, 36)).Box(new(0, 183.6f, 0), new(86, 1.2f, 35));
        gate.Form.Paint(Neon).Box(new(0, 182.6f, -17.4f), new(84, 0.8f, 0.6f)).Box(new(0, 182.6f, 17.4f), new(84, 0.8f, 0.6f));
        return gate;
    }

    /// <summary>The roof from which one leaps.</summary>
    public static Structure Balcony()
    {
        var house = new Structure("Balcony", Walls);
        house.Block(Wall, new(0, 60, -20), new(58, 120, 40));
        house.Block(Stone, new(0, 121, -20), new(60, 2, 42), 0.3f);
        house.Block(Stone, new(0, 121.2f, 1.2f), new(7, 1.6f, 9), 0.3f);
        for (int side = -1; side <= 1; side += 2)
        {
            house.Form.Paint(Trim).Rail(new(side * 3.3f, 122, 1), new(side * 3.3f, 122, 5.4f), 3.6f).Rail(new(side * 3.3f, 122, 1), new(side * 29, 122, 1));
            house.Form.Paint(Glow).Box(new(side * 3.5f, 121.9f, 1.2f), new(0.16f, 0.16f, 8.8f));
        }
        house.Block(Stone, new(-18, 126, -26), new(12, 9, 12), 0.4f).Block(Stone, new(17, 125, -28), new(14, 7, 10), 0.4f);
        return house;
    }

    /// <summary>What juts out of the balcony, for wherever else somebody wants to leap.</summary>
    public static Structure Springboard()
    {
        const float Middle = -2.8f;
        var board = new Structure("Springboard", Walls);
        board.Block(Stone, new(0, Landing.Height - 0.8f, Middle), new(7, 1.6f, 9), 0.3f);
        for (int side = -1; side <= 1; side += 2)
        {
            board.Form.Paint(Trim).Rail(new(side * 3.3f, Landing.Height, Middle - 4.4f), new(side * 3.3f, Landing.Height, 1.4f), 3.6f);
            board.Form.Paint(Glow).Box(new(side * 3.5f, Landing.Height - 0.1f, Middle), new(0.16f, 0.16f, 8.8f));
        }
        return board;
    }

    /// <summary>Bars of light from the streets to the sky: a fight ends there, or so it seems. They burn nobody.</summary>
    public static Template Fence(string name, params IReadOnlyList<Vector3> feet) => Bars(name, feet, 1, Neon, new Material(SceneryShaders.Still));

    /// <summary>The same around somebody who must be seen: thin, faint, and he shines through.</summary>
    public static Template Cage(string name, IReadOnlyList<Vector3> feet) =>
        Bars(name, feet, 0.5f, Neon.Lit(0.3f).WithAlpha(1), new Material(Shaders.Glow));

    private static Template Bars(string name, IReadOnlyList<Vector3> feet, float thickness, Color paint, Material light) => new(name, root =>
    {
        const float Top = 400;
        var bars = new MeshBuilder().Paint(paint);
        foreach (var foot in feet)
            bars.Cylinder(foot, foot with { Y = Top }, thickness, 6);
        root.Add<MeshRenderer>().Show(bars.Build(name), light).CastsShadow = false;
    });

    private static void ShopLights(Structure on, float width, float length, float height)
    {
        on.Form.Paint(Glow.Lit(0.45f));
        float y = height * 0.35f;
        on.Form.Box(new(0, y, -length / 2), new(width * 0.82f, 1.4f, 0.3f)).Box(new(0, y, length / 2), new(width * 0.82f, 1.4f, 0.3f));
        on.Form.Box(new(-width / 2, y, 0), new(0.3f, 1.4f, length * 0.82f)).Box(new(width / 2, y, 0), new(0.3f, 1.4f, length * 0.82f));
    }
}
