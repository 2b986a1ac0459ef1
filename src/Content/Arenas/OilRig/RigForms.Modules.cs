using static Vorax.Content.Arenas.RigColors;

namespace Vorax.Content.Arenas;

// What crowds the decks: cabins, stacks of containers, silos and halls full of machines.
internal static partial class RigForms
{
    private const float Storey = 4.6f;

    private static void Modules(Structure on, int seed, Vector3 middle, float width, float length, int across, float lowest, float highest)
    {
        var chance = new Rng(seed);
        int along = (int)(length / (width / across));
        var cell = new Vector2(width / across, length / along);
        for (int x = 0; x < across; x++)
        {
            for (int z = 0; z < along; z++)
            {
                if (chance.Chance(0.3f))
                    continue;
                var size = new Vector3(cell.X * chance.Range(0.6f, 0.95f), chance.Range(lowest, highest), cell.Y * chance.Range(0.6f, 0.95f));
                var foot = middle + new Vector3((x + 0.5f) * cell.X - width / 2, 0, (z + 0.5f) * cell.Y - length / 2);
                var color = Crates[chance.Range(0, Crates.Length)];
                switch ((x + 2 * z) % 5)
                {
                    case 0:
                        Silo(on, color, foot, size);
                        break;
                    case 1:
                        Containers(on, foot, size, chance);
                        break;
                    case 2:
                        Hall(on, color, foot, size);
                        break;
                    default:
                        Cabin(on, color, foot, size, chance);
                        break;
                }
            }
        }
    }

    // A ledge above each storey, lit windows below it, and a mast.
    private static void Cabin(Structure on, Color color, Vector3 foot, Vector3 size, Rng chance)
    {
        int storeys = Math.Max(1, (int)(size.Y / Storey));
        var roofs = Roofs[chance.Range(0, Roofs.Length)];
        float rise = size.Y / storeys;
        on.Solid(foot + new Vector3(0, size.Y / 2, 0), size);
        for (int storey = 0; storey < storeys; storey++)
        {
            // The uppermost steps back.
            var room = size with { Y = rise - 0.5f };
            if (storey > 0 && storey == storeys - 1)
                room *= new Vector3(0.72f, 1, 0.8f);
            var center = foot + new Vector3(0, (storey + 0.5f) * rise - 0.25f, 0);
            on.Form.Paint(color).Box(center, room);
            on.Form.Paint(roofs).Box(center + new Vector3(0, rise / 2, 0), new(room.X + 1.3f, 0.5f, room.Z + 1.3f));
            Windows(on, center, room, chance, 0.45f);
        }
        var roof = foot + new Vector3(size.X * 0.2f, size.Y, 0);
        on.Form.Paint(Cream.Lit(0.8f)).Beam(roof, roof + new Vector3(0, chance.Range(3f, 8f), 0), 0.35f);
        on.Form.Paint(Steel).Box(roof + new Vector3(-size.X * 0.3f, 0.9f, size.Z * 0.1f), new(2.4f, 1.8f, 2));
    }

    // None quite over the other.
    private static void Containers(Structure on, Vector3 foot, Vector3 size, Rng chance)
    {
        const float Tall = 3.1f;
        int count = Math.Max(2, (int)(size.Y / Tall));
        on.Solid(foot + new Vector3(0, count * Tall / 2, 0), size with { Y = count * Tall });
        for (int i = 0; i < count; i++)
        {
            float narrower = i == count - 1 ? 0.55f : 0.94f;
            var center = foot + new Vector3(chance.Range(-0.5f, 0.5f), (i + 0.5f) * Tall, chance.Range(-0.5f, 0.5f));
            on.Form.Paint(Crates[chance.Range(0, Crates.Length)]).Box(center, new(size.X * 0.94f, Tall - 0.2f, size.Z * narrower));
        }
    }

    private static void Silo(Structure on, Color color, Vector3 foot, Vector3 size)
    {
        const int Sides = 9;
        float radius = Math.Min(size.X, size.Z) / 2;
        var top = foot + new Vector3(0, size.Y, 0);
        on.Column(color, foot, top, radius, radius, Sides);
        on.Column(DarkSteel, top, top + new Vector3(0, radius * 0.7f, 0), radius * 1.08f, radius * 0.25f, Sides);
        for (float y = 3; y < size.Y - 1; y += 5)
            on.Form.Cylinder(foot + new Vector3(0, y, 0), foot + new Vector3(0, y + 0.5f, 0), radius * 1.05f, Sides);
        var side = new Vector3(radius * 1.12f, 0, 0);
        on.Form.Paint(Cream).Beam(foot + side, top + side + Vector3.UnitY, 0.3f).Beam(top + side + Vector3.UnitY, top + new Vector3(0, radius * 0.7f, 0), 0.3f);
    }

    // A roof that leans, a row of fans on it, and pipes that come out at the side.
    private static void Hall(Structure on, Color color, Vector3 foot, Vector3 size)
    {
        float low = size.Y * 0.72f;
        var (x, z) = (size.X / 2, size.Z / 2);
        on.Form.At(foot);
        on.Slab(color, [new(-x, 0), new(x, 0), new(x, low), new(x * 0.1f, size.Y), new(-x, size.Y)], size.Z);
        on.Form.Paint(Steel).Box(new(-x * 0.45f, size.Y + 0.3f, 0), new(x * 1.25f, 0.6f, size.Z + 1));
        for (int fan = -1; fan <= 1; fan += 2)
            on.Form.Paint(Cream.Lit(0.6f)).Cylinder(new(-x * 0.45f, size.Y + 0.5f, fan * z * 0.5f), new(-x * 0.45f, size.Y + 2.2f, fan * z * 0.5f), Math.Min(x, z) * 0.36f, 7);
        on.Form.Paint(Cream.Lit(0.8f));
        for (int pipe = -1; pipe <= 1; pipe++)
        {
            on.Form.Beam(new(x + 0.7f, 0, pipe * 1.5f), new(x + 0.7f, low * 0.8f, pipe * 1.5f), 0.7f);
            on.Form.Beam(new(x + 0.7f, low * 0.8f, pipe * 1.5f), new(x - 0.5f, low * 0.8f, pipe * 1.5f), 0.7f);
        }
        on.Form.Paint(Flare.Lit(1.5f).WithAlpha(0)).Box(new(0, low * 0.62f, -z), new(x * 1.2f, 0.9f, 0.14f)).Box(new(0, low * 0.62f, z), new(x * 1.2f, 0.9f, 0.14f));
        on.Form.At(Vector3.Zero);
    }
}
