namespace Vorax.Engine.Desktop;

/// <summary>From the light of the scene to the picture on the screen: brightness, bloom, colour filter, fades.</summary>
internal sealed class Finish(GpuDevice device, FullScreen screen)
{
    // Slower than that nothing is smeared, not even in the corners; final.frag has it, too.
    private const float LeastSpeed = 0.05f;

    private static readonly ValueName FilterAmount = "_ColorFilterAmount";

    private readonly FinishProgram plain = new(screen, smears: false, filters: false);
    private readonly FinishProgram smearing = new(screen, smears: true, filters: false);
    private readonly FinishProgram filtering = new(screen, smears: false, filters: true);
    private readonly FinishProgram complete = new(screen, smears: true, filters: true);
    private bool isPrepared;

    public void Draw(Frame frame, uint scene, uint halo)
    {
        GlState.Set(device.Gl, testsDepth: false, writesDepth: false, blends: false, Sides.Both);
        if (frame.Drawing.DrawsCovered && !isPrepared)
            Prepare(frame, scene, halo);
        Draw(Choose(frame.Drawing), frame, scene, halo);
    }

    private FinishProgram Choose(Drawing drawing)
    {
        bool smears = drawing.Screen.Speed > LeastSpeed;
        bool filters = drawing.Globals.Number(FilterAmount) > 0;
        return smears ? filters ? complete : smearing : filters ? filtering : plain;
    }

    // Many drivers translate a program when it draws for the first time. Behind a closed fade nobody sees what, and nobody waits.
    private void Prepare(Frame frame, uint scene, uint halo)
    {
        isPrepared = true;
        Draw(smearing, frame, scene, halo);
        Draw(filtering, frame, scene, halo);
        Draw(complete, frame, scene, halo);
    }

    private void Draw(FinishProgram program, Frame frame, uint scene, uint halo)
    {
        program.Use(frame, scene, halo);
        screen.Draw(frame);
    }
}
