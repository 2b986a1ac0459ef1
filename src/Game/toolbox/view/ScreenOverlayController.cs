using static Vorax.Campaign.LevelData;

namespace Vorax.Toolbox;

/// <summary>Covers the view in a way that suits the surroundings: over water, sea and lava with a splash.</summary>
public sealed class ScreenOverlayController : Component
{
    public ScreenTransition? waterSplashTransition;

    private Action? fadeOutCompleteAction;
    private Action? fadeInCompleteAction;

    public event Action? OnFadeOutComplete;

    public event Action? OnFadeInComplete;

    protected override void OnStart()
    {
        if (waterSplashTransition is null)
            return;
        waterSplashTransition.OnFadeOutComplete += CompleteFadeOut;
        waterSplashTransition.OnFadeInComplete += CompleteFadeIn;
    }

    protected override void OnDestroy()
    {
        if (waterSplashTransition is null)
            return;
        waterSplashTransition.OnFadeOutComplete -= CompleteFadeOut;
        waterSplashTransition.OnFadeInComplete -= CompleteFadeIn;
    }

    /// <summary>Covers the view, then calls back, once. Where there is no such transition it calls back at once.</summary>
    public void PlayLevelStyleTransitionOut(LevelEnvironments environment, Action whenCovered)
    {
        // The transition may answer before it returns.
        fadeOutCompleteAction = whenCovered;
        if (TransitionOf(environment) is { } transition)
            transition.FadeOut();
        else
            CompleteFadeOut();
    }

    /// <summary>Uncovers the view, then calls back, once.</summary>
    public void PlayLevelStyleTransitionIn(LevelEnvironments environment, Action whenClear)
    {
        fadeInCompleteAction = whenClear;
        if (TransitionOf(environment) is { } transition)
            transition.FadeIn();
        else
            CompleteFadeIn();
    }

    private ScreenTransition? TransitionOf(LevelEnvironments environment) =>
        environment is LevelEnvironments.OilRig or LevelEnvironments.City or LevelEnvironments.Volcano ? waterSplashTransition : null;

    private void CompleteFadeOut()
    {
        var action = fadeOutCompleteAction;
        fadeOutCompleteAction = null;
        action?.Invoke();
        OnFadeOutComplete?.Invoke();
    }

    private void CompleteFadeIn()
    {
        var action = fadeInCompleteAction;
        fadeInCompleteAction = null;
        action?.Invoke();
        OnFadeInComplete?.Invoke();
    }
}
