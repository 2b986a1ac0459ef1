using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.RigLayout;

namespace Vorax.Content.Arenas;

// What several platforms are made of.
internal static partial class RigForms
{
    private static void Deck(Structure on, Vector3 center, float width, float length)
    {
        on.Block(Heather, center, new(width, DeckThickness, length), 1.2f);
        on.Form.Paint(Plates).Box(center + new Vector3(0, DeckThickness / 2, 0), new(width - 3, 0.5f, length - 3));
        on.Form.Paint(Steel);
        for (float x = -width / 2 + 6; x < width / 2; x += 12)
            on.Form.Box(center + new Vector3(x, -DeckThickness / 2 - 1, 0), new(2.4f, 2, length - 2));
        UnderDeck(on, center - new Vector3(0, DeckThickness / 2 + 2.4f, 0), width, length);
        on.Form.Paint(Glow);
        for (float x = -width / 2 + 8; x <= width / 2 - 6; x += 14)
        {
            on.Form.Box(center + new Vector3(x, -1.5f, -length / 2), new(2.6f, 0.5f, 0.3f));
            on.Form.Box(center + new Vector3(x, -1.5f, length / 2), new(2.6f, 0.5f, 0.3f));
        }
    }

    // Pipes across the beams, and lamps that tell whoever swings through how fast he is.
    private static void UnderDeck(Structure on, Vector3 middle, float width, float length)
    {
        var across = new Vector3(width / 2 - 2, 0, 0);
        (float Place, float Thickness, Color Color)[] pipes = [(-0.3f, 1.5f, Heather), (-0.24f, 0.8f, Cream.Lit(0.8f)), (0.22f, 1.1f, Petrol)];
        foreach (var (place, thickness, color) in pipes)
        {
            var beside = new Vector3(0, -thickness / 2, place * length);
            on.Form.Paint(color).Beam(middle - across + beside, middle + across + beside, thickness);
        }
        on.Form.Paint(Glow.Lit(0.6f));
        for (float x = -width / 2 + 6; x < width / 2; x += 12)
            on.Form.Box(middle + new Vector3(x, -0.1f, 0), new(0.7f, 0.3f, 3.4f));
    }

    private static void Legs(Structure on, float x, float z, float radius, float top)
    {
        for (int side = 0; side < 4; side++)
        {
            var foot = new Vector3(side is 0 or 3 ? -x : x, UnderWater, side < 2 ? -z : z);
            var head = foot with { Y = top };
            on.Column(Steel, foot, head, radius * 1.15f, radius * 0.9f);
            on.Form.Paint(Cream).Cylinder(foot with { Y = 7 }, foot with { Y = 11 }, radius * 1.2f, 8);
            on.Form.Paint(Heather).Cylinder(foot with { Y = 11 }, foot with { Y = 17 }, radius * 1.18f, 8);
            on.Column(DarkSteel, head - new Vector3(0, 9, 0), head, radius, radius * 1.7f);
            Rings(on, foot with { Y = 20 }, head, 1, radius * 1.2f, 8);
            Pipe(on, foot with { Y = 4 }, head, radius);
        }
        // Braces high enough to fly under.
        on.Form.Paint(Steel);
        float y = top - 6;
        on.Form.Beam(new(-x, y, -z), new(x, y, -z), 2.2f).Beam(new(-x, y, z), new(x, y, z), 2.2f);
        on.Form.Beam(new(-x, y, -z), new(-x, y, z), 2.2f).Beam(new(x, y, -z), new(x, y, z), 2.2f);
        on.Solid(new(0, y, -z), new(x * 2, 2.2f, 2.2f)).Solid(new(0, y, z), new(x * 2, 2.2f, 2.2f));
        on.Solid(new(-x, y, 0), new(2.2f, 2.2f, z * 2)).Solid(new(x, y, 0), new(2.2f, 2.2f, z * 2));
    }

    // Up the outer side of a leg, held by clamps.
    private static void Pipe(Structure on, Vector3 foot, Vector3 head, float radius)
    {
        const float Apart = 11;
        var side = new Vector3(0, 0, MathF.Sign(foot.Z) * radius * 1.12f);
        on.Form.Paint(Cream.Lit(0.7f)).Beam(foot + side, head + side, 0.9f);
        on.Form.Paint(DarkSteel);
        for (float y = foot.Y + Apart; y < head.Y - 8; y += Apart)
            on.Form.Box((foot + side) with { Y = y }, new(2.2f, 0.7f, 1.8f));
    }

    private static void Derrick(Structure on)
    {
        const float Top = 236;
        const float Waist = 158;
        var form = on.Form.Paint(Heather);
        for (int side = 0; side < 4; side++)
        {
            var foot = new Vector3(side is 0 or 3 ? -23 : 23, DeckHeight, side < 2 ? -23 : 23);
            var waist = new Vector3(foot.X * 0.5f, Waist, foot.Z * 0.5f);
            form.Beam(foot, waist, 3.4f);
            on.Solid((foot + waist) / 2, new(3.2f, 3.2f, Vector3.Distance(foot, waist)), Maths.LookRotation(waist - foot));
        }
        form.Lattice(new(0, Waist, 0), new(0, Top, 0), 23, 9, 9, 1.5f);
        on.Taper(new(0, Waist, 0), new(0, Top + 14, 0), 23, 5);
        form.Paint(DarkSteel).Box(new(0, Waist, 0), new(27, 2.5f, 27), 0.4f).Box(new(0, Top, 0), new(14, 3, 14), 0.5f);
        form.Paint(Cream).Fence(new(0, Waist + 1.2f, 0), 26, 26);
        form.Paint(Heather).Lattice(new(0, Top, 0), new(0, Top + 14, 0), 5, 2, 2, 0.8f);
        on.Form.Paint(Glow).Sphere(new(0, Top + 15.5f, 0), 1.5f, 1);
        Frame(on.Form, new(0, Waist - 1.6f, 0), 27, 27, 0.5f);
        Frame(on.Form, new(0, Top - 1.8f, 0), 14, 14, 0.4f);
    }

    private static void Windows(Structure on, Vector3 center, Vector3 size, Rng chance, float share)
    {
        on.Form.Paint(Flare.Lit(1.5f).WithAlpha(0));
        for (int side = -1; side <= 1; side += 2)
        {
            for (float x = -size.X / 2 + 2.5f; x < size.X / 2 - 1.5f; x += 4)
            {
                if (chance.Chance(share))
                    on.Form.Box(center + new Vector3(x, 0.6f, side * size.Z / 2), new(2.2f, 1.5f, 0.12f));
            }
            for (float z = -size.Z / 2 + 2.5f; z < size.Z / 2 - 1.5f; z += 4)
            {
                if (chance.Chance(share))
                    on.Form.Box(center + new Vector3(side * size.X / 2, 0.6f, z), new(0.12f, 1.5f, 2.2f));
            }
        }
    }

    private static void Rings(Structure on, Vector3 from, Vector3 to, int count, float radius, int sides)
    {
        on.Form.Paint(Glow);
        for (int i = 1; i <= count; i++)
            on.Form.Torus(Vector3.Lerp(from, to, i / (count + 1f)), Vector3.UnitY, radius, 0.25f, sides, 4);
    }

    private static void Frame(MeshBuilder mesh, Vector3 center, float width, float length, float thickness)
    {
        var (x, z) = (width / 2, length / 2);
        mesh.Box(center + new Vector3(0, 0, -z), new(width, thickness, thickness)).Box(center + new Vector3(0, 0, z), new(width, thickness, thickness));
        mesh.Box(center + new Vector3(-x, 0, 0), new(thickness, thickness, length)).Box(center + new Vector3(x, 0, 0), new(thickness, thickness, length));
    }
}
