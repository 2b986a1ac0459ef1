/*
 * Holds the palette and shared materials of the garden and sets up its light, haze, signs and
 * camera. The colours, Stone, Seam and the sign positions are used by the other sculptures too, so
 * a change here shows across the scene. The camera is moved by its Stroll component, which works
 * out the position anew in each late frame; LookAt only hands it a standpoint and a target.
 * PlaceCamera therefore has to run before LookAt is used.
 */
namespace Vorax.Scenarios;

// Five colours, the air between them, and the eye.
public sealed partial class EngineScenario
{
    private static readonly Color Night = Color.Hex("#1A1440");
    private static readonly Color Violet = Color.Hex("#5B3A8C");
    private static readonly Color Rose = Color.Hex("#F2557F");
    private static readonly Color Amber = Color.Hex("#FFB45C");
    private static readonly Color Teal = Color.Hex("#35D0C5");

    /// <summary>From the roots of a sculpture to its crown.</summary>
    private static readonly ColorGradient Heat = new((0, Teal), (0.2f, Color.Hex("#3C7BE0")), (0.45f, Color.Hex("#9A55D8")), (0.72f, Rose), (1, Amber));

    private static readonly Material Stone = new(Shaders.Lit, "Stone");
    private static readonly Material Seam = new Material(Shaders.Outline, "Seam").With(Shaders.OutlineColor, Night.Lit(0.25f));

    private static readonly Mesh SignMesh = new MeshBuilder()
        .Paint(Color.Hex("#3A2F66"))
        .Box(Vector3.Zero, new Vector3(3.3f, 0.95f, 0.14f), 0.05f)
        .Build("Sign");

    private static readonly Vector3 Entrance = new(1, 4.6f, -23);
    private static readonly Vector3 Middle = new(-0.5f, 5, 0);
    private static readonly Vector3 TreeSign = new(-3.2f, 0.6f, -8.6f);
    private static readonly Vector3 PendulumSign = new(-10.4f, 0.7f, -6.6f);
    private static readonly Vector3 MobileSign = new(8.2f, 0.7f, -5.6f);

    private Camera eye = null!;

    private void ShowDusk()
    {
        var air = World.Drawing.Atmosphere;
        World.Drawing.Sky = new Material(Shaders.Sky);
        air.SkyTop = Color.Hex("#1C1F78");
        air.SkyHorizon = Color.Hex("#FF8A6A");
        air.SkyBottom = Color.Hex("#2A1B4E");
        air.AmbientTop = Color.Hex("#4B4E9C");
        air.AmbientBottom = Color.Hex("#3A2458");
        air.Rim = Rose.Lit(0.22f);
        air.FogStart = 25;
        // The hills, 110 to 260 from the centre, fall between the start and end of the fog, so
        // they fade without vanishing.
        air.FogEnd = 320;
        air.FogColor = Color.Hex("#8C4A78");
        air.GroundFogDensity = 0.006f;
        air.GroundFogFalloff = 0.2f;
        air.GroundFogColor = Color.Hex("#7A4C86");
        air.FogLight = Amber.Lit(0.5f);
        air.FogLightExponent = 6;

        var sun = World.Create("Sun").Add<Light>();
        sun.Color = Amber.Lit(2.2f);
        sun.Object.Forward = new Vector3(0.75f, -0.42f, 0.35f);
    }

    private void PlaceCamera()
    {
        eye = World.Create("Eye").Add<Camera>();
        eye.FieldOfView = 50;
        // Added before LookAt, which fetches this component and relies on finding it.
        eye.Object.Add<Stroll>();
        LookAt(Entrance, Middle);
        World.Sound.Listener = eye.Object;
    }

    /// <summary>
    /// Changes what the camera circles and not the camera itself; a position written straight to
    /// the eye would be overwritten in the next late frame.
    /// </summary>
    private void LookAt(Vector3 from, Vector3 target)
    {
        var stroll = eye.Get<Stroll>()!;
        (stroll.From, stroll.Target) = (from, target);
    }

    private void AddGlow(Vector3 at, Color color, float range)
    {
        var glow = World.Create("Glow").Add<Light>();
        glow.Position = at;
        glow.Kind = LightKind.Glow;
        glow.Color = color;
        glow.Range = range;
    }

    /// <summary>A low stone with the name of a sculpture.</summary>
    private void PlaceSign(Vector3 at, string name, string about)
    {
        var stone = World.Create($"Sign {name}");
        stone.Position = at;
        stone.LookAt(new Vector3(at.X * 0.5f, at.Y + 9, 12));
        Show(stone, SignMesh);
        // The stone looks away towards positive Z, so its readable side, facing the entrance, is
        // local minus Z. At -0.09 the text floats 0.02 before the face of a box 0.14 thick and
        // does not flicker against it.
        var text = new GameObject("Text", stone) { LocalPosition = new Vector3(0, 0, -0.09f) }.Add<TextRenderer>();
        // The second line is set at 45% of the size and partly see-through, so one renderer shows
        // both name and description.
        text.Text = $"{name}<br><size=45%><alpha=#B0>{about}";
        text.Style = text.Style with { Size = 0.34f, Weight = TextWeight.Bold, Tracking = 0.12f, Color = Amber.Lit(1.6f) };
    }

    /// <summary>A mesh with the dark seam around it.</summary>
    private static MeshRenderer Show(GameObject on, Mesh mesh, Material? material = null) =>
        on.Add<MeshRenderer>().Show(mesh, material ?? Stone, Seam);

    /// <summary>Moves the camera slowly to and fro around a sculpture.</summary>
    private sealed class Stroll : Component
    {
        private const float SecondsThereAndBack = 40;
        private const float Degrees = 9;

        public Vector3 From;
        public Vector3 Target;

        protected override void OnLateFrame()
        {
            // One sine wave in 40 seconds: 9 degrees to one side after 10, back in the middle
            // after 20. It follows the world's clock and not the last LookAt, so a new view may
            // begin partway through a swing.
            float side = MathF.Sin((float)Clock.Time * MathF.Tau / SecondsThereAndBack);
            // Turning the offset and not the position keeps the distance and height to the target
            // unchanged.
            Position = Target + Vector3.Transform(From - Target, Maths.Euler(0, side * Degrees, 0));
            Object.LookAt(Target);
        }
    }
}
