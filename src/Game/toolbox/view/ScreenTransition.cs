namespace Vorax.Toolbox;

/// <summary>
/// Covers the view, says so, and uncovers it again, so that something can change in between. Asked for what it already
/// shows it answers at once.
/// </summary>
public sealed class ScreenTransition : Component
{
    public event Action? OnFadeOutComplete;

    public event Action? OnFadeInComplete;

    /// <summary>The view is covered.</summary>
    public bool transitionActive { get; set; }

    public void FadeOut()
    {
        if (transitionActive)
            OnFadeOutComplete?.Invoke();
        else
            StartRoutine(Cover());
    }

    public void FadeIn()
    {
        if (transitionActive)
            StartRoutine(Uncover());
        else
            OnFadeInComplete?.Invoke();
    }

    // In game time: during a pause nothing changes behind the cover.
    private IEnumerator<Wait> Cover()
    {
        ScreenFade.Instance.FadeOut(-1);
        yield return Wait.Seconds(ScreenFade.defaultFadeTime);
        transitionActive = true;
        OnFadeOutComplete?.Invoke();
    }

    private IEnumerator<Wait> Uncover()
    {
        ScreenFade.Instance.FadeIn(-1);
        yield return Wait.Seconds(ScreenFade.defaultFadeTime);
        transitionActive = false;
        OnFadeInComplete?.Invoke();
    }
}
