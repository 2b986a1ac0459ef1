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

    private IEnumerator<Wait> Cover()
    {
        yield return ScreenFade.Instance.FadeOut(-1);
        transitionActive = true;
        OnFadeOutComplete?.Invoke();
    }

    private IEnumerator<Wait> Uncover()
    {
        yield return ScreenFade.Instance.FadeIn(-1);
        transitionActive = false;
        OnFadeInComplete?.Invoke();
    }
}
