/*
 * Sets the look of the garden and aims the camera through which it is seen. The colours feed a
 * gradient and two shared materials, and Show puts a mesh on an object with the seam as a second
 * material. ShowDusk sets the atmosphere and the sun, while PlaceCamera creates the eye that
 * LookAt moves, so PlaceCamera has to run before the script changes the view.
 */
using System.Numerics;
using Vorax.Engine;

namespace Vorax.Scenarios;

// Five colours, the air between them, and the eye.
public sealed partial class EngineScenario
{
    /// <summary>
    /// Static fields are set in the order in which they stand here. Heat and Seam read these
    /// colours, so they have to stay above both.
    /// </summary>
    private static readonly Color Night = Color.Hex("#1A1440");
    private static readonly Color Violet = Color.Hex("#5B3A8C");
    private static readonly Color Rose = Color.Hex("#F2557F");
    private static readonly Color Amber = Color.Hex("#FFB45C");
    private static readonly Color Teal = Color.Hex("#35D0C5");

    /// <summary>From the roots of a sculpture to its crown.</summary>
    private static readonly ColorGradient Heat = new((0, Teal), (0.35f, Violet), (0.7f, Rose), (1, Amber));

    private static readonly Material Stone = new(Shaders.Lit, "Stone");
    private static readonly Material Seam = new Material(Shaders.Outline, "Seam").With(Shaders.OutlineColor, Night.Lit(0.25f));

    /// <summary>
    /// Null until PlaceCamera has run, which Build does last.
    /// </summary>
    private Camera eye = null!;

    private void ShowDusk()
    {
        var air = World.Drawing.Atmosphere;
        air.SkyTop = Color.Hex("#0C0A26");
        air.SkyHorizon = Color.Hex("#E0637A");
        air.SkyBottom = Color.Hex("#2A1B4E");
        air.AmbientTop = Color.Hex("#4A4288");
        air.AmbientBottom = Color.Hex("#3A1F48");
        air.Rim = Rose.Lit(0.6f);
        air.FogStart = 25;
        air.FogEnd = 320;
        air.FogColor = Color.Hex("#6B3A6E");
        air.GroundFogDensity = 0.01f;
        air.GroundFogFalloff = 0.25f;
        air.GroundFogColor = Color.Hex("#8A4470");
        air.FogLight = Amber.Lit(0.5f);
        air.FogLightExponent = 6;

        var sun = World.Create("Sun").Add<Light>();
        sun.Color = Amber.Lit(2.2f);
        // Points down at about 27 degrees below the horizontal: 0.42 of fall on 0.83 of way along
        // the ground.
        sun.Object.Forward = new Vector3(0.75f, -0.42f, 0.35f);
    }

    private void PlaceCamera()
    {
        eye = World.Create("Eye").Add<Camera>();
        eye.FieldOfView = 50;
        LookAt(new Vector3(1, 4.6f, -23), new Vector3(-0.5f, 5, 0));
        World.Sound.Listener = eye.Object;
    }

    private void LookAt(Vector3 from, Vector3 target)
    {
        eye.Object.Position = from;
        eye.Object.LookAt(target);
    }

    /// <summary>A mesh with the dark seam around it.</summary>
    private static MeshRenderer Show(GameObject on, Mesh mesh, Material? material = null) =>
        on.Add<MeshRenderer>().Show(mesh, material ?? Stone, Seam);
}
