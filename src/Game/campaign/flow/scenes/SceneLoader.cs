namespace Vorax.Campaign;

/// <summary>
/// Brings one scene after the other, each behind a fade. A scene that cannot be loaded leads back to the menu. It lives on
/// through the changes that it makes.
/// </summary>
public sealed class SceneLoader : Singleton<SceneLoader>
{
    private const float LongestPauseBeforeLoad = 0.25f;
    private const float LongestPauseAfterLoad = 1;

    /// <summary>Long enough to be no cut; nobody wants to wait for it.</summary>
    private const float CoverTime = 0.2f;
    private const float UncoverTime = 0.3f;

    /// <summary>A frame that took no longer came in time; on a slow machine also one that took hardly longer than that before it.</summary>
    private const float FrameInTime = 0.05f;
    private const float NearlyAsLong = 1.3f;
    private const int FramesBeforeLoad = 2;

    /// <summary>After the load, where every machine takes the same frames.</summary>
    private const int FramesWhenCounted = 3;

    public bool fadeOnTransition = true;
    public LoadingOverlayController? loadingOverlayController;

    /// <summary>What covers the view on the way to a scene; the usual colour for all that are not named.</summary>
    private Dictionary<SceneReference, Color> sceneLoadColors = [];
    private Routine? loading;
    private bool hasArrived;

    /// <summary>The old scene is about to go. Whatever it still holds of others must be given back now.</summary>
    public event Action? OnSceneChanged;

    /// <summary>Progress of the present load, 0 to 1.</summary>
    public float loadingProgress { get; private set; }

    /// <summary>True until the new scene has run its first frames.</summary>
    public bool loadingScene => loading is { IsRunning: true };

    private static ScreenFade screenFade => ScreenFade.Instance;

    protected override void Initialize() =>
        sceneLoadColors = new() { [LevelManager.Instance.storyGameStartScene] = Color.Black };

    /// <summary>Asks for a scene.</summary>
    /// <returns>False when another one is on its way: that one comes, and nothing is remembered of this request.</returns>
    public bool LoadScene(
        SceneReference scene, bool stopAudio, bool showLoadingOverlay, bool fadeIn, bool fadeOut)
    {
        if (loadingScene)
        {
            Log.Warning($"A scene is already loading! Ignoring new load scene call for scene: \"{scene.scenePath}\"");
            return false;
        }
        EntityManager.Instance?.player.OrNone()?.SetPlayerState(GrapplePlayer.PlayerState.Disabled, releaseGrapples: true);
        loading = StartRoutine(Bring(scene, Load(scene, stopAudio, showLoadingOverlay, fadeIn, fadeOut)));
        return true;
    }

    public void QuitGame() => World.Quit();

    // A change that breaks off would leave the view covered for ever.
    private IEnumerator<Wait> Bring(SceneReference scene, IEnumerator<Wait> load)
    {
        hasArrived = false;
        yield return Wait.For(StartRoutine(load));
        if (hasArrived)
            yield break;
        Log.Error($"The way to the scene \"{scene.scenePath}\" broke off; it ends in the menu.");
        yield return Wait.Run(Replace(LevelManager.Instance.mainMenuScene));
        loadingOverlayController?.SetOverlayActive(false);
        World.Drawing.DrawsCovered = false;
        screenFade.FadeIn(UncoverTime);
    }

    private IEnumerator<Wait> Load(
        SceneReference scene, bool stopAudio, bool showLoadingOverlay, bool fadeIn, bool fadeOut)
    {
        var load = BuildBesideFade(scene);
        if (fadeOut)
            yield return Wait.Run(Cover(sceneLoadColors.GetValueOrDefault(scene, screenFade.defaultFadeColor)));
        if (stopAudio)
            World.Sound.Post("UI_STOP_EVERYTHING", Object);
        AudioManager.Instance?.ForgetQueue();
        World.Tell(OnSceneChanged, static listener => listener());
        SimplePool.UnloadAll();
        loadingProgress = 0;
        if (showLoadingOverlay && load is not { Progress: >= SceneLoad.Built })
        {
            loadingOverlayController?.SetOverlayActive(true);
            yield return Wait.Run(Settle(LongestPauseBeforeLoad, FramesBeforeLoad, load));
        }
        yield return Wait.Run(Replace(scene, load));
        World.Drawing.DrawsCovered = true;
        if (showLoadingOverlay)
        {
            loadingOverlayController?.SetOverlayActive(false);
            // Each of these pictures is one that the player waits for.
            yield return Wait.Run(Settle(LongestPauseAfterLoad, World.Scenes.CountsFrames ? FramesWhenCounted : 1));
        }
        else
        {
            yield return Wait.Frame;
        }
        World.Drawing.DrawsCovered = false;
        if (fadeIn && fadeOnTransition)
            screenFade.FadeIn(UncoverTime);
        hasArrived = true;
    }

    private SceneLoad? BuildBesideFade(SceneReference scene)
    {
        if (World.Scenes.CountsFrames)
            return null;
        var load = World.Scenes.LoadAsync(scene.scenePath);
        load.AllowActivation = false;
        return load;
    }

    /// <summary>Ends as soon as the picture runs evenly again, or the scene that is built meanwhile is ready.</summary>
    private IEnumerator<Wait> Settle(float longest, int framesInTime, SceneLoad? meanwhile = null)
    {
        double end = Clock.UnscaledTime + longest;
        float before = 0;
        for (int inTime = 0; inTime < framesInTime && Clock.UnscaledTime < end; before = Clock.UnscaledDeltaTime)
        {
            yield return Wait.Frame;
            if (meanwhile is { Progress: >= SceneLoad.Built })
                yield break;
            inTime = Clock.UnscaledDeltaTime <= Math.Max(FrameInTime, before * NearlyAsLong) ? inTime + 1 : 0;
        }
    }

    /// <param name="load">The scene's own if it is already being built.</param>
    private IEnumerator<Wait> Replace(SceneReference scene, SceneLoad? load = null)
    {
        load ??= World.Scenes.LoadAsync(scene.scenePath);
        load.AllowActivation = false;
        while (load is { IsDone: false, Progress: < SceneLoad.Built })
        {
            loadingProgress = load.Progress;
            yield return Wait.Frame;
        }
        load.AllowActivation = true;
        yield return Wait.Run(Follow(load));
        var menu = LevelManager.Instance.mainMenuScene;
        if (load.Error is not null && scene != menu)
            yield return Wait.Run(Replace(menu));
    }

    private IEnumerator<Wait> Follow(SceneLoad load)
    {
        while (!load.IsDone)
        {
            loadingProgress = load.Progress;
            yield return Wait.Frame;
        }
        loadingProgress = 1;
    }

    private IEnumerator<Wait> Cover(Color color)
    {
        if (!fadeOnTransition || World.Drawing.Screen.Fade.A >= 1)
            yield break;
        yield return screenFade.FadeOut(color, CoverTime);
    }
}
