/*
 * Builds the surroundings: a ringed land mesh with a bowl in its middle, reeds, distant hills and
 * fireflies. LandHeight is the one source of ground height, used for the corners of the land and
 * for the feet of the reeds, so the two stay together when the terrain changes. The land also
 * serves as its own collider; reeds and hills are only drawn. Reeds and hills draw from number
 * generators with fixed seeds, so adding or removing a draw changes what comes after it.
 */
namespace Vorax.Scenarios;

// The land: a bowl that gathers the marbles, meadows around it, hills in the haze.
public sealed partial class EngineScenario
{
    private const float WellRadius = 0.75f;
    private const float BowlRadius = 6.5f;
    private const float BowlSlope = 0.2f;
    private const float RimHeight = 0.35f;
    private const float LandRadius = 90;
    private const int Sides = 48;

    /// <summary>
    /// Distances from the centre, in rising order, close together where the bowl needs shape and
    /// wide apart far out. Faces are laid only between neighbouring rings, so the middle inside
    /// WellRadius stays an open hole.
    /// </summary>
    private static readonly float[] Rings = [WellRadius, 1.6f, 3, 4.6f, BowlRadius, 7, 8.5f, 11, 14, 18, 23, 30, 40, 55, 70, LandRadius];

    private void BuildGround()
    {
        var land = World.Create("Land");
        land.Layer = Layers.Environment;
        var mesh = LandMesh();
        land.Add<MeshRenderer>().Show(mesh, Stone);
        land.Add<MeshCollider>().Mesh = mesh;

        World.Create("Reeds").Add<MeshRenderer>().Show(ReedMesh(), Stone);
        var hills = World.Create("Hills").Add<MeshRenderer>();
        hills.Show(HillMesh(), Stone);
        hills.CastsShadow = false;

        var fireflies = World.Create("Fireflies").Add<ParticleSystem>();
        fireflies.Position = new Vector3(0, 1.6f, 2);
        fireflies.Shape = EmissionShape.Box(new Vector3(44, 3, 30));
        fireflies.Loops = true;
        fireflies.WarmUp = 8;
        fireflies.RatePerSecond = 32;
        fireflies.Life = new Spread(4, 9);
        // They are born without speed, so only the turbulence moves them.
        fireflies.Speed = 0;
        fireflies.Size = new Spread(0.04f, 0.1f);
        fireflies.Turbulence = 0.8f;
        fireflies.Drag = 0.6f;
        fireflies.Color = Amber.Lit(5);
        fireflies.OtherColor = Teal.Lit(4);
        // Clear at both ends of life, so that none pops in or out.
        fireflies.ColorOverLife = new ColorGradient((0, Color.White.WithAlpha(0)), (0.3f, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0)));
    }

    /// <summary>
    /// Inside the bowl the ground is a straight cone: 0.35 at the rim, -0.8 at the edge of the
    /// well. Just beyond the rim it drops to 0.05, which leaves a raised lip. From there the noise
    /// grows with distance: at a radius of 18.25, away is 0.5, and a noise of 0.2 above the middle
    /// lifts the land by 0.9.
    /// </summary>
    private static float LandHeight(float radius, float angle)
    {
        if (radius <= BowlRadius)
            return RimHeight - (BowlRadius - radius) * BowlSlope;
        var (sin, cos) = MathF.SinCos(angle);
        float rough = Noise.Perlin(cos * radius * 0.12f + 40, sin * radius * 0.12f + 40) - 0.5f;
        float away = Maths.InverseLerp(BowlRadius, 30, radius);
        return Maths.Lerp(RimHeight - 0.3f, 0, away * 4) + rough * away * 9;
    }

    private static Mesh LandMesh()
    {
        var land = new MeshBuilder();
        for (int ring = 1; ring < Rings.Length; ring++)
        {
            for (int side = 0; side < Sides; side++)
            {
                var (a, b) = (Corner(ring - 1, side), Corner(ring, side));
                var (c, d) = (Corner(ring, side + 1), Corner(ring - 1, side + 1));
                // Both triangles share the diagonal from a to c and run the same way round;
                // reversing one would turn its face over.
                land.Face(a, c, b).Face(a, d, c);
            }
        }
        land.Shade(static (point, facing, _) =>
        {
            float radius = new Vector2(point.X, point.Z).Length();
            var color = radius < BowlRadius + 0.6f ? Color.Hex("#5C4A9A") : Color.Lerp(Color.Hex("#2E3568"), Color.Hex("#23204E"), radius / 40);
            return color.Lit(0.75f + 0.5f * Noise.Perlin(point.X * 0.7f + 9, point.Z * 0.7f + 9)) * (0.6f + 0.4f * facing.Y);
        });
        return land.Build("Land");

        static Vector3 Corner(int ring, int side)
        {
            // Odd rings are turned by half a side, 3.75 degrees, so the land shows triangles and
            // not a grid of spokes. The remainder makes corner 48 exactly corner 0, which closes
            // the seam without a gap.
            float angle = (side % Sides + (ring % 2) * 0.5f) * MathF.Tau / Sides;
            var (sin, cos) = MathF.SinCos(angle);
            return new Vector3(cos * Rings[ring], LandHeight(Rings[ring], angle), sin * Rings[ring]);
        }
    }

    private static Mesh ReedMesh()
    {
        const int Tufts = 150;
        var reeds = new MeshBuilder();
        var chance = new Rng(3);
        for (int tuft = 0; tuft < Tufts; tuft++)
        {
            float angle = chance.Range(0, MathF.Tau);
            // Multiplying two values between 0 and 1 crowds the tufts near the bowl: two halves
            // give a radius of 14, where a single one would give 20. The range is 8 to 32.
            float radius = BowlRadius + 1.5f + 24 * chance.Value * chance.Value;
            // Sunk by 0.1, since the blades spread up to 0.3 along each axis but keep the height
            // of this one point.
            var foot = new Vector3(MathF.Cos(angle) * radius, LandHeight(radius, angle) - 0.1f, MathF.Sin(angle) * radius);
            if (HidesSign(foot))
                continue;
            var tip = Color.Lerp(Teal, Violet, chance.Value);
            int blades = chance.Range(3, 8);
            for (int i = 0; i < blades; i++)
            {
                var root = foot + new Vector3(chance.Range(-0.3f, 0.3f), 0, chance.Range(-0.3f, 0.3f));
                var end = root + new Vector3(chance.Range(-0.25f, 0.25f), chance.Range(0.4f, 1.3f), chance.Range(-0.25f, 0.25f));
                reeds.Paint(tip.Lit(chance.Range(0.3f, 0.9f))).Crystal(root, end, 0.045f, 3, 0.35f);
            }
        }
        return reeds.Build("Reeds");
    }

    /// <summary>
    /// True in a strip 2.6 to either side of a sign, from one unit behind it towards the entrance
    /// without end. For TreeSign that is x between -5.8 and -0.6, with z below -7.6.
    /// </summary>
    private static bool HidesSign(Vector3 foot)
    {
        foreach (var sign in new[] { TreeSign, PendulumSign, MobileSign })
        {
            if (MathF.Abs(foot.X - sign.X) < 2.6f && foot.Z < sign.Z + 1)
                return true;
        }
        return false;
    }

    private static Mesh HillMesh()
    {
        var hills = new MeshBuilder();
        var chance = new Rng(5);
        for (int i = 0; i < 46; i++)
        {
            // The 46 here has to match the loop's count, or the ring of hills would gap or
            // overlap.
            float angle = i * MathF.Tau / 46 + chance.Range(-0.05f, 0.05f);
            float distance = chance.Range(110f, 260f);
            var foot = new Vector3(MathF.Cos(angle) * distance, -12, MathF.Sin(angle) * distance);
            // Farther hills are made taller to hold their size in the view: 24 to 60 at a distance
            // of 180, but about 35 to 87 at 260.
            float height = chance.Range(24f, 60f) * distance / 180;
            hills.Paint(Color.Lerp(Violet, Night, chance.Value)).Cone(foot, foot + Vector3.UnitY * height, height * chance.Range(0.9f, 1.5f), 0, chance.Range(5, 8));
        }
        return hills.Build("Hills");
    }
}
