namespace Vorax.UI;

/// <summary>The fade that runs. It outlives scenes and goes on through a pause.</summary>
public sealed class ScreenFadeObject : Component
{
    // Nobody who wants no flashes shall look into a white screen.
    private static readonly Color Calm = new(0.01f, 0.03f, 0.045f);

    private Color fadeColor = Color.White;
    private Routine? fade;
    private float fadeLevel;
    private float uiFadeAlpha;

    /// <summary>How far the view is covered by fades.</summary>
    public float currentAlpha => fadeLevel;

    public bool isFading => Math.Max(fadeLevel, uiFadeAlpha) > 0;

    public void FadeOut(Color color, float time)
    {
        fadeColor = color == Color.White && !GameSettingsManager.flashesActive ? Calm : color;
        Begin(0, 1, time);
    }

    /// <summary>From the colour that covers the view now.</summary>
    public void FadeIn(float time) => Begin(1, 0, time);

    /// <summary>Leaves the view covered as far as it is.</summary>
    public void StopFade() => fade?.Stop();

    public void SetFadeLevel(float level)
    {
        fadeLevel = level;
        Apply();
    }

    /// <summary>A second cover, for menus; the stronger one of both shows.</summary>
    public void SetUIFade(float level)
    {
        uiFadeAlpha = Math.Clamp(level, 0, 1);
        Apply();
    }

    private void Begin(float from, float to, float time)
    {
        StopFade();
        fade = StartRoutine(Fade(from, to, time < 0 ? ScreenFade.defaultFadeTime : time));
    }

    private IEnumerator<Wait> Fade(float from, float to, float time)
    {
        for (float elapsed = 0; elapsed < time;)
        {
            elapsed += Clock.UnscaledDeltaTime;
            SetFadeLevel(Maths.Lerp(from, to, elapsed / time));
            yield return Wait.EndOfFrame;
        }
    }

    private void Apply() => World.Drawing.Screen.Fade = fadeColor.WithAlpha(Math.Max(fadeLevel, uiFadeAlpha));
}
