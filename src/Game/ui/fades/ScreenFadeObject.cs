using Vorax.Engine;

namespace Vorax;

/// <summary>The fade that runs. It outlives scenes.</summary>
public sealed class ScreenFadeObject : Component
{
    private Color fadeColor = Color.White;
    private Routine? fade;

    public void FadeOut(Color color, float time)
    {
        fadeColor = color;
        Begin(0, 1, time);
    }

    public void FadeIn(float time) => Begin(1, 0, time);

    private void Begin(float from, float to, float time)
    {
        fade?.Stop();
        fade = StartRoutine(Fade(from, to, time < 0 ? ScreenFade.defaultFadeTime : time));
    }

    private IEnumerator<Wait> Fade(float from, float to, float time)
    {
        for (float elapsed = 0; elapsed < time;)
        {
            elapsed += Clock.UnscaledDeltaTime;
            World.Drawing.Screen.Fade = fadeColor.WithAlpha(Maths.Lerp(from, to, Math.Min(1, elapsed / time)));
            yield return Wait.EndOfFrame;
        }
    }
}
