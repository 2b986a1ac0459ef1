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
        edge.color = PreviewColor;
        edge.amount = 1;
        yield return Wait.RealSeconds(PreviewHold);
        while (edge.amount > 0)
        {
            edge.amount = Math.Max(0, edge.amount - Clock.UnscaledDeltaTime / PreviewFade);
            yield return Wait.Frame;
        }
    }

    private void EndPreview()
    {
        preview?.Stop();
        World.Shared<ForcedVignette>().amount = 0;
    }
}
