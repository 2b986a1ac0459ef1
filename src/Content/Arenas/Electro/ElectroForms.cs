using static Vorax.Content.Arenas.ElectroColors;
using static Vorax.Content.Arenas.ElectroLayout;

namespace Vorax.Content.Arenas;

/// <summary>Coils, pylons and what they are fed from.</summary>
internal static class ElectroForms
{
    private static readonly Color Steel = Color.Lerp(Slate, Storm, 0.25f);
    private static readonly Color DarkSteel = Color.Lerp(Pitch, Slate, 0.6f);
    private static readonly Color Porcelain = Color.Lerp(Storm, Volt, 0.25f).Lit(0.8f);
    private static readonly Color Glow = Volt.Lit(2.4f).WithAlpha(0);

    /// <summary>Where the cables of a pylon hang, to its right.</summary>
    private static readonly Vector3[] CableEnds = [new(30, 99, 0), new(24, 122, 0), new(16, 144, 0)];

    /// <summary>A tower of insulators under a ring of copper.</summary>
    public static Structure Coil()
    {
        var coil = new Structure("Coil");
        coil.Form.Paint(DarkSteel).Lathe(new(0, -4, 0), new(0, 30, 0), 8, new(0, 0), new(26, 0), new(24, 0.4f), new(13, 0.7f), new(11, 1), new(0, 1));
        coil.Hull(new MeshBuilder().Lathe(new(0, -4, 0), new(0, 30, 0), 8, new(26, 0), new(24, 0.4f), new(13, 0.7f)));
        coil.Form.Paint(Copper).Cone(new(0, 28, 0), new(0, CoilHeight - 14, 0), 7.5f, 5, 10);
        for (int disc = 0; disc < 13; disc++)
        {
            float y = 36 + disc * 9.2f;
            float radius = 12.5f - disc * 0.34f;
            coil.Form.Paint(disc % 4 == 3 ? Porcelain.Lit(1.15f) : Porcelain.Lit(0.62f))
                .Lathe(new(0, y, 0), new(0, y + 4, 0), 10, new(5, 0), new(radius, 0.15f), new(radius * 0.96f, 0.4f), new(5, 1));
        }
        coil.Hull(new MeshBuilder().Cone(new(0, 20, 0), new(0, CoilHeight - 11, 0), 13, 8.2f, 10));
        var crown = new Vector3(0, CoilHeight - 6, 0);
        coil.Form.Paint(Copper.Lit(1.2f)).Torus(crown, Vector3.UnitY, 17, 5, 20, 8);
        coil.Form.Paint(DarkSteel).Cylinder(crown - new Vector3(0, 2, 0), crown + new Vector3(0, 2, 0), 15, 10);
        coil.Hull(new MeshBuilder().Lathe(crown - new Vector3(0, 5, 0), crown + new Vector3(0, 5, 0), 10, new(18, 0), new(22, 0.3f), new(22, 0.7f), new(18, 1)));
        coil.Ball(Glow, crown + new Vector3(0, 9, 0), 4).Form.Torus(crown + new Vector3(0, 5, 0), Vector3.UnitY, 17, 0.5f, 20, 4);
        for (int i = 0; i < 4; i++)
            coil.Form.Torus(new(0, 31 + i * 37, 0), Vector3.UnitY, 8.4f - i * 0.5f, 0.35f, 12, 4);
        return coil;
    }

    /// <summary>A mast that carries three pairs of cables along z.</summary>
    public static Structure Pylon(float scale = 1)
    {
        var pylon = new Structure("Pylon");
        AddPylon(pylon.Form.At(Vector3.Zero, scale: scale));
        pylon.Taper(Vector3.Zero, new(0, 92 * scale, 0), 30 * scale, 9 * scale).Taper(new(0, 92 * scale, 0), new(0, 156 * scale, 0), 9 * scale, 3 * scale);
        return pylon;
    }

    public static void AddPylon(MeshBuilder mesh)
    {
        mesh.Paint(Steel).Lattice(new(0, -4, 0), new(0, 92, 0), 30, 8, 5, 1.7f).Lattice(new(0, 92, 0), new(0, 156, 0), 8, 2.5f, 4, 1.2f);
        foreach (var end in CableEnds)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                var tip = end * new Vector3(side, 1, 1) + new Vector3(0, 7, 0);
                mesh.Paint(Steel).Beam(new(0, tip.Y + 5, 0), tip, 1).Beam(new(side * 3, tip.Y - 2, 0), tip, 1);
                mesh.Paint(Porcelain).Cone(tip, tip - new Vector3(0, 7, 0), 0.8f, 1.3f, 5);
            }
        }
        mesh.Paint(Glow).Sphere(new(0, 158, 0), 1.3f, 0);
    }

    /// <summary>The lowest pair of cables under current, to be seen from afar.</summary>
    public static void AddCurrent(MeshBuilder mesh, Vector3 from, Vector3 to)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            mesh.Paint(Glow).Cable(from + CableEnds[0] * new Vector3(side, 1, 1), to + CableEnds[0] * new Vector3(side, 1, 1), 11, 0.5f, 6);
    }

    /// <summary>All cables from one pylon to the next one of its line.</summary>
    public static void AddCables(MeshBuilder mesh, Vector3 from, Vector3 to)
    {
        mesh.Paint(DarkSteel);
        foreach (var end in CableEnds)
        {
            mesh.Cable(from + end, to + end, 11, 0.3f, 6);
            mesh.Cable(from + end * new Vector3(-1, 1, 1), to + end * new Vector3(-1, 1, 1), 11, 0.3f, 6);
        }
    }

    /// <summary>What feeds all of it: a ball of light in a low ring, far below the fight.</summary>
    public static Structure Heart()
    {
        var heart = new Structure("Heart");
        heart.Form.Paint(DarkSteel).Torus(new(0, 7, 0), Vector3.UnitY, 78, 8, 28, 6);
        heart.Form.Paint(Copper).Torus(new(0, 16, 0), Vector3.UnitY, 78, 2, 28, 4).Paint(Glow.Lit(0.7f)).Torus(new(0, 9, 0), Vector3.UnitY, 69.6f, 0.7f, 28, 4);
        heart.Round(DarkSteel, new(0, -2, 0), new(0, 24, 0), 10, new(0, 0), new(30, 0), new(22, 0.4f), new(9, 1), new(0, 1));
        for (int i = 0; i < 6; i++)
        {
            var outwards = Compass.At(i * 60, 1);
            heart.Form.Paint(Steel).Beam(outwards * 26 + new Vector3(0, 4, 0), outwards * 72 + new Vector3(0, 8, 0), 3.4f);
            heart.Form.Paint(Copper).Cone(outwards * 52 + new Vector3(0, 2, 0), outwards * 44 + new Vector3(0, 40, 0), 3, 1, 6);
            heart.Taper(outwards * 52 + new Vector3(0, 2, 0), outwards * 44 + new Vector3(0, 40, 0), 5, 2);
            heart.Form.Paint(Glow).Sphere(outwards * 44 + new Vector3(0, 41, 0), 1.8f, 1);
        }
        heart.Ball(Glow.Lit(0.6f), new(0, 38, 0), 11);
        return heart;
    }

    /// <summary>The roof of the substation from which one leaps.</summary>
    public static Structure Substation()
    {
        var house = new Structure("Substation");
        house.Block(DarkSteel, new(0, 50, -24), new(26, 108, 24), 1);
        house.Block(Steel, new(0, 106, -20), new(32, 5, 30), 0.6f);
        for (float y = 16; y < 100; y += 14)
            house.Form.Paint(Copper).Box(new(0, y, -24), new(27.4f, 1.6f, 25.4f)).Paint(Glow.Lit(0.4f)).Box(new(0, y + 5, -11.9f), new(12, 0.7f, 0.3f));
        for (int i = -1; i <= 1; i++)
            house.Form.Paint(Porcelain).Cone(new(i * 9, 108, -28), new(i * 9, 122, -28), 2.2f, 1, 7).Paint(Copper).Sphere(new(i * 9, 123, -28), 1.6f, 1);
        house.Form.Paint(Steel).Beam(new(0, 96, -12), new(0, 110.6f, -1), 1.4f);
        Landing.Add(house, DarkSteel, Porcelain, Glow);
        return house;
    }

    /// <summary>A hall without windows, lit along both sides: two of them make a street.</summary>
    public static Structure Hall(float height)
    {
        const float Width = 60;
        const float Length = 90;
        var hall = new Structure("Hall");
        hall.Block(DarkSteel, new(0, height / 2 - 2, 0), new(Width, height + 4, Length), 1);
        hall.Block(Steel, new(0, height + 1.5f, 0), new(Width + 3, 3, Length + 3), 0.6f);
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = -Length / 2 + 6; z < Length / 2; z += 13)
                hall.Form.Paint(Steel).Box(new(side * Width / 2, height / 2, z), new(2.6f, height, 2.2f));
            for (float y = 30; y < height; y += 34)
                hall.Form.Paint(Glow.Lit(0.7f)).Box(new(side * (Width / 2 + 0.3f), y, 0), new(0.8f, 1.2f, Length - 2));
            hall.Form.Paint(Copper).Cylinder(new(side * (Width / 2 + 2.4f), 16, -Length / 2), new(side * (Width / 2 + 2.4f), 16, Length / 2), 1.8f, 6);
        }
        for (int i = -1; i <= 1; i++)
            hall.Form.Paint(Porcelain).Cone(new(i * 17, height + 3, 26), new(i * 17, height + 20, 26), 3, 1.4f, 7).Paint(Copper).Sphere(new(i * 17, height + 21, 26), 2.2f, 1);
        return hall;
    }

    /// <summary>A lattice from one side of the street to the other, with a landing on it.</summary>
    public static Structure Span()
    {
        const float Half = 28;
        var span = new Structure("Span");
        span.Form.Paint(Steel).Lattice(new(-Half, -5, -7), new(Half, -5, -7), 6, 6, 7, 0.8f);
        return span;
    }

    /// <summary>Only the landing, for wherever it can be fixed to something.</summary>
    public static Structure Board()
    {
        var board = new Structure("Board");
        Landing.Add(board, DarkSteel, Porcelain, Glow);
        return board;
    }

    /// <summary>Ribbed walls that lead down on both sides of a way along z, its bottom in the dark.</summary>
    public static MeshBuilder Gorge(float half, float from, float to, float depth)
    {
        const float BetweenRibs = 47;
        var gorge = new MeshBuilder().Paint(Pitch.Lit(0.6f))
            .Face(new(-half, -depth, from), new(-half, -depth, to), new(half, -depth, to), new(half, -depth, from))
            .Paint(DarkSteel)
            .Face(new(-half, -depth, from), new(-half, 0, from), new(-half, 0, to), new(-half, -depth, to))
            .Face(new(half, -depth, to), new(half, 0, to), new(half, 0, from), new(half, -depth, from))
            .Face(new(half, -depth, from), new(half, 0, from), new(-half, 0, from), new(-half, -depth, from));
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = from + BetweenRibs / 2; z < to; z += BetweenRibs)
                gorge.Paint(Copper.Lit(0.6f)).Box(new(side * (half - 1.4f), -depth / 2, z), new(3.4f, depth, 5));
        }
        return gorge;
    }
}
