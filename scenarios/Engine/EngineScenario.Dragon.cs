/*
 * Builds a dragon that follows a closed spline and a bed of flowers that bend towards it. The
 * dragon's head pulls a trail of empty segments, and one long body mesh is bent along them by a
 * Spine; each flower does the same with a chain of bones. In a flower, Longing picks a point for
 * the ReachSolver, while an AimSolver turns the upper bones so that the blossom faces the dragon.
 * BuildDragon has to run before BuildFlowers, which copies the dragon field into each flower.
 */
namespace Vorax.Scenarios;

// A paper dragon flies a long loop through the garden, and flowers on long stems turn after it.
public sealed partial class EngineScenario
{
    private const int DragonSegments = 60;
    private const float SegmentDistance = 0.42f;
    /// <summary>
    /// 60 segments of 0.42 make 25.2. The body mesh is modelled at this length, so it matches the
    /// trail that bends it; change the segments and the mesh follows.
    /// </summary>
    private const float DragonLength = DragonSegments * SegmentDistance;
    private const float DragonSpeed = 6;

    private const int Stems = 5;
    private const int StemBones = 40;
    private const float StemLength = 7.5f;

    private static readonly Vector3 FlowerBed = new(15, 0, 4);
    private static readonly Material Skin = new(Shaders.Lit, "Skin");
    private static readonly Material Petals = new Material(Shaders.Lit, "Petals").With(Shaders.EmissionColor, Rose.Lit(0.35f));
    private static readonly Material Ember = new Material(Shaders.Lit, "Ember").With(Shaders.EmissionColor, Amber.Lit(3));

    /// <summary>
    /// The segments carry nothing of their own: they only mark places for the Spine of the body.
    /// </summary>
    private static readonly Template SegmentTemplate = new("Dragon segment", static _ => { });

    private GameObject dragon = null!;

    private void BuildDragon()
    {
        var loop = World.Create("Dragon's way").Add<Spline>();
        loop.SetPoints(
            new Vector3(-8, 7.4f, -9), new Vector3(-16, 9.8f, -3), new Vector3(-9, 12.5f, 5), new Vector3(-2, 10, 10),
            new Vector3(9, 12.5f, 10), new Vector3(16, 9.4f, 1), new Vector3(8, 8.6f, -8), new Vector3(0, 11.5f, -7));
        loop.IsClosed = true;

        // Made outside the world and entered by hand further down, so that the follower and the
        // trail have their settings before they come to life.
        dragon = new GameObject("Dragon");
        var follower = dragon.Add<SplineFollower>();
        follower.Spline = loop;
        follower.Speed = DragonSpeed;
        dragon.Add<MeshRenderer>().Show(DragonHeadMesh(), Skin, Seam);
        var trail = dragon.Add<ObjectTrail>();
        trail.segmentCount = DragonSegments;
        trail.segmentDistance = SegmentDistance;
        trail.segmentPrefab = SegmentTemplate;
        dragon.Enter();
        // Puts the head on the spline first, since the trail then lays its segments out from where
        // the head stands. In the other order they would start from the place the head had before.
        follower.Refresh();
        trail.Initialize(resetTransforms: true, spawnPrefabs: true);

        var body = World.Create("Dragon's body").Add<MeshRenderer>();
        // Reads the segments only after Initialize has spawned them.
        body.Show(DragonBodyMesh(), Skin, Seam).Spine = new Spine(trail.segments) { Head = dragon };
    }

    private static Mesh DragonBodyMesh()
    {
        // These two hide the class's own Rings and Sides, which belong to the land.
        const int Rings = 90;
        const int Sides = 8;
        var body = new MeshBuilder { CreaseDegrees = 50 };
        var profile = new Vector2[Rings + 1];
        for (int i = 0; i <= Rings; i++)
        {
            float share = i / (float)Rings;
            // Each second ring is a tenth narrower, which gives the body its ridges.
            float scales = i % 2 == 0 ? 1 : 0.9f;
            profile[i] = new Vector2(WidthOfDragon(share) * scales, share);
        }
        body.Lathe(Vector3.Zero, Vector3.UnitZ * DragonLength, Sides, profile);
        // Faces turned well downwards become the amber belly. Elsewhere the colour runs from 0.95
        // on the Heat scale at the neck to 0 at the tail.
        body.Shade(static (point, facing, _) => facing.Y < -0.55f ? Amber : Heat.Evaluate(0.95f - 0.95f * point.Z / DragonLength));
        for (int i = 1; i < DragonSegments; i++)
        {
            float share = i / (float)DragonSegments;
            float width = WidthOfDragon(share);
            var foot = new Vector3(0, width * 0.8f, share * DragonLength);
            body.Paint(Amber.Lit(0.9f)).Crystal(foot, foot + new Vector3(0, 0.16f + width * 0.9f, 0.3f), 0.08f, 4, 0.3f);
            // Spikes stand at each step from 1 to 59, but fins only at 3, 9, 15 and so on to 57:
            // ten pairs.
            if (i % 6 != 3)
                continue;
            foreach (int side in new[] { -1, 1 })
            {
                var hip = new Vector3(side * width * 0.8f, 0, share * DragonLength);
                body.Paint(Teal).Crystal(hip, hip + new Vector3(side * (0.4f + width), 0.1f, 0.75f), 0.1f, 3, 0.35f);
            }
        }
        return body.Build("Dragon's body");
    }

    /// <summary>
    /// Half the body's thickness at a share of its length. It tapers as a power of what is left,
    /// and a sine over the first 40% adds a chest: 0.27 at the neck, about 0.34 at a share of 0.2,
    /// then no bulge from 0.4 on. From 1 on it is 0, as a negative base with a broken exponent
    /// would give NaN.
    /// </summary>
    private static float WidthOfDragon(float share) =>
        share >= 1 ? 0 : 0.27f * MathF.Pow(1 - share, 0.6f) * (1 + 0.45f * MathF.Sin(MathF.PI * Math.Min(share * 2.5f, 1)));

    private static Mesh DragonHeadMesh()
    {
        var head = new MeshBuilder().Paint(Rose)
            .Lathe(new Vector3(0, 0, -0.25f), new Vector3(0, -0.05f, 1.15f), 7, new(0.26f, 0), new(0.42f, 0.25f), new(0.36f, 0.5f), new(0.2f, 0.72f), new(0.22f, 0.9f), new(0, 1));
        head.Paint(Amber).Crystal(new Vector3(0, -0.2f, 0), new Vector3(0, -0.42f, 0.95f), 0.16f, 5, 0.4f);
        foreach (int side in new[] { -1, 1 })
        {
            head.Paint(Amber)
                .Crystal(new Vector3(side * 0.2f, 0.3f, 0.1f), new Vector3(side * 0.5f, 0.85f, -0.8f), 0.08f, 5, 0.25f)
                .Crystal(new Vector3(side * 0.36f, 0, 0), new Vector3(side * 0.95f, 0.1f, -0.6f), 0.12f, 3, 0.3f);
            head.Paint(Color.White.Lit(4)).Sphere(new Vector3(side * 0.27f, 0.22f, 0.5f), 0.075f, 1);
        }
        return head.Build("Dragon's head");
    }

    private void BuildFlowers()
    {
        var stem = StemMesh();
        var blossom = BlossomMesh();
        for (int i = 0; i < Stems; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Stems);
            var root = World.Create($"Flower {i}");
            root.Position = FlowerBed + new Vector3(cos, -0.2f, sin) * 0.6f;
            var bones = new List<GameObject>();
            // Each bone hangs from the one before, 0.1875 above it, so turning one carries all
            // those above. The first sits on the root itself, which puts the last at 7.3125, a
            // step short of the stem's 7.5.
            for (int bone = 0; bone < StemBones; bone++)
                bones.Add(new GameObject("Bone", bone == 0 ? root : bones[^1]) { LocalPosition = new Vector3(0, bone == 0 ? 0 : StemLength / StemBones, 0) });
            // The stem stands along Y, so the Up that fixes its twist must point elsewhere; Z is
            // at right angles to it.
            root.Add<MeshRenderer>().Show(stem, Stone, Seam).Spine = new Spine(bones) { Up = Vector3.UnitZ };

            var flower = new GameObject("Blossom", bones[^1]);
            flower.Add<MeshRenderer>().Show(blossom, Petals, Ember, Seam);
            var reach = root.Add<ReachSolver>();
            reach.Bones = bones;
            var aim = root.Add<AimSolver>();
            // Only the last eight bones aim, so the lower stem is left to the ReachSolver.
            aim.Bones = bones[^8..];
            aim.Pointer = flower;
            aim.Target = dragon;
            var longing = root.Add<Longing>();
            (longing.Reach, longing.Dragon, longing.Aside) = (reach, dragon, new Vector3(cos, 0, sin));
        }
    }

    private static Mesh StemMesh()
    {
        // Hides the class's Rings, as in the dragon's body.
        const int Rings = 36;
        var stem = new MeshBuilder { CreaseDegrees = 60 };
        var profile = new Vector2[Rings + 1];
        for (int i = 0; i <= Rings; i++)
            profile[i] = new Vector2(0.05f + 0.13f * MathF.Pow(1 - i / (float)Rings, 3), i / (float)Rings);
        stem.Lathe(Vector3.Zero, Vector3.UnitZ * StemLength, 6, profile);
        stem.Shade(static (point, _, _) => Color.Lerp(Color.Hex("#2B5C8A"), Teal, point.Z / StemLength));
        for (int i = 2; i < 15; i++)
        {
            // Thirteen leaves, each turned by GoldenAngle from the one below, so that none sits
            // right above its neighbour.
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var foot = new Vector3(cos * 0.05f, sin * 0.05f, i * StemLength / 16);
            stem.Paint(Color.Lerp(Teal, Violet, i / 20f)).Crystal(foot, foot + new Vector3(cos * 0.5f, sin * 0.5f, 0.35f), 0.09f, 3, 0.4f);
        }
        return stem.Build("Stem");
    }

    private static Mesh BlossomMesh() => new MeshBuilder()
        .Paint(Rose).Around(Vector3.UnitZ, 7, static petal => petal.Crystal(new Vector3(0.05f, 0, 0), new Vector3(0.75f, 0, 0.35f), 0.15f, 4, 0.6f))
        .Paint(Violet).Around(Vector3.UnitZ, 5, static petal => petal.Crystal(new Vector3(0, 0.05f, 0), new Vector3(0.1f, 0.42f, 0.4f), 0.1f, 4, 0.6f))
        .NextSubMesh()
        .Paint(Amber).Sphere(new Vector3(0, 0, 0.12f), 0.13f, 1)
        .Build("Blossom");

    /// <summary>Leans towards the dragon as it comes by, and stands up again, swaying, when it is gone.</summary>
    private sealed class Longing : Component
    {
        private const float Sight = 17;
        private const float Patience = 1.8f;

        public ReachSolver Reach = null!;
        public GameObject Dragon = null!;
        public Vector3 Aside;
        private Vector3 place;

        /// <summary>
        /// Without this the point would begin at the world's origin and the stem would sweep in
        /// from there.
        /// </summary>
        protected override void OnStart() => place = Rest;

        private Vector3 Rest
        {
            get
            {
                // The Id shifts the phase, so the flowers do not sway in step.
                float sway = 0.6f * MathF.Sin((float)Clock.Time * 0.7f + Object.Id);
                return Position + Aside * (1.6f + sway) + Vector3.UnitY * (StemLength * 0.72f + 0.4f * sway);
            }
        }

        protected override void OnFrame()
        {
            var way = Dragon.Position - Position;
            // 0 at a distance of 17 and 1 at 10.2, with a soft passage between: at 13.6 it is one
            // half.
            float longing = Maths.SmoothStep(0, 1, Maths.InverseLerp(Sight, Sight * 0.6f, way.Length()));
            var wish = Position + Maths.NormalizeSafely(way) * (StemLength * 0.86f) + Aside * 0.9f;
            // The exponential makes the easing independent of the frame rate: two short frames
            // cover as much as one of their joint length. At 80 frames a second each closes about
            // 2.2% of the gap.
            place = Vector3.Lerp(place, Vector3.Lerp(Rest, wish, longing), 1 - MathF.Exp(-Patience * Clock.DeltaTime));
            Reach.Point = place;
        }
    }
}
