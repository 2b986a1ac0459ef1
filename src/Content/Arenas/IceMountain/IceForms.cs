using static Vorax.Content.Arenas.IceColors;

namespace Vorax.Content.Arenas;

/// <summary>Needles of rock and ice, and what people have hung between them.</summary>
internal static class IceForms
{
    public static readonly Material Stone = RockShader.Of(Color.Lerp(Glacier, Snow, 0.75f).WithAlpha(0.72f), Glacier.Lit(0.2f).WithAlpha(0.025f), 8, 0.18f);

    private static readonly Color Steel = Color.Lerp(Gneiss, Deep, 0.5f);
    private static readonly Color Glow = Rose.Lit(2.4f).WithAlpha(0);

    /// <summary>The tip of the right one of two poles that reach out over the station's landing.</summary>
    public static readonly Vector3 LampPost = new(15, 119, 15);

    /// <summary>A needle, slim and a little bent, with blades of ice about its foot.</summary>
    public static Structure Needle(float height, int seed)
    {
        const int Joints = 12;
        var chance = new Rng(seed);
        var needle = new Structure("Needle", Stone);
        var path = new Vector3[Joints];
        var radii = new float[Joints];
        var lean = chance.InsideUnitCircle * (height * 0.12f);
        for (int i = 0; i < Joints; i++)
        {
            float share = i / (Joints - 1f);
            path[i] = new Vector3(lean.X * share * share, share * (height + 14) - 14, lean.Y * share * share);
            // Ledges, on which snow lies.
            radii[i] = Maths.Lerp(10 + height * 0.085f, 1.6f, MathF.Pow(share, 0.72f)) * (i % 2 == 0 ? chance.Range(1.04f, 1.2f) : chance.Range(0.82f, 0.94f));
        }
        needle.Form.Paint(Gneiss);
        needle.Rock(path, radii, 7, chance, 0.2f);
        // Only what stands high sees the sun already.
        needle.Form.Shade(static (at, _, color) => Color.Lerp(color, Rose, (at.Y - 84) / 90));
        for (int blade = 0; blade < 7; blade++)
        {
            var foot = Compass.At(blade * 51 + chance.Range(-18f, 18f), radii[0] * chance.Range(0.8f, 1.25f), -6);
            var tip = foot * 1.5f + new Vector3(0, chance.Range(18f, 52f), 0);
            needle.Form.Paint(Color.Lerp(Glacier, Snow, chance.Value * 0.4f).WithAlpha(0.7f)).Crystal(foot, tip, chance.Range(4f, 8f), 5, 0.72f);
        }
        return needle;
    }

    /// <summary>A mast of the cable car, its arms along x.</summary>
    public static Structure Mast(float height)
    {
        var mast = new Structure("Mast");
        mast.Form.Paint(Steel).Lattice(new(0, -6, 0), new(0, height, 0), 13, 4, 7, 1);
        mast.Taper(new(0, -6, 0), new(0, height, 0), 13, 4);
        mast.Form.Paint(Rose.Lit(0.8f)).Box(new(0, height, 0), new(17, 1.6f, 2.4f), 0.3f);
        mast.Form.Paint(Glow).Sphere(new(0, height + 2, 0), 0.9f, 0);
        return mast;
    }

    /// <summary>The cable car's station on its rock: one leaps from where the cabins leave.</summary>
    public static Structure Station()
    {
        var chance = new Rng(8);
        var station = new Structure("Station", Stone);
        station.Form.Paint(Gneiss);
        station.Rock([new(0, -14, -26), new(-4, 34, -25), new(3, 74, -26), new(0, 104, -25)], [34, 22, 18, 17], 8, chance);
        station.Block(Steel, new(0, 108, -25), new(30, 8, 24), 0.5f);
        station.Block(Color.Lerp(Rose, Gneiss, 0.35f), new(0, 117, -27), new(25, 10, 18), 0.4f);
        station.Form.Paint(Steel).At(new(0, 122, -27)).Extrude([new(-16, 0), new(16, 0), new(0, 9)], 22).At(Vector3.Zero);
        station.Form.Paint(Glow.Lit(0.7f)).Box(new(0, 118, -17.9f), new(19, 3, 0.3f));
        for (int side = -1; side <= 1; side += 2)
            station.Form.Paint(Steel).Beam(new(side * 14, 112, -16), LampPost * new Vector3(side, 1, 1), 0.5f);
        Landing.Add(station, Steel, Snow.Lit(0.8f), Glow);
        return station;
    }

    /// <summary>A cabin that hangs from its cable.</summary>
    public static Mesh Cabin()
    {
        var cabin = new MeshBuilder().Paint(Rose.Lit(0.7f)).Box(new(0, -7, 0), new(4, 3.6f, 6), 0.6f);
        cabin.Paint(Gneiss.Lit(0.6f)).Beam(new(0, -5, 0), new(0, 0, 0), 0.4f).Box(new(0, -9, 0), new(4.2f, 0.6f, 6.2f));
        cabin.Paint(Rose.Lit(2)).Box(new(0, -6.6f, 0), new(4.1f, 1.2f, 4.6f));
        return cabin.Build("Cabin");
    }
}
