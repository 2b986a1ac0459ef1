/*
 * Builds two moving decorations, a mobile and a field of lanterns, and holds the components that
 * move them. BuildMobile sets up a post and hangs the top arm on it; HangArm then calls itself for
 * each lower arm, so that each arm is a child of the one above and inherits its turning. Lanterns
 * come from a template and compute their height and sway from the clock and their starting place,
 * while Turning adds up its angle frame by frame.
 */
namespace Vorax.Scenarios;

// What the wind moves: a mobile of leaves on turning arms, and paper lanterns that rise into the dusk.
public sealed partial class EngineScenario
{
    private const int Lanterns = 180;
    private const float SkyHeight = 46;
    private const int MobileTiers = 6;

    private static readonly Vector3 MobilePost = new(10.5f, 0, 2.5f);
    private static readonly Material Paper = new(Shaders.Lit, "Paper");
    private static readonly Mesh LanternMesh = new MeshBuilder()
        .Cone(new Vector3(0, -0.35f, 0), new Vector3(0, 0.3f, 0), 0.2f, 0.32f, 6)
        .Cone(new Vector3(0, 0.3f, 0), new Vector3(0, 0.45f, 0), 0.32f, 0.12f, 6)
        .Build("Lantern");
    /// <summary>
    /// The outline hangs down from the origin, so a leaf turns about the point where it is tied.
    /// </summary>
    private static readonly Mesh LeafMesh = new MeshBuilder()
        .Extrude([new(0, 0), new(0.28f, -0.35f), new(0.24f, -0.95f), new(0, -1.35f), new(-0.24f, -0.95f), new(-0.28f, -0.35f)], 0.05f)
        .Build("Leaf");

    private static readonly Template LanternTemplate = new("Lantern", lantern =>
    {
        lantern.Add<MeshRenderer>().Show(LanternMesh, Paper);
        lantern.Add<Lantern>();
    });

    private void BuildLanterns()
    {
        // All lanterns show this one material, so its colours are set once here and not for each
        // lantern.
        Paper.Color = Amber.Lit(0.5f);
        Paper.Values.Set(Shaders.EmissionColor, Color.Lerp(Amber, Rose, 0.3f).Lit(1.8f));
        for (int i = 0; i < Lanterns; i++)
        {
            float angle = i * GoldenAngle;
            // The root makes up for outer rings being longer, so the lanterns don't crowd near the
            // middle: lantern 0 stands at 16, lantern 45 already at 46. The cast keeps the
            // division from giving 0.
            float distance = 16 + 60 * MathF.Sqrt(i / (float)Lanterns);
            LanternTemplate.Create(new Vector3(MathF.Cos(angle) * distance, World.Random.Range(1, SkyHeight), MathF.Sin(angle) * distance));
        }
    }

    private void BuildMobile()
    {
        var post = World.Create("Mobile");
        post.Position = MobilePost;
        Vector3[] curve = [new(3, -1, 1), new(2.9f, 4, 0.9f), new(2.3f, 8, 0.6f), new(1.2f, 9.8f, 0.3f), new(0, 10, 0)];
        Show(post, new MeshBuilder().Paint(Color.Hex("#3A2F66")).Tube(curve, 0.11f, 6).Build("Post"));
        // Hangs at the point where the curve of the post ends.
        HangArm(post, new Vector3(0, 10, 0), MobileTiers);
    }

    // Each arm carries a leaf on one end and the next arm on the other.
    private static void HangArm(GameObject from, Vector3 at, int tiers)
    {
        // Arms shorten downward, from 2.96 at tier 6 to 1.16 at tier 1.
        float reach = 0.8f + tiers * 0.36f;
        var arm = new GameObject($"Arm {tiers}", from) { LocalPosition = at };
        // Neighbouring tiers turn against each other, and lower ones faster: 10 degrees a second
        // at tier 6, 30 the other way at tier 1.
        arm.Add<Turning>().DegreesPerSecond = (tiers % 2 == 0 ? 1 : -1) * (34 - tiers * 4);
        var light = new Vector3(-reach, -0.5f, 0);
        // The side that carries the next arm is shorter, as the heavier side of a balance would
        // be.
        var heavy = new Vector3(reach * 0.62f, -0.75f, 0);
        var rods = new MeshBuilder().Paint(Color.Hex("#8A7AC8"))
            .Tube([Vector3.Zero, new Vector3(0, -0.4f, 0)], 0.015f, 4)
            .Tube([light, new Vector3(0, -0.4f, 0), heavy], 0.03f, 5);
        arm.Add<MeshRenderer>().Show(rods.Build("Arm"), Stone);
        HangLeaf(arm, light, tiers / (float)MobileTiers);
        // The lowest arm has no arm to carry, so it gets a second leaf and the recursion ends.
        if (tiers > 1)
            HangArm(arm, heavy, tiers - 1);
        else
            HangLeaf(arm, heavy, 0);
    }

    private static void HangLeaf(GameObject arm, Vector3 at, float heat)
    {
        var leaf = new GameObject("Leaf", arm) { LocalPosition = at };
        leaf.Add<Turning>().DegreesPerSecond = 25 + 30 * heat;
        var color = Heat.Evaluate(heat);
        // The leaves share one material; a block for each renderer gives each its own colour.
        var look = new ValueBlock();
        look.Set(Shaders.BaseColor, color);
        look.Set(Shaders.EmissionColor, color.Lit(0.35f));
        Show(leaf, LeafMesh, Glow).Push(look);
    }

    /// <summary>Turns about its thread as gusts of wind come and go.</summary>
    private sealed class Turning : Component
    {
        public float DegreesPerSecond;
        private float degrees;

        protected override void OnFrame()
        {
            // The object's id picks a different line through the noise, so the parts don't speed
            // up together.
            float gust = 0.3f + 1.4f * Noise.Perlin((float)Clock.Time * 0.2f, Object.Id * 0.37f);
            // Must not be wrapped at 360: the tilt below is a sine of this angle with another
            // period, and it would jump.
            degrees += DegreesPerSecond * gust * Clock.DeltaTime;
            Object.LocalRotation = Maths.Euler(0, degrees, 3 * MathF.Sin(degrees * 0.05f));
        }
    }

    /// <summary>Rises, sways, and begins again at the ground.</summary>
    private sealed class Lantern : Component
    {
        private const float FadeHeight = 6;

        private float speed;
        private Vector3 home;

        protected override void OnStart()
        {
            speed = World.Random.Range(0.4f, 0.9f);
            home = Position;
        }

        protected override void OnFrame()
        {
            // Taken from the clock and not added up, so the frame rate doesn't matter. From 40 at
            // a speed of 0.5, after 20 seconds, 50 wraps to 4.
            float height = Maths.Repeat(home.Y + speed * (float)Clock.Time, SkyHeight);
            float sway = (float)Clock.Time * 0.12f;
            Position = home with
            {
                X = home.X + 3 * (Noise.Perlin(sway, home.X) - 0.5f),
                Y = height,
                Z = home.Z + 3 * (Noise.Perlin(home.Z, sway) - 0.5f),
            };
            // Shrinks the lantern near both ends, so that the jump from the top to the ground
            // isn't seen: at heights 3 and 43 it has half its size, from 6 to 40 its full size.
            // The lower limit keeps the scale above zero.
            float size = Math.Min(height, SkyHeight - height) / FadeHeight;
            Object.LocalScale = new Vector3(Math.Clamp(size, 0.001f, 1));
        }
    }
}
