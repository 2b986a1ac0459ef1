using static Vorax.Content.Arenas.DesertColors;
using static Vorax.Content.Arenas.DesertLayout;

namespace Vorax.Content.Arenas;

/// <summary>What stands in the sand: arches that the wind has left, and machines that it is taking.</summary>
internal static class DesertForms
{
    public static readonly Material Stone = StoneUnder(sky: null);

    private static readonly Color Steel = Color.Lerp(Umber, Azure, 0.45f);
    private static readonly Color DarkSteel = Color.Lerp(Umber, Azure, 0.2f).Lit(0.7f);
    private static readonly Color Rust = Color.Lerp(Umber, Clay, 0.7f);
    private static readonly Color Glow = Bone.Lit(2).WithAlpha(0);

    /// <param name="sky">The light in its shadows, where that is not the light of the whole place.</param>
    public static Material StoneUnder(Color? sky) =>
        RockShader.Of(Sand.Lit(0.95f).WithAlpha(0.22f), Sand.Lit(0.22f).WithAlpha(0.02f), 5.5f, 0.26f, sky);

    /// <summary>A gate of stone, to be flown through along z.</summary>
    public static Structure Arch(float half, float crown, int seed, Material? stone = null)
    {
        const int Joints = 17;
        var chance = new Rng(seed);
        var arch = new Structure("Arch", stone ?? Stone);
        var path = new Vector3[Joints];
        var radii = new float[Joints];
        float lean = chance.Range(-0.16f, 0.16f) * half;
        for (int i = 0; i < Joints; i++)
        {
            float share = i / (Joints - 1f);
            var (sin, cos) = MathF.SinCos(share * MathF.PI);
            float up = MathF.Pow(Math.Max(sin, 0), 0.7f);
            path[i] = new Vector3(-cos * half * (1 + 0.12f * (1 - up)) + lean * up, up * (crown + 12) - 12, chance.Range(-3f, 3f));
            // Thick at its feet, and one leg thicker than the other.
            radii[i] = crown * (0.062f + 0.085f * MathF.Pow(MathF.Abs(cos), 3) + 0.03f * (lean > 0 ? share : 1 - share)) * (i % 4 == 2 ? 1.16f : chance.Range(0.9f, 1.04f));
        }
        arch.Form.Paint(Clay);
        arch.Rock(path, radii, 9, chance, 0.14f);
        Layer(arch.Form, crown);
        return arch;
    }

    /// <summary>The pillar from which one leaps, with a landing that somebody left there.</summary>
    public static Structure Lookout(Material? stone = null)
    {
        var chance = new Rng(5);
        var rock = new Structure("Lookout", stone ?? Stone);
        rock.Form.Paint(Clay);
        rock.Rock([new(0, -14, -22), new(3, 30, -20), new(-2, 70, -21), new(0, 98, -18), new(0, 109, -17)], [25, 15, 12.5f, 15, 11], 8, chance);
        Layer(rock.Form, 120);
        rock.Form.Paint(Rust).Beam(new(0, 92, -13), new(0, 110.6f, -1), 1.4f);
        Landing.Add(rock, DarkSteel, Bone.Lit(0.7f), Glow);
        return rock;
    }

    /// <summary>A landing without a rock under it, for wherever there is something to hang it from.</summary>
    public static Structure Board()
    {
        var board = new Structure("Board");
        Landing.Add(board, DarkSteel, Bone.Lit(0.7f), Glow);
        return board;
    }

    /// <summary>What holds up those boards: a beam from the keystone of the eastern gate, and two rods from the keel of the ribs.</summary>
    public static Structure Hangers()
    {
        var hangers = new Structure("Hangers");
        var (keystone, board) = (new Vector3(242, 185, 11), new Vector3(200, 186, 11));
        hangers.Form.Paint(Rust).Beam(keystone, board, 2.4f);
        hangers.Solid((keystone + board) / 2, new(2.4f, 2.4f, Vector3.Distance(keystone, board)), Maths.LookRotation(board - keystone));
        var nave = InTheNave.Place;
        for (int side = -1; side <= 1; side += 2)
            hangers.Form.Beam(nave + new Vector3(side * 3.8f, 0, 9), new(nave.X + side * 0.5f, 107, nave.Z + 3), 0.5f);
        return hangers;
    }

    /// <summary>Half a wheel of buckets above the sand, as high as a house of fifteen floors. One can fly between its spokes.</summary>
    public static Structure Wheel()
    {
        const float Radius = 52;
        const int Buckets = 16;
        var hub = new Vector3(0, 6, 0);
        var wheel = new Structure("Wheel");
        wheel.Form.Paint(Rust).Torus(hub, Vector3.UnitX, Radius, 3.2f, 32, 6).Paint(Steel).Torus(hub, Vector3.UnitX, Radius * 0.62f, 1.6f, 24, 5);
        wheel.Form.Paint(DarkSteel).Cylinder(hub - new Vector3(9, 0, 0), hub + new Vector3(9, 0, 0), 9, 12);
        for (int i = 0; i < Buckets; i++)
        {
            var turn = Maths.Euler(i * 360f / Buckets, 0, 0);
            var outwards = Vector3.Transform(Vector3.UnitY, turn);
            var place = hub + outwards * Radius;
            if (place.Y < -12)
                continue;
            wheel.Form.At(place, turn);
            wheel.Form.Paint(i % 4 == 0 ? Clay : Steel).Extrude([new(-7, -3), new(7, -3), new(8.5f, 8), new(-8.5f, 8)], 8);
            wheel.Form.Paint(Bone.Lit(0.6f));
            for (int tooth = -1; tooth <= 1; tooth++)
                wheel.Form.Cone(new(tooth * 5.5f, 7, 3.5f), new(tooth * 5.5f, 12, 6), 1.3f, 0.2f, 4);
            wheel.Form.At(Vector3.Zero);
            if (i % 2 == 0)
                wheel.Form.Paint(Steel).Beam(hub + outwards * 8, place, 2.4f);
            wheel.Solid(place, new(14, 10, 21), turn);
        }
        wheel.Solid(hub, new(18, 18, 18));
        return wheel;
    }

    /// <summary>The rest of the digger: cabins that sink to one side, and the arm that carried the wheel.</summary>
    public static Structure Digger(Vector3 toWheel)
    {
        var digger = new Structure("Digger");
        var tilt = Maths.Euler(6, -35, 13);
        digger.Form.At(new(0, 8, 0), tilt);
        Hull((58, 22, 34), new(0, 0, 0), Rust);
        Hull((34, 12, 28), new(-8, 17, 0), Steel);
        Hull((18, 9, 18), new(-14, 27, 0), Clay);
        digger.Form.Paint(DarkSteel);
        for (int i = -2; i <= 2; i++)
            digger.Form.Box(new(i * 11, 0, -17.3f), new(7, 9, 0.8f)).Box(new(i * 11, 0, 17.3f), new(7, 9, 0.8f));
        digger.Form.Paint(Glow.Lit(0.5f)).Box(new(-14, 28, -9.1f), new(13, 1.4f, 0.2f)).Box(new(-14, 28, 9.1f), new(13, 1.4f, 0.2f));
        digger.Form.Paint(Rust).Lattice(new(12, 22, 0), new(20, 54, 0), 9, 3, 5, 0.9f);
        digger.Form.At(Vector3.Zero);
        var tip = Vector3.Transform(new Vector3(-16, 24, 0), tilt) + new Vector3(0, 8, 0);
        digger.Form.Paint(Rust).Lattice(tip, toWheel, 12, 7, 9, 1.3f);
        digger.Solid((tip + toWheel) / 2, new(9, 9, Vector3.Distance(tip, toWheel)), Maths.LookRotation(toWheel - tip));
        var mast = Vector3.Transform(new Vector3(20, 54, 0), tilt) + new Vector3(0, 8, 0);
        digger.Form.Paint(DarkSteel).Beam(mast, Vector3.Lerp(tip, toWheel, 0.7f), 0.6f).Beam(mast, tip, 0.6f);
        return digger;

        void Hull((float X, float Y, float Z) size, Vector3 middle, Color color)
        {
            var box = new Vector3(size.X, size.Y, size.Z);
            digger.Form.Paint(color).Box(middle, box, 1.4f);
            digger.Form.Paint(DarkSteel).Box(middle + new Vector3(0, size.Y / 2, 0), new(size.X + 2, 1, size.Z + 2));
            digger.Solid(Vector3.Transform(middle, tilt) + new Vector3(0, 8, 0), box, tilt);
        }
    }

    /// <summary>The frames of a ship that crossed the desert once: a tunnel along z.</summary>
    public static Structure Ribs()
    {
        const int Pairs = 7;
        const float Apart = 32;
        const float Keel = 108;
        var ribs = new Structure("Ribs");
        var chance = new Rng(9);
        for (int i = 0; i < Pairs; i++)
        {
            float z = (i - (Pairs - 1) / 2f) * Apart;
            float narrow = 1 - MathF.Pow(MathF.Abs(i - 3f) / 4, 2) * 0.4f;
            for (int side = -1; side <= 1; side += 2)
            {
                bool isBroken = chance.Chance(0.22f);
                Vector3[] path =
                [
                    new(side * 38 * narrow, -12, z), new(side * 47 * narrow, 26, z), new(side * 45 * narrow, 58, z), new(side * 31 * narrow, 86, z),
                    new(side * 12, 103, z), new(0, Keel, z),
                ];
                if (isBroken)
                    path = path[..4];
                ribs.Form.Paint(i % 2 == 0 ? Rust : Color.Lerp(Rust, Steel, 0.6f)).Tube(path, 3, 5);
                for (int joint = 1; joint < path.Length; joint++)
                    ribs.Taper(path[joint - 1], path[joint], 5.4f, 5.4f);
            }
        }
        float end = Pairs * Apart / 2;
        ribs.Form.Paint(Steel).Beam(new(0, Keel, -end), new(0, Keel, end), 6).Paint(Glow.Lit(0.6f));
        for (float z = -end + 8; z < end; z += 16)
            ribs.Form.Box(new(0, Keel - 4.4f, z), new(0.8f, 0.4f, 5));
        ribs.Solid(new(0, Keel, 0), new(5, 5, end * 2));
        return ribs;
    }

    /// <summary>The head of a walker as large as a town hall, sunk to its eye.</summary>
    public static Structure Head()
    {
        var head = new Structure("Head");
        var tilt = Maths.Euler(-16, 0, 11);
        var middle = new Vector3(0, 17, 0);
        head.Form.At(middle, tilt);
        head.Round(Rust, new(0, -30, 0), new(0, 42, 0), 12, new(0, 0), new(32, 0), new(35, 0.35f), new(34, 0.6f), new(25, 0.86f), new(9, 1), new(0, 1));
        head.Round(Steel, new(0, 2, 0), new(0, 9, 0), 12, new(34, 0), new(37.5f, 0.2f), new(37.5f, 0.8f), new(34, 1));
        // One eye, with an ember in it that has not gone out.
        head.Form.Paint(DarkSteel).Cylinder(new(0, 16, -26), new(0, 16, -36), 12, 14).Paint(Clay).Torus(new(0, 16, -36), Vector3.UnitZ, 12, 1.6f, 14, 5);
        head.Form.Paint(Glow.Lit(0.9f)).Cylinder(new(0, 16, -35), new(0, 16, -36.6f), 4.6f, 10);
        head.Form.Paint(DarkSteel);
        for (int i = 0; i < 7; i++)
            head.Form.Box(new((i - 3) * 6.4f, -8, -33.4f + MathF.Abs(i - 3) * 1.6f), new(3.6f, 13, 3));
        for (int side = -1; side <= 1; side += 2)
        {
            head.Form.Paint(Steel).Cylinder(new(side * 32, 12, 0), new(side * 40, 12, 0), 9, 10);
            head.Form.Paint(Rust).Beam(new(side * 38, 14, 0), new(side * 44, 44 - side * 8, 10), 1.6f);
        }
        head.Form.At(Vector3.Zero);
        return head;
    }

    /// <summary>What carries the head as long as the walker stands: the rest of it is under the sand.</summary>
    public static Structure Shoulders()
    {
        var shoulders = new Structure("Shoulders");
        shoulders.Round(Rust, new(0, -16, 0), new(0, 52, 0), 12, new(0, 0), new(30, 0), new(31, 0.5f), new(25, 0.8f), new(22, 1), new(0, 1));
        shoulders.Form.Paint(DarkSteel).Beam(new(-48, 12, 6), new(48, 12, 6), 13);
        for (int side = -1; side <= 1; side += 2)
        {
            shoulders.Ball(Steel, new(side * 48, 10, 6), 20);
            shoulders.Form.Paint(Rust).Torus(new(side * 48, 10, 6), Vector3.UnitX, 20.4f, 1.8f, 16, 5);
        }
        for (int i = 0; i < 5; i++)
            shoulders.Form.Paint(i % 2 == 0 ? Steel : DarkSteel).Torus(new(0, 8 + i * 9, 0), Vector3.UnitY, 31.5f - MathF.Max(0, i - 2) * 3.2f, 1.3f, 14, 4);
        return shoulders;
    }

    /// <summary>Its hand, held up out of the sand.</summary>
    public static Structure Hand()
    {
        var hand = new Structure("Hand");
        hand.Column(Steel, new(0, -14, 0), new(2, 26, 0), 12, 9);
        var palm = Maths.Euler(12, 0, -8);
        hand.Form.At(new(2, 40, 0), palm).Paint(Rust).Box(Vector3.Zero, new(30, 28, 11), 2).Paint(DarkSteel).Box(new(0, 2, -5.6f), new(20, 16, 1)).At(Vector3.Zero);
        hand.Solid(new(2, 40, 0), new(30, 28, 11), palm);
        for (int finger = 0; finger < 4; finger++)
        {
            float x = (finger - 1.5f) * 7.8f;
            float reach = finger is 1 or 2 ? 1 : 0.84f;
            AddFinger([new(x + 3, 53, 1), new(x * 1.15f + 4, 53 + 15 * reach, -2), new(x * 1.25f + 5, 53 + 25 * reach, -11), new(x * 1.25f + 5, 53 + 27 * reach, -21)]);
        }
        AddFinger([new(-12, 34, 0), new(-25, 42, -4), new(-30, 53, -12)]);
        return hand;

        void AddFinger(ReadOnlySpan<Vector3> joints)
        {
            for (int i = 1; i < joints.Length; i++)
            {
                hand.Form.Paint(i % 2 == 0 ? Rust : Steel).Cone(joints[i - 1], joints[i], 3.4f - i * 0.3f, 2.9f - i * 0.3f, 6).Paint(DarkSteel).Sphere(joints[i - 1], 3.6f - i * 0.3f, 1);
                hand.Taper(joints[i - 1], joints[i], 6, 5);
            }
        }
    }

    // Dark at its foot, pale where the sun has bleached it.
    private static void Layer(MeshBuilder mesh, float height) => mesh.Shade((at, _, _) =>
        Color.Lerp(Color.Lerp(Umber, Clay, 0.62f), Color.Lerp(Clay, Bone, 0.26f).Lit(0.66f), at.Y / height));
}
