using static Vorax.Content.Arenas.VolcanoColors;

namespace Vorax.Content.Arenas;

/// <summary>Columns of basalt, upright, broken and fallen.</summary>
internal static class VolcanoForms
{
    public static readonly Material Stone = RockShader.Of(Color.Lerp(Basalt, Ash, 0.55f).WithAlpha(0.2f), Lava.Lit(0.75f).WithAlpha(0.019f), 7, 0.22f);

    private const float Thickness = 11;

    private static readonly Color Glow = Gold.Lit(2.4f).WithAlpha(0);

    /// <summary>An isle of columns, highest near its middle and broken off at all heights.</summary>
    public static Structure Cluster(float height, int seed)
    {
        const float Reach = 62;
        var chance = new Rng(seed);
        var cluster = new Structure("Columns", Stone);
        var peak = chance.InsideUnitCircle * 16;
        return cluster.Columns(Basalt, Thickness, 3, HeightAt, chance);

        float HeightAt(Vector2 place)
        {
            float share = 1 - Vector2.Distance(place, peak) / Reach;
            return share < 0.08f ? 0 : Math.Max(6, height * MathF.Pow(share, 0.8f) * chance.Range(0.72f, 1.1f));
        }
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
            leap.Form.Paint(Basalt.Lit(chance.Range(0.8f, 1.2f))).Prism(place with { Y = -12 }, place with { Y = top }, 9.6f);
            leap.Taper(place with { Y = -12 }, place with { Y = top }, 16.5f, 16.5f);
        }
        leap.Form.Paint(Basalt).Beam(new(0, 92, -13), new(0, 110.6f, -1), 1.8f);
        Landing.Add(leap, Color.Lerp(Soot, Basalt, 0.6f), Ash, Glow);
        return leap;
    }
}
