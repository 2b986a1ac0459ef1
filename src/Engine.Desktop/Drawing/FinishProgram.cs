/*
 * Loads final.frag with its abilities fixed as constants and gives it the look of a frame. The
 * constructor finds the places of the plain values once, so that Use need not search for them in
 * each picture; the two textures are set by name. Use reads Drawing.Screen anew on every call and
 * has to come before the full-screen draw.
 */
namespace Vorax.Engine.Desktop;

/// <summary>One form of the last pass, which costs time on every pixel for all that it can do.</summary>
internal sealed class FinishProgram
{
    private static readonly ValueName Scene = "scene";
    private static readonly ValueName Halo = "bloom";

    private readonly GpuProgram program;
    private readonly int exposureAt;
    private readonly int bloomAmountAt;
    private readonly int vignetteAt;
    private readonly int edgeColorAt;
    private readonly int edgeSideAt;
    private readonly int edgeCoverageAt;
    private readonly int fadeAt;
    private readonly int speedAt;

    public FinishProgram(FullScreen screen, bool smears, bool filters)
    {
        // Takes the place of the include line in the shader. As constants, the switches let the
        // driver leave out the branches that a form does not need.
        program = screen.Load("final.frag", $"const bool smears = {Word(smears)}; const bool filters = {Word(filters)};");
        exposureAt = program.Find("exposure");
        bloomAmountAt = program.Find("bloomAmount");
        vignetteAt = program.Find("vignette");
        edgeColorAt = program.Find("edgeColor");
        edgeSideAt = program.Find("edgeSide");
        edgeCoverageAt = program.Find("edgeCoverage");
        fadeAt = program.Find("fade");
        speedAt = program.Find("speed");
    }

    public void Use(Frame frame, uint scene, uint halo)
    {
        var look = frame.Drawing.Screen;
        program.Use(frame);
        program.Set(Scene, scene);
        program.Set(Halo, halo);
        program.Set(exposureAt, look.Exposure);
        program.Set(bloomAmountAt, look.Bloom);
        program.Set(vignetteAt, look.Vignette);
        program.Set(edgeColorAt, look.Edge);
        program.Set(edgeSideAt, look.EdgeSide);
        program.Set(edgeCoverageAt, look.EdgeCoverage);
        program.Set(fadeAt, look.Fade);
        program.Set(speedAt, look.Speed);
    }

    /// <summary>
    /// GLSL wants lower case, whereas C# would write True and False.
    /// </summary>
    private static string Word(bool isTrue) => isTrue ? "true" : "false";
}
