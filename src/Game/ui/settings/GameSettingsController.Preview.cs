namespace Vorax.UI;

// Shows what a vignette is as soon as its strength is chosen.
public sealed partial class GameSettingsController
{
    private const float PreviewHold = 0.3f;
    private const float PreviewFade = 1;

    private static readonly Color PreviewColor = new(0.392f, 0.722f, 0.988f);

    private Routine? preview;

    private void PreviewVignette(bool enabled, float intensity)
    {
        EndPreview();
        preview = StartRoutine(Preview());
    }

    private IEnumerator<Wait> Preview()
    {
        var edge = World.Shared<ForcedVignette>();
        edge.Color = PreviewColor;
        edge.Amount = 1;
        yield return Wait.RealSeconds(PreviewHold);
        while (edge.Amount > 0)
        {
            edge.Amount = Math.Max(0, edge.Amount - Clock.UnscaledDeltaTime / PreviewFade);
            yield return Wait.Frame;
        }
    }

    private void EndPreview()
    {
        preview?.Stop();
        World.Shared<ForcedVignette>().Amount = 0;
    }
}
