/*
 * Puts together the island, the gate and the pier as Structures in their own coordinates; nothing
 * appears until the caller calls Build on them with a place. Island and Pier draw their
 * irregularities from a seeded Rng, so the same seed gives the same shape. The order of draws is
 * therefore part of the form: one more or one fewer changes whatever is drawn after it.
 */
using static Vorax.Content.Arenas.VoidColors;

namespace Vorax.Content.Arenas;

/// <summary>Islands that hang in nothing, and the gates that somebody built on them.</summary>
internal static class VoidForms
{
    public static readonly Material Stone = RockShader.Of(Color.Lerp(Plum, Star, 0.3f).WithAlpha(0.25f), Magenta.Lit(0.34f).WithAlpha(0.014f), 6, 0.25f);

    private static readonly Color Rock = Color.Lerp(Plum, Star, 0.1f);
    private static readonly Color Metal = Color.Lerp(Nothing, Plum, 0.8f);
    private static readonly Color Glow = Star.Lit(1.8f).WithAlpha(0);
    private static readonly Color Heat = Peach.Lit(2.2f).WithAlpha(0);

    /// <summary>Its top lies at height 0.</summary>
    public static Structure Island(float radius, int seed)
    {
        var chance = new Rng(seed);
        var island = new Structure("Island", Stone);
        island.Form.Paint(Rock);
        var lean = chance.InsideUnitCircle * (radius * 0.4f);
        // Centres and radii from the lowest point up to the top. The lean fades to nothing on the
        // way, so the top stays centred on the origin. For a radius of 40 the widest ring lies 4.8
        // m below the top, and the top itself is 34.4 m in radius.
        island.Rock(
            [new(lean.X, -radius * chance.Range(1.7f, 2.4f), lean.Y), new(lean.X * 0.6f, -radius * 1.05f, lean.Y * 0.6f), new(0, -radius * 0.42f, 0), new(0, -radius * 0.12f, 0), Vector3.Zero],
            [radius * 0.08f, radius * 0.36f, radius * 0.76f, radius, radius * 0.86f], 9, chance, 0.13f);
        for (int i = 0; i < 6; i++)
        {
            // Steps of 60 degrees with at most 20 either way keep neighbours at least 20 degrees
            // apart. The distance stays below the top's 0.86 of the radius, and the foot is sunk
            // by 1 m so that no gap shows.
            var foot = Compass.At(i * 60 + chance.Range(-20f, 20f), radius * chance.Range(0.35f, 0.75f), -1);
            float tall = chance.Range(0.12f, 0.5f) * radius;
            island.Form.Paint(i % 3 == 0 ? Heat.Lit(0.5f) : Rock.Lit(1.3f)).Crystal(foot, foot * 1.12f + new Vector3(0, tall, 0), tall * 0.17f, 5, 0.3f);
        }
        return island;
    }

    /// <summary>Of the ring, above the foot of its gate.</summary>
    public static readonly Vector3 GateMiddle = new(0, 22, 0);

    /// <summary>A ring as high as a house, to be flown through along z.</summary>
    public static Structure Gate()
    {
        const float Radius = 17;
        const int Parts = 12;
        var middle = GateMiddle;
        var gate = new Structure("Gate");
        gate.Form.Paint(Metal).Torus(middle, Vector3.UnitZ, Radius, 2.4f, 24, 6);
        gate.Form.Paint(Glow).Torus(middle, Vector3.UnitZ, Radius - 2.6f, 0.4f, 24, 4);
        for (int i = 0; i < Parts; i++)
        {
            var turn = Maths.Euler(0, 0, i * 360f / Parts);
            var place = middle + Vector3.Transform(new Vector3(0, Radius, 0), turn);
            // At sets the place for shapes that follow, so the last call puts it back to zero;
            // without it the base below would land on the ring.
            gate.Form.At(place, turn).Paint(i % 3 == 0 ? Plum : Metal).Box(new(0, 0.8f, 0), new(5, 4.4f, 6), 0.6f).At(Vector3.Zero);
            // Slanted boxes follow the ring and leave its hole open to fly through. Neighbours'
            // middles are about 8.8 m apart, so a width of 9.4 lets them overlap there.
            gate.Solid(place, new(9.4f, 5, 6), turn);
        }
        // The base reaches up to 3.4, while the ring's lowest point is at 22 - 17 - 2.4 = 2.6, so
        // the ring stands sunk in it.
        gate.Block(Metal, new(0, 1.4f, 0), new(26, 4, 12), 0.6f);
        return gate;
    }

    /// <summary>The island with the pier from which one leaps.</summary>
    public static Structure Pier()
    {
        var chance = new Rng(12);
        var pier = new Structure("Pier", Stone);
        pier.Form.Paint(Rock);
        // Unlike an island, the pier has its top far above its origin, at 109.6, so it is placed
        // by a point at height 0.
        pier.Rock([new(5, 48, -30), new(2, 82, -29), new(0, 104, -28), new(0, 109.6f, -28)], [2, 13, 21, 18], 9, chance);
        pier.Form.Paint(Metal).Beam(new(0, 98, -16), new(0, 110.6f, -1), 1.4f);
        for (int side = -1; side <= 1; side += 2)
            pier.Form.Paint(Heat.Lit(0.6f)).Crystal(new(side * 10, 108, -24), new(side * 11, 121, -25), 1.8f, 5, 0.3f);
        Landing.Add(pier, Metal, Star.Lit(0.5f), Glow);
        return pier;
    }
}
