using static Vorax.Content.Arenas.RigColors;
using static Vorax.Content.Arenas.RigLayout;

namespace Vorax.Content.Arenas;

/// <summary>The platforms of the rig: legs, decks and what stands on them.</summary>
internal static partial class RigForms
{
    private const float DeckThickness = 12;
    private const float UnderWater = -16;

    private static readonly Color Steel = Color.Lerp(Abyss, Petrol, 0.55f);
    private static readonly Color DarkSteel = Color.Lerp(Abyss, Petrol, 0.2f);
    private static readonly Color Plates = Color.Lerp(Abyss, Petrol, 0.75f);
    private static readonly Color Cream = Color.Lerp(Mist, Flare, 0.45f);
    private static readonly Color Glow = Flare.Lit(2.2f).WithAlpha(0);
    private static readonly Color[] Roofs = [Steel, Petrol, Heather.Lit(0.8f), Cream.Lit(0.45f)];
    private static readonly Color[] Crates = [Heather, Heather.Lit(0.7f), Steel, Petrol, Cream.Lit(0.7f)];

    /// <summary>The middle of it all: a deck with a hole, and the derrick over it.</summary>
    public static Structure Heart()
    {
        var heart = new Structure("Heart");
        const float Hole = 34;
        var (width, length) = (128f, 104f);
        float y = DeckHeight - DeckThickness / 2;
        float beside = (width - Hole) / 2;
        float before = (length - Hole) / 2;
        Deck(heart, new(-(Hole + beside) / 2, y, 0), beside, length);
        Deck(heart, new((Hole + beside) / 2, y, 0), beside, length);
        Deck(heart, new(0, y, -(Hole + before) / 2), Hole, before);
        Deck(heart, new(0, y, (Hole + before) / 2), Hole, before);
        heart.Form.Paint(Glow);
        Frame(heart.Form, new(0, DeckHeight - DeckThickness - 0.4f, 0), Hole + 1, Hole + 1, 0.8f);
        Legs(heart, 52, 40, 8.5f, DeckHeight - DeckThickness);
        heart.Form.Paint(Cream).Fence(new(0, DeckHeight, 0), width - 1, length - 1);
        // Painted ways on the deck.
        const float Paint = DeckHeight + 0.3f;
        heart.Form.Paint(Cream.Lit(0.55f));
        Frame(heart.Form, new(0, Paint, 0), Hole + 7, Hole + 7, 0.7f);
        for (int side = -1; side <= 1; side += 2)
            heart.Form.Box(new(side * 23.5f, Paint, 0), new(0.6f, 0.1f, length - 12)).Box(new(0, Paint, side * 44), new(44, 0.1f, 0.6f));
        Derrick(heart);
        Modules(heart, 11, new(-43, DeckHeight, 0), 36, 92, 3, 9, 22);
        Modules(heart, 5, new(43, DeckHeight, 0), 36, 92, 3, 9, 18);
        return heart;
    }

    /// <summary>What is left of it where a boss fights: stumps of its legs, and the derrick with its head in the water.</summary>
    public static Structure SunkenHeart()
    {
        var wreck = new Structure("Sunken heart");
        ReadOnlySpan<float> heights = [34, 19, 26, 42];
        for (int side = 0; side < 4; side++)
        {
            var foot = new Vector3(side is 0 or 3 ? -52 : 52, UnderWater, side < 2 ? -40 : 40);
            var head = foot with { Y = heights[side] };
            wreck.Column(DarkSteel, foot, head, 8.5f, 8.5f);
            wreck.Form.Paint(Heather).Crystal(head - new Vector3(0, 3, 0), head + new Vector3(3, 9, 2), 7.5f, 5, 0.2f);
        }
        wreck.Form.Paint(Heather).Lattice(new(-30, UnderWater, 24), new(26, 36, -22), 22, 9, 9, 1.5f);
        wreck.Taper(new(-30, UnderWater, 24), new(26, 36, -22), 22, 9);
        return wreck;
    }

    /// <summary>A slim lattice with a flame on its tip: wherever one is, it tells the way.</summary>
    public static Structure FlareTower()
    {
        var tower = new Structure("Flare tower");
        Deck(tower, new(0, 52, 0), 46, 46);
        Legs(tower, 17, 17, 5, 46);
        tower.Form.Paint(Cream).Fence(new(0, 58, 0), 45, 45);
        Modules(tower, 3, new(0, 58, 0), 42, 42, 2, 5, 9);
        tower.Form.Paint(Heather).Lattice(new(0, 58, 0), new(0, 196, 0), 17, 5, 13, 1.3f);
        tower.Taper(new(0, 58, 0), new(0, 205, 0), 17, 5);
        tower.Form.Paint(DarkSteel).Cylinder(new(0, 190, 0), new(0, 205, 0), 3.2f, 8).Cone(new(0, 205, 0), new(0, 208, 0), 3.2f, 5, 8);
        Rings(tower, new(0, 58, 0), new(0, 196, 0), 4, 8.2f, 4);
        return tower;
    }

    /// <summary>Where people live: stacked cabins with lit windows, and a landing deck that juts out.</summary>
    /// <param name="hasFence">Off where people leap from it.</param>
    public static Structure Quarters(bool hasFence = true)
    {
        var house = new Structure("Quarters");
        Deck(house, new(0, DeckHeight - DeckThickness / 2, 0), 78, 66);
        Legs(house, 30, 24, 7, DeckHeight - DeckThickness);
        if (hasFence)
            house.Form.Paint(Cream).Fence(new(0, DeckHeight, 0), 77, 65);
        var chance = new Rng(8);
        float y = DeckHeight;
        for (int floor = 0; floor < 7; floor++)
        {
            float width = 52 - floor * 2.5f + chance.Range(-2f, 2f);
            float shift = floor % 2 == 0 ? 2 : -2;
            var size = new Vector3(width, 7.4f, 38 - floor * 1.5f);
            var center = new Vector3(shift, y + size.Y / 2, 6);
            house.Block(floor % 3 == 2 ? Heather : Cream.Lit(0.62f + floor * 0.04f), center, size, 0.5f);
            Windows(house, center, size, chance, 0.62f);
            house.Form.Paint(DarkSteel).Box(center + new Vector3(0, size.Y / 2 + 0.4f, 0), new(size.X + 2.4f, 0.8f, size.Z + 2.4f));
            y += size.Y + 0.8f;
        }
        var pad = new Vector3(-14, y + 6, -14);
        house.Round(DarkSteel, pad - new Vector3(0, 4, 0), pad, 8, new(0, 0), new(14, 0), new(27, 0.7f), new(27, 1), new(0, 1));
        house.Form.Paint(Heather).Beam(pad - new Vector3(0, 3, 0), new(-6, y - 8, 0), 5);
        house.Form.Paint(Glow).Torus(pad + new Vector3(0, 0.3f, 0), Vector3.UnitY, 25.5f, 0.35f, 8, 4);
        house.Form.Torus(pad + new Vector3(0, 0.2f, 0), Vector3.UnitY, 11, 0.5f, 12, 4);
        house.Form.Paint(Cream).Beam(new(16, y, 14), new(16, y + 44, 14), 1).Beam(new(8, y + 30, 14), new(24, y + 30, 14), 0.5f);
        house.Form.Sphere(new(16, y + 44.5f, 14), 1, 1);
        return house;
    }

    /// <summary>Two cranes on one deck, their arms crossed against the sky.</summary>
    public static Structure Cranes()
    {
        var deck = new Structure("Crane deck");
        Deck(deck, new(0, DeckHeight - DeckThickness / 2, 0), 104, 52);
        Legs(deck, 42, 18, 7, DeckHeight - DeckThickness);
        deck.Form.Paint(Cream).Fence(new(0, DeckHeight, 0), 103, 51);
        Modules(deck, 21, new(2, DeckHeight, 0), 40, 44, 4, 5, 12);
        foreach (var foot in CraneFeet)
        {
            deck.Column(Cream, foot with { Y = DeckHeight }, foot, 5.5f, 4.6f);
            deck.Form.Paint(DarkSteel).Cylinder(foot - new Vector3(0, 1.6f, 0), foot, 6.4f, 12);
        }
        return deck;
    }

    /// <summary>The part of a crane that turns, its arm along z.</summary>
    public static Structure Crane(float reach)
    {
        var crane = new Structure("Crane");
        var tip = new Vector3(0, reach * 0.62f, reach * 0.78f);
        crane.Block(Heather, new(0, 4.4f, -2), new(9, 7, 13), 0.7f);
        crane.Form.Paint(DarkSteel).Box(new(0, 0.6f, -2), new(10, 1, 14)).Box(new(0, 8.2f, -3), new(7, 0.8f, 9));
        crane.Form.Paint(Cream).Box(new(0, 4.6f, -10.4f), new(8, 5.4f, 4), 0.5f).Box(new(6, 6.6f, 3.2f), new(3.4f, 4.6f, 5), 0.4f);
        crane.Form.Paint(Flare.Lit(1.5f).WithAlpha(0)).Box(new(6, 7.4f, 5.75f), new(2.6f, 2, 0.1f)).Box(new(7.75f, 7.4f, 3.6f), new(0.1f, 2, 3.4f));
        crane.Form.Paint(DarkSteel);
        for (float z = -6; z <= 2; z += 2)
            crane.Form.Box(new(-4.6f, 4.6f, z), new(0.3f, 3.6f, 1.1f)).Box(new(4.6f, 3.6f, z), new(0.3f, 2.2f, 1.1f));
        crane.Form.Paint(Heather).Lattice(new(0, 7, 4), tip, 6, 2.2f, 13, 0.8f);
        crane.Solid(tip / 2 + new Vector3(0, 3.5f, 2), new(4.4f, 4.4f, tip.Length()), Maths.LookRotation(tip));
        crane.Form.Paint(Heather.Lit(0.8f)).Beam(new(-3, 8, -7), new(0, 30, -5), 0.9f).Beam(new(3, 8, -7), new(0, 30, -5), 0.9f);
        crane.Form.Paint(DarkSteel).Beam(new(0, 30, -5), tip, 0.3f).Beam(new(0, 30, -5), new(0, 8, -11), 0.4f);
        crane.Form.Beam(tip, tip - new Vector3(0, reach * 0.45f, 0), 0.3f).Box(tip - new Vector3(0, reach * 0.45f, 0), new(2.2f, 3, 2.2f), 0.3f);
        crane.Form.Paint(Glow).Sphere(tip + Vector3.UnitY, 0.9f, 1).Sphere(new(0, 30.8f, -5), 0.6f, 1);
        return crane;
    }

    /// <summary>Three great balls of gas.</summary>
    public static Structure Tanks()
    {
        var tanks = new Structure("Tanks");
        Deck(tanks, new(0, 84, 0), 112, 60);
        Legs(tanks, 44, 22, 7, 78);
        tanks.Form.Paint(Cream).Fence(new(0, 90, 0), 111, 59);
        for (int i = -1; i <= 1; i++)
        {
            var middle = new Vector3(i * 37, 109 + (i == 0 ? 3 : 0), i * i * 4);
            tanks.Ball(i == 0 ? Heather : Cream.Lit(0.75f), middle, 15.5f);
            tanks.Form.Paint(DarkSteel).Torus(middle, Vector3.UnitY, 15.8f, 0.7f, 16, 4);
            Struts(tanks.Form, middle);
            tanks.Form.Paint(Glow).Sphere(middle + new Vector3(0, 16.4f, 0), 0.8f, 1);
        }
        return tanks;

        static void Struts(MeshBuilder form, Vector3 middle)
        {
            for (int i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                form.Beam(middle + new Vector3(cos * 15.5f, 0, sin * 15.5f), new(middle.X + cos * 17, 90, middle.Z + sin * 17), 1);
            }
        }
    }

    /// <summary>A ship at its mooring, its bow along z, low enough to fly over and high enough to hide behind.</summary>
    public static Structure Tanker()
    {
        var ship = new Structure("Tanker");
        ReadOnlySpan<Vector2> outline =
        [
            new(-14, -88), new(14, -88), new(17, -70), new(17, 58), new(10, 82), new(0, 94), new(-10, 82), new(-17, 58), new(-17, -70),
        ];
        var upright = Maths.Euler(90, 0, 0);
        int before = ship.Form.Count;
        ship.Form.At(new(0, 4, 0), upright).Paint(Heather.Lit(0.55f)).Extrude(outline, 10, 1.0f);
        ship.Form.At(new(0, 14, 0), upright).Paint(DarkSteel).Extrude(outline, 10, 1.0f);
        ship.Form.At(new(0, 19.4f, 0), upright).Paint(Cream).Extrude(outline, 0.8f, 1.0f);
        ship.HullAfter(before).Form.At(Vector3.Zero);
        ship.Block(Heather, new(0, 20.4f, 0), new(28, 1.2f, 120));
        ship.Form.Paint(Steel).Cylinder(new(-5, 23, -48), new(-5, 23, 56), 1.1f, 6).Cylinder(new(5, 23, -48), new(5, 23, 56), 1.1f, 6);
        for (float z = -36; z < 60; z += 24)
            ship.Form.Paint(Cream.Lit(0.8f)).Cylinder(new(0, 20, z), new(0, 25.5f, z), 5, 8).Paint(Heather).Lattice(new(0, 21, z + 11), new(0, 42, z + 11), 2.4f, 1.2f, 4, 0.4f);
        var chance = new Rng(4);
        for (int floor = 0; floor < 5; floor++)
        {
            var size = new Vector3(27 - floor * 2.5f, 5.6f, 20 - floor * 2);
            var center = new Vector3(0, 22.8f + floor * 6, -68);
            ship.Block(floor == 4 ? Heather : Cream.Lit(0.75f), center, size, 0.4f);
            Windows(ship, center, size, chance, 0.7f);
        }
        ship.Block(Heather, new(0, 54, -76), new(8, 13, 7), 0.8f);
        ship.Form.Paint(Cream).Beam(new(0, 50, -62), new(0, 68, -62), 0.7f).Beam(new(-7, 60, -62), new(7, 60, -62), 0.4f);
        ship.Form.Paint(Glow).Sphere(new(0, 68.6f, -62), 0.8f, 1).Sphere(new(0, 22, 90), 0.7f, 1);
        return ship;
    }

    /// <summary>A bridge from deck to deck, sagging under nothing: it is all lattice.</summary>
    public static Structure Bridge(Vector3 from, Vector3 to)
    {
        var bridge = new Structure("Bridge");
        int bays = (int)(Vector3.Distance(from, to) / 9);
        bridge.Form.Paint(Heather).Lattice(from, to, 8, 8, bays, 0.9f);
        bridge.Form.Paint(DarkSteel).Beam(from - new Vector3(0, 3.6f, 0), to - new Vector3(0, 3.6f, 0), 1.6f);
        bridge.Solid((from + to) / 2, new(8.5f, 8.5f, Vector3.Distance(from, to)), Maths.LookRotation(to - from));
        bridge.Form.Paint(Glow);
        for (int i = 1; i < bays; i += 2)
            bridge.Form.Sphere(Vector3.Lerp(from, to, (float)i / bays) + new Vector3(0, -5.2f, 0), 0.45f, 0);
        return bridge;
    }

    /// <summary>What is put up wherever somebody wants to leap.</summary>
    public static Structure Jetty()
    {
        var jetty = new Structure("Jetty");
        Landing.Add(jetty, DarkSteel, Cream, Glow);
        return jetty;
    }

    /// <summary>The small deck from which one leaps: a lattice arm holds it out over the water.</summary>
    public static Structure Perch()
    {
        var perch = new Structure("Perch");
        perch.Column(Steel, new(0, UnderWater, -16), new(0, 112, -16), 5, 3);
        perch.Form.Paint(Heather).Cylinder(new(0, 9, -16), new(0, 15, -16), 5.4f, 8);
        perch.Form.Paint(Heather).Beam(new(0, 78, -15), new(0, 102, -2), 1.6f).Beam(new(0, 112, -16), new(-3.4f, 104.4f, -1), 0.3f).Beam(new(0, 112, -16), new(3.4f, 104.4f, -1), 0.3f);
        perch.Block(DarkSteel, new(0, 103.2f, -7.4f), new(8, 1.6f, 17), 0.3f);
        for (int side = -1; side <= 1; side += 2)
        {
            perch.Form.Paint(Cream).Rail(new(side * 3.8f, 104, -14), new(side * 3.8f, 104, 0.8f), 4);
            perch.Form.Paint(Glow).Box(new(side * 3.9f, 103.9f, -7.4f), new(0.16f, 0.16f, 17));
        }
        perch.Form.Paint(Glow).Sphere(new(0, 113.4f, -16), 1.1f, 1);
        Rings(perch, new(0, 20, -16), new(0, 108, -16), 3, 5.2f, 8);
        return perch;
    }
}
