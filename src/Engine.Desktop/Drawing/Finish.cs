namespace Vorax.Engine.Desktop;

/// <summary>From the light of the scene to the picture on the screen: brightness, bloom, colour filter, fades.</summary>
internal sealed class Finish
{
    private static readonly ValueName Scene = "scene";
    private static readonly ValueName Halo = "bloom";

    private readonly GpuDevice device;
    private readonly FullScreen screen;
    private readonly GpuProgram program;
    private readonly int exposureAt;
    private readonly int bloomAmountAt;
    private readonly int vignetteAt;
    private readonly int edgeColorAt;
    private readonly int edgeSideAt;
    private readonly int edgeCoverageAt;
    private readonly int fadeAt;
    private readonly int speedAt;

    public Finish(GpuDevice device, FullScreen screen)
    {
        this.device = device;
        this.screen = screen;
        program = screen.Load("final.frag");
        exposureAt = program.Find("exposure");
        bloomAmountAt = program.Find("bloomAmount");
        vignetteAt = program.Find("vignette");
        edgeColorAt = program.Find("edgeColor");
        edgeSideAt = program.Find("edgeSide");
        edgeCoverageAt = program.Find("edgeCoverage");
        fadeAt = program.Find("fade");
        speedAt = program.Find("speed");
    }

    public void Draw(Frame frame, uint scene, uint halo)
    {
        GlState.Set(device.Gl, testsDepth: false, writesDepth: false, blends: false, Sides.Both);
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
        screen.Draw(frame);
    }
}
