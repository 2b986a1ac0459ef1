using static Vorax.Content.Arenas.VolcanoColors;

namespace Vorax.Content.Arenas;

/// <summary>Columns of basalt, upright, broken and fallen.</summary>
internal static class VolcanoForms
{
    public static readonly Material Stone = RockShader.Of(Color.Lerp(Basalt, Ash, 0.55f).WithAlpha(0.2f), Lava.Lit(0.75f).WithAlpha(0.019f), 7, 0.22f);

    private const float Thickness = 11;

    private static readonly Color Glow = Gold.Lit(2.4f).WithAlpha(0);

    /// <summary>An isle of columns, highest near its middle and broken off at all heights.</summary>
    public static Structure Cluster(float height, int seed) => Isle(height, seed, rings: 3, reach: 62);

    /// <summary>What is left of one where the lake has taken the rest.</summary>
    public static Structure Reef(float height, int seed) => Isle(height, seed, rings: 2, reach: 46);

    private static Structure Isle(float height, int seed, int rings, float reach)
    {
        var chance = new Rng(seed);
        var cluster = new Structure("Columns", Stone);
        var peak = chance.InsideUnitCircle * 16;
        return cluster.Columns(Basalt, Thickness, rings, HeightAt, chance);

        float HeightAt(Vector2 place)
        {
            float share = 1 - Vector2.Distance(place, peak) / reach;
            return share < 0.08f ? 0 : Math.Max(6, height * MathF.Pow(share, 0.8f) * chance.Range(0.72f, 1.1f));
        }
    }

    /// <summary>Columns like the pipes of an organ: a sheer wall on its near side, falling off behind.</summary>
    public static Structure Organ()
    {
        const float Front = -49.5f;
        var chance = new Rng(7);
        return new Structure("Organ", Stone).Columns(
            Basalt, Thickness, 3, place => (292 - 1.25f * (place.Y - Front)) * chance.Range(0.96f, 1), chance);
    }

    /// <summary>A throat of columns, open at its top.</summary>
    public static Structure Chimney()
    {
        const float Throat = 25;
        const float Rim = 42;
        var chance = new Rng(11);
        return new Structure("Chimney", Stone).Columns(Basalt, Thickness, 3, HeightAt, chance);

        float HeightAt(Vector2 place) => place.Length() switch
        {
            < Throat => 0,
            < Rim => chance.Range(44f, 62f),
            _ => chance.Range(14f, 34f),
        };
    }

    /// <summary>
    /// A ring of rock with teeth that point inwards, upright, tied to the crater's wall: half finished, with a gap where its last piece is
    /// missing, and without its lowest tooth, so that one can swing through.
    /// </summary>
    public static Structure Mouth()
    {
        const float Radius = 112;
        const float GapFrom = 300;
        const float GapTo = 330;
        const int Joints = 34;
        const int Teeth = 14;
        int[] missing = [4, 7, 11, 12];
        var chance = new Rng(13);
        var mouth = new Structure("Forged mouth", Stone);
        mouth.Form.Paint(Basalt.Lit(0.8f));
        var path = new Vector3[Joints];
        float[] radii = new float[Joints];
        for (int i = 0; i < Joints; i++)
        {
            path[i] = OnRing(GapTo + i * (360 + GapFrom - GapTo) / (Joints - 1f), Radius);
            radii[i] = 7 * chance.Range(0.85f, 1.2f);
        }
        mouth.Rock(path, radii, 7, chance, 0.12f);
        for (int i = 0; i < Teeth; i++)
        {
            if (!missing.Contains(i))
                mouth.Column(Color.Lerp(Soot, Basalt, 0.7f), OnRing(i * 360f / Teeth, Radius), OnRing(i * 360f / Teeth, i % 2 == 0 ? 45 : 60), 8.5f, 0.8f, 6);
        }
        (float From, float To, float Away, float Height)[] cables = [(60, 44, 510, 180), (110, 44, 455, 80), (290, 316, 510, 180), (250, 316, 455, 80)];
        mouth.Form.Paint(Soot);
        foreach (var (from, to, away, height) in cables)
            mouth.Form.Cable(OnRing(from, Radius), Compass.At(to, away, height) - VolcanoLayout.Mouth, 14, 1.6f);
        return mouth;

        // Clockwise from the top, as one sees it from the middle of the crater.
        static Vector3 OnRing(float degrees, float radius)
        {
            var (sin, cos) = MathF.SinCos(degrees * Maths.DegreesToRadians);
            return new Vector3(sin * radius, cos * radius, 0);
        }
    }

    /// <summary>Each broken off level, as if somebody were to stand there.</summary>
    public static Structure LoneColumns()
    {
        const float Radius = 9.6f;
        var columns = new Structure("Lone columns", Stone);
        foreach (var (foot, height) in VolcanoLayout.Lone)
            columns.Prism(Basalt, foot with { Y = -12 }, foot with { Y = height }, Radius);
        return columns;
    }

    /// <summary>A column that has tipped over and leans on its neighbours.</summary>
    public static Structure Fallen(Vector3 foot, Vector3 top, float radius)
    {
        var fallen = new Structure("Fallen column", Stone);
        return fallen.Column(Basalt.Lit(0.9f), foot, top, radius, radius * 0.94f, 6);
    }

    /// <summary>The columns from which one leaps.</summary>
    public static Structure Leap()
    {
        var chance = new Rng(3);
        var leap = new Structure("Leap", Stone);
        for (int i = 0; i < 9; i++)
        {
            var place = new Vector3((i % 3 - 1) * 17 + i / 3 % 2 * 8.5f, 0, -20 - i / 3 * 14.7f);
            float top = i == 1 ? 110 : chance.Range(58f, 136f) * (i / 3 == 0 ? 0.8f : 1);
            leap.Prism(Basalt.Lit(chance.Range(0.8f, 1.2f)), place with { Y = -12 }, place with { Y = top }, 9.6f);
        }
        leap.Form.Paint(Basalt).Beam(new(0, 92, -13), new(0, 110.6f, -1), 1.8f);
        Landing.Add(leap, Color.Lerp(Soot, Basalt, 0.6f), Ash, Glow);
        return leap;
    }
}
