using static Vorax.Content.Arenas.CityColors;

namespace Vorax.Content.Arenas;

// The many houses that are nobody's landmark.
internal static partial class CityForms
{
    /// <summary>One of the many. Its kind, its hat and its signs come by chance.</summary>
    public static Structure Tower(int seed, float width, float length, float height)
    {
        var chance = new Rng(seed);
        var tower = new Structure("Tower", Walls);
        var wall = Color.Lerp(Wall, PaleWall, chance.Value * 0.6f).WithAlpha(FacadeShader.WallOpacity);
        float foot = chance.Range(12f, 20f);
        // Not solid: who falls along the tower falls on. From its foot no lantern can be seen.
        tower.Form.Paint(Stone.WithAlpha(FacadeShader.WallOpacity)).Box(new(0, foot / 2, 0), new(width + 8, foot, length + 8), 0.8f);
        ShopLights(tower, width + 8, length + 8, foot);
        switch (seed % 5)
        {
            case 0:
                Stack(tower, wall, foot, height, width, length, chance.Range(2, 5), chance);
                break;
            case 1:
                Drum(tower, wall, foot, height, Math.Min(width, length) / 2);
                break;
            case 2:
                Blade(tower, wall, foot, height, width, length, chance);
                break;
            case 3:
                Twist(tower, wall, foot, height, Math.Min(width, length) * 0.78f, chance);
                break;
            default:
                Pair(tower, wall, foot, height, width, length, chance);
                break;
        }
        if (chance.Chance(0.6f))
            Sign(tower, width / 2 + 3.4f, chance);
        return tower;
    }

    // Steps back as it rises.
    private static void Stack(Structure on, Color wall, float foot, float height, float width, float length, int steps, Rng chance)
    {
        float y = foot;
        for (int step = 0; step < steps; step++)
        {
            float rise = (height - foot) / steps * (step == 0 ? 1.3f : 0.9f);
            on.Block(wall, new(0, y + rise / 2, 0), new(width, rise, length));
            on.Form.Paint(Trim).Box(new(0, y + rise, 0), new(width + 1.4f, 1.2f, length + 1.4f));
            y += rise;
            width *= chance.Range(0.66f, 0.82f);
            length *= chance.Range(0.66f, 0.82f);
        }
        Mast(on, new(0, y, 0), chance.Range(22f, 46f));
    }

    // Eight sides, a gap near the top, and a crown.
    private static void Drum(Structure on, Color wall, float foot, float height, float radius)
    {
        float neck = height * 0.8f;
        on.Column(wall, new(0, foot, 0), new(0, neck, 0), radius, radius);
        on.Form.Paint(Neon).Cylinder(new(0, neck, 0), new(0, neck + 2.4f, 0), radius * 0.8f, 8);
        on.Column(wall, new(0, neck + 2.4f, 0), new(0, height, 0), radius * 1.06f, radius * 1.06f);
        on.Round(Trim, new(0, height, 0), new(0, height + 6, 0), 8, new(0, 0), new(radius * 1.12f, 0), new(radius * 1.12f, 0.3f), new(radius * 0.94f, 1), new(0, 1));
    }

    // A slab cut off at a slant, with a spine of light.
    private static void Blade(Structure on, Color wall, float foot, float height, float width, float length, Rng chance)
    {
        float side = chance.Chance(0.5f) ? 1 : -1;
        float low = height * 0.84f;
        on.Slab(wall, [new(-width / 2, foot), new(width / 2, foot), new(width / 2, side > 0 ? height : low), new(-width / 2, side > 0 ? low : height)], length * 0.8f);
        on.Form.Paint(Trim.WithAlpha(FacadeShader.WallOpacity)).Box(new(width / 2 * side, (foot + height) / 2, 0), new(2.4f, height - foot + 8, length * 0.8f + 2));
        on.Form.Paint(Neon).Box(new((width / 2 + 1.3f) * side, (foot + height) / 2, 0), new(0.4f, height - foot, 1.2f));
    }

    // Floors that turn a little, one over the other.
    private static void Twist(Structure on, Color wall, float foot, float height, float width, Rng chance)
    {
        const int Parts = 9;
        float rise = (height - foot) / Parts;
        float turn = chance.Chance(0.5f) ? 7.5f : -7.5f;
        for (int i = 0; i < Parts; i++)
        {
            var middle = new Vector3(0, foot + (i + 0.5f) * rise, 0);
            var slant = Maths.Euler(0, turn * i, 0);
            on.Form.At(middle, slant).Paint(wall).Box(Vector3.Zero, new(width, rise - 1.4f, width));
            on.Form.Paint(Trim).Box(new(0, rise / 2, 0), new(width + 1.6f, 1.4f, width + 1.6f));
            on.Solid(middle, new(width, rise, width), slant);
        }
        on.Form.At(Vector3.Zero);
        Mast(on, new(0, height, 0), chance.Range(14f, 26f));
    }

    // Two slabs of different height, back to back.
    private static void Pair(Structure on, Color wall, float foot, float height, float width, float length, Rng chance)
    {
        float low = height * chance.Range(0.62f, 0.8f);
        on.Block(wall, new(-width * 0.24f, (foot + height) / 2, 0), new(width * 0.46f, height - foot, length * 0.8f));
        on.Block(wall, new(width * 0.26f, (foot + low) / 2, length * 0.06f), new(width * 0.46f, low - foot, length));
        on.Form.Paint(Trim).Box(new(-width * 0.24f, height, 0), new(width * 0.5f, 1.4f, length * 0.84f)).Box(new(width * 0.26f, low, length * 0.06f), new(width * 0.5f, 1.4f, length * 1.04f));
        on.Form.Paint(Glow).Box(new(width * 0.26f, low + 1, length * 0.06f), new(width * 0.44f, 0.5f, 0.8f)).Box(new(width * 0.26f, low + 1, length * 0.06f), new(0.8f, 0.5f, length * 0.96f));
        Mast(on, new(-width * 0.24f, height, length * 0.2f), chance.Range(16f, 34f));
    }

    private static void Mast(Structure on, Vector3 foot, float height)
    {
        on.Form.Paint(Stone).Box(foot + new Vector3(0, 2.5f, 0), new(9, 5, 9), 0.5f);
        on.Form.Paint(Trim).Cone(foot, foot + new Vector3(0, height, 0), 0.9f, 0.12f, 5);
        on.Form.Paint(Neon).Sphere(foot + new Vector3(0, height + 0.6f, 0), 1, 1);
    }

    private static void Sign(Structure on, float x, Rng chance)
    {
        float tall = chance.Range(22f, 46f);
        var place = new Vector3(chance.Chance(0.5f) ? x : -x, chance.Range(40f, 76f) + tall / 2, chance.Range(-10f, 10f));
        on.Form.Paint(Ink).Box(place, new(6, tall, 1.2f));
        on.Form.Paint(Signs[chance.Range(0, Signs.Length)]);
        for (float mark = -tall / 2 + 3; mark < tall / 2 - 2; mark += 5.4f)
        {
            for (int side = -1; side <= 1; side += 2)
                Glyph(on.Form, place + new Vector3(0, mark, side * 0.75f), chance);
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
