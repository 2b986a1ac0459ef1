using System.Numerics;
using Vorax.Engine;
using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

/// <summary>The houses of the city, from corner shops to the needle.</summary>
internal static class CityForms
{
    private static readonly Material Walls = new Material(FacadeShader.Shader)
        .With(FacadeShader.Windows, Window.Lit(1.25f).WithAlpha(0.3f));

    private static readonly Color Wall = Color.Lerp(Ink, Cobalt, 0.42f).WithAlpha(FacadeShader.WallOpacity);
    private static readonly Color Stone = Color.Lerp(Ink, Cobalt, 0.5f);
    private static readonly Color Trim = Color.Lerp(Cobalt, Lilac, 0.45f);
    private static readonly Color Glow = Window.Lit(2.2f).WithAlpha(0);
    private static readonly Color Neon = Lilac.Lit(2.4f).WithAlpha(0);
    private static readonly Color Hot = Ember.Lit(2.6f).WithAlpha(0);
    private static readonly Color[] Signs = [Neon, Hot, Glow];

    /// <summary>One of the many: steps back as it rises, and wears a hat of its own.</summary>
    public static Structure Tower(int seed, float width, float length, float height)
    {
        var chance = new Rng(seed);
        var tower = new Structure("Tower", Walls);
        var wall = Color.Lerp(Wall, Color.Lerp(Cobalt, Lilac, 0.2f).WithAlpha(FacadeShader.WallOpacity), chance.Value * 0.5f);
        float foot = chance.Range(14f, 22f);
        tower.Block(Stone, new(0, foot / 2, 0), new(width + 8, foot, length + 8), 0.8f);
        ShopLights(tower, width + 8, length + 8, foot);

        int steps = chance.Range(1, 4);
        float y = foot;
        for (int step = 0; step < steps; step++)
        {
            float rise = step == steps - 1 ? height - y : (height - foot) * chance.Range(0.35f, 0.6f) / (step + 1);
            var size = new Vector3(width, rise, length);
            tower.Block(wall, new(0, y + rise / 2, 0), size);
            tower.Form.Paint(Trim).Box(new(0, y + rise, 0), new(width + 1.2f, 1.2f, length + 1.2f));
            if (chance.Chance(0.45f))
                Fins(tower, size, y, chance);
            y += rise;
            width *= chance.Range(0.68f, 0.84f);
            length *= chance.Range(0.68f, 0.84f);
        }
        Hat(tower, y, width, length, chance);
        if (chance.Chance(0.5f))
            Sign(tower, chance);
        return tower;

        void Sign(Structure on, Rng of)
        {
            float at = of.Range(40f, 80f);
            float tall = of.Range(22f, 46f);
            float x = of.Chance(0.5f) ? 1 : -1;
            var place = new Vector3(x * 22.5f, at + tall / 2, of.Range(-10f, 10f));
            on.Form.Paint(Ink).Box(place, new(6, tall, 1.2f));
            var color = Signs[of.Range(0, Signs.Length)];
            for (float mark = -tall / 2 + 3; mark < tall / 2 - 2; mark += 5.4f)
            {
                for (int side = -1; side <= 1; side += 2)
                    Glyph(on.Form.Paint(color), place + new Vector3(0, mark, side * 0.75f), of);
            }
        }
    }

    /// <summary>The needle: a spire that carries a turning halo, seen from everywhere.</summary>
    public static Structure Needle()
    {
        var needle = new Structure("Needle", Walls);
        needle.Form.Paint(Stone).Lathe(Vector3.Zero, new(0, 30, 0), 8, new(0, 0), new(34, 0), new(30, 0.3f), new(13, 0.9f), new(12, 1), new(0, 1));
        needle.Solid(new(0, 9, 0), new(52, 18, 52));
        needle.Form.Paint(Wall).Cone(new(0, 28, 0), new(0, 235, 0), 11.5f, 5.5f, 8);
        needle.Solid(new(0, 82, 0), new(20, 128, 20)).Solid(new(0, 190, 0), new(14, 90, 14));
        needle.Form.Paint(Trim).Lathe(new(0, 232, 0), new(0, 252, 0), 8, new(0, 0), new(5.5f, 0), new(17, 0.4f), new(17, 0.6f), new(6, 0.9f), new(3, 1), new(0, 1));
        needle.Solid(new(0, 242, 0), new(25, 10, 25));
        needle.Form.Paint(Trim).Cone(new(0, 250, 0), new(0, 318, 0), 3, 0.2f, 6);
        needle.Solid(new(0, 280, 0), new(3, 60, 3));
        needle.Form.Paint(Glow).Torus(new(0, 242, 0), Vector3.UnitY, 17.2f, 0.5f, 8, 4).Sphere(new(0, 319, 0), 1.6f, 1);
        for (int i = 1; i < 9; i++)
            needle.Form.Paint(Neon).Torus(new(0, 28 + i * 23, 0), Vector3.UnitY, 11.9f - i * 0.66f, 0.3f, 8, 4);
        return needle;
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
            twins.Form.Paint(Hot).Sphere(new(12, top + 34.5f, side * 33), 1, 1);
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
        globe.Form.Paint(Stone).Lathe(Vector3.Zero, new(0, 44, 0), 10, new(0, 0), new(44, 0), new(38, 0.4f), new(22, 1), new(0, 1));
        globe.Solid(new(0, 14, 0), new(66, 28, 66));
        ShopLights(globe, 56, 56, 18);
        globe.Form.Paint(Wall).Sphere(middle, Radius, 2);
        globe.Solid(middle, new(62, 62, 62)).Solid(middle, new(38, 76, 38)).Solid(middle, new(76, 38, 38)).Solid(middle, new(38, 38, 76));
        globe.Form.Paint(Trim).Torus(middle, Vector3.Normalize(new(0.35f, 1, 0)), 58, 2.2f, 36, 5);
        globe.Form.Paint(Neon).Torus(middle, Vector3.Normalize(new(0.35f, 1, 0)), 55.6f, 0.5f, 36, 4);
        globe.Form.Paint(Trim).Cone(new(0, 117, 0), new(0, 150, 0), 1.4f, 0.2f, 6);
        globe.Form.Paint(Hot).Sphere(new(0, 151, 0), 1.3f, 1);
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
        house.Block(Trim, new(0, 121.2f, 4.4f), new(7, 1.6f, 9), 0.3f);
        for (int side = -1; side <= 1; side += 2)
        {
            house.Form.Paint(Trim).Rail(new(side * 3.3f, 122, 1), new(side * 3.3f, 122, 8.4f), 3.6f).Rail(new(side * 3.3f, 122, 1), new(side * 29, 122, 1));
            house.Form.Paint(Glow).Box(new(side * 3.5f, 121.9f, 4.4f), new(0.16f, 0.16f, 8.8f));
        }
        house.Block(Stone, new(-18, 126, -26), new(12, 9, 12), 0.4f).Block(Stone, new(17, 125, -28), new(14, 7, 10), 0.4f);
        return house;
    }

    private static void ShopLights(Structure on, float width, float length, float height)
    {
        on.Form.Paint(Hot.Lit(0.6f));
        float y = height * 0.35f;
        on.Form.Box(new(0, y, -length / 2), new(width * 0.82f, 1.4f, 0.3f)).Box(new(0, y, length / 2), new(width * 0.82f, 1.4f, 0.3f));
        on.Form.Box(new(-width / 2, y, 0), new(0.3f, 1.4f, length * 0.82f)).Box(new(width / 2, y, 0), new(0.3f, 1.4f, length * 0.82f));
    }

    private static void Fins(Structure on, Vector3 size, float y, Rng chance)
    {
        on.Form.Paint(Trim);
        int fins = chance.Range(2, 5);
        for (int i = 0; i < fins; i++)
        {
            float x = (i + 0.5f) / fins * size.X - size.X / 2;
            on.Form.Box(new(x, y + size.Y / 2, 0), new(1.3f, size.Y, size.Z + 1.6f));
        }
    }

    private static void Hat(Structure on, float y, float width, float length, Rng chance)
    {
        switch (chance.Range(0, 4))
        {
            case 0:
                float mast = chance.Range(18f, 40f);
                on.Form.Paint(Trim).Box(new(0, y + 3, 0), new(width * 0.6f, 6, length * 0.6f), 0.4f).Cone(new(0, y + 6, 0), new(0, y + 6 + mast, 0), 0.8f, 0.1f, 5);
                on.Form.Paint(Hot).Sphere(new(0, y + 6.4f + mast, 0), 1, 1);
                break;
            case 1:
                on.Form.Paint(Stone).Cone(new(0, y, 0), new(0, y + width * 0.7f, 0), width * 0.66f, 0, 4);
                on.Solid(new(0, y + 4, 0), new(width * 0.6f, 8, width * 0.6f));
                on.Form.Paint(Glow).Sphere(new(0, y + width * 0.7f, 0), 0.9f, 1);
                break;
            case 2:
                on.Form.Paint(Neon).Box(new(0, y + 1.2f, -length / 2), new(width, 0.7f, 0.4f)).Box(new(0, y + 1.2f, length / 2), new(width, 0.7f, 0.4f));
                on.Form.Box(new(-width / 2, y + 1.2f, 0), new(0.4f, 0.7f, length)).Box(new(width / 2, y + 1.2f, 0), new(0.4f, 0.7f, length));
                on.Form.Paint(Stone).Box(new(width * 0.15f, y + 3.4f, 0), new(width * 0.4f, 6, length * 0.4f), 0.4f);
                break;
            default:
                on.Form.Paint(Trim).Cylinder(new(-width * 0.2f, y + 2, 0), new(-width * 0.2f, y + 9, 0), 3.6f, 8).Cone(new(-width * 0.2f, y + 9, 0), new(-width * 0.2f, y + 12, 0), 4, 0, 8);
                on.Form.Paint(Stone).Box(new(width * 0.2f, y + 2.5f, length * 0.15f), new(width * 0.35f, 5, length * 0.4f), 0.4f);
                break;
        }
    }

    // Letters that nobody needs to read.
    private static void Glyph(MeshBuilder mesh, Vector3 place, Rng chance)
    {
        mesh.Box(place + new Vector3(0, chance.Range(-1.4f, 1.4f), 0), new(3.8f, 0.6f, 0.2f));
        mesh.Box(place + new Vector3(chance.Range(-1.6f, 1.6f), 0, 0), new(0.6f, 3.6f, 0.2f));
        if (chance.Chance(0.6f))
            mesh.Box(place + new Vector3(0, chance.Chance(0.5f) ? 1.5f : -1.5f, 0), new(3.8f, 0.6f, 0.2f));
    }
}
