namespace Vorax.Scenarios;

/// <summary>Goes through the game's screens as a player does: picks a level, starts it, and leaves the review for the next one.</summary>
public sealed class MatchGuest(World world, ScriptedActions player)
{
    /// <summary>Nothing between two screens takes longer.</summary>
    private const float Patience = 20;

    private readonly Clicker mouse = new(world, player);

    /// <summary>Parts of the story that came on the way, in order. He skips them.</summary>
    public List<string> Stories { get; } = [];

    public GameManager Match => GameManager.Instance!;

    public GrapplePlayer Rig => Match.player!;

    /// <summary>Seconds from the last request for a level until it could be seen.</summary>
    public double LoadTime { get; private set; }

    public IEnumerator<Wait> WaitForMenu()
    {
        yield return Wait.Run(WaitPastStory(() => (IsInMenu || CreditsManager.Instance is not null) && IsSettled));
        if (!IsInMenu)
            yield return Wait.Run(mouse.Click("menu_back"));
        yield return Wait.Run(WaitUntil(() => IsInMenu && IsSettled));
    }

    private bool IsInMenu => world.Scenes.ActiveName == LevelManager.Instance.mainMenuScene.scenePath;

    /// <summary>Uses a button that leads to a level, and waits until that is there.</summary>
    public IEnumerator<Wait> Enter(string button)
    {
        var before = GameManager.Instance;
        if (IsInMenu)
            yield return Wait.Run(Choose(button));
        else
            yield return Wait.Run(mouse.Click(button));
        yield return Wait.Run(WaitForLevel(before));
    }

    private IEnumerator<Wait> Choose(string level)
    {
        if (MainMenuManager.lastSelectedMenu != MainMenuManager.MenuType.GameSolo)
            yield return Wait.Run(mouse.Click("menu_play"));
        yield return Wait.Run(mouse.Click(level));
        yield return Wait.Run(mouse.Click("menu_fly"));
    }

    /// <summary>Goes to a level that no button leads to.</summary>
    public IEnumerator<Wait> Enter(LevelData level)
    {
        var before = GameManager.Instance;
        LevelManager.Instance.LoadLevel(level);
        yield return Wait.Run(WaitForLevel(before));
    }

    /// <summary>Has another try at the level whose review is open.</summary>
    public IEnumerator<Wait> Retry()
    {
        var before = GameManager.Instance;
        LevelManager.Instance.ReloadLevel();
        yield return Wait.Run(WaitForLevel(before));
    }

    private IEnumerator<Wait> WaitForLevel(GameManager? before)
    {
        double start = world.Clock.UnscaledTime;
        yield return Wait.Run(WaitPastStory(() => GameManager.Instance is { } match && match != before));
        LoadTime = world.Clock.UnscaledTime - start;
        yield return Wait.Run(WaitUntil(() => IsSettled));
    }

    // The way to a place that he does not know yet leads through its part of the story.
    private IEnumerator<Wait> WaitPastStory(Func<bool> condition)
    {
        yield return Wait.Run(WaitUntil(() => IsTold && IsSettled || condition()));
        if (!IsTold)
            yield break;
        yield return Wait.Run(SkipStory());
        yield return Wait.Run(WaitUntil(condition));
    }

    private IEnumerator<Wait> SkipStory()
    {
        Stories.Add(world.Scenes.ActiveName);
        player.Hold(PlayerAction.Fire);
        yield return Wait.Run(WaitUntil(() => world.FindAny<StoryPanel>() is null or { storySequenceCompleted: true }));
        player.Release(PlayerAction.Fire);
        yield return Wait.Run(WaitUntil(() => !IsTold));
    }

    /// <summary>Closes the start popup and waits until the player may begin.</summary>
    public IEnumerator<Wait> CloseBoard()
    {
        yield return Wait.Run(WaitForPopup());
        yield return Wait.Run(mouse.Click("level_intro_ready"));
        yield return Wait.Run(WaitForReady());
    }

    /// <summary>The same, unless it has been done. Where the player begins on a runway he has left it then.</summary>
    public IEnumerator<Wait> GetReady()
    {
        // On the way out of the menu there is no match yet.
        if (GameManager.Instance is not { state: GameManager.GameState.Ready })
            yield return Wait.Run(CloseBoard());
        if (world.FindAny<StartRunway>() is { } runway)
            yield return Wait.Run(new RunwayStart(runway, Rig, player).TakeOff());
    }

    public IEnumerator<Wait> WaitForPopup() => WaitPastStory(() => GameManager.Instance?.levelStartPopup is { isVisible: true } && IsSettled);

    public IEnumerator<Wait> WaitForReady() => WaitUntil(() => Match.state == GameManager.GameState.Ready);

    /// <summary>Swings until the match has begun.</summary>
    public IEnumerator<Wait> Begin(FightBot bot)
    {
        while (Match.state == GameManager.GameState.Ready)
        {
            bot.Play();
            yield return Wait.Frame;
        }
    }

    /// <summary>Waits for the buttons of the review, and declines an easier difficulty that is offered on the way.</summary>
    public IEnumerator<Wait> WaitForReview()
    {
        yield return Wait.Run(WaitUntil(() => IsAsked || IsReviewed || IsTaught));
        while (IsTaught)
        {
            // He has come to play, not to learn.
            player.Tap(PlayerAction.Pause);
            yield return Wait.RealSeconds(0.3f);
        }
        yield return Wait.Run(WaitUntil(() => IsAsked || IsReviewed));
        if (IsAsked)
            yield return Wait.Run(mouse.Click("difficulty_advice_no"));
        yield return Wait.Run(WaitUntil(() => IsReviewed));
    }

    public bool IsReviewed => world.FindAny<ScoreReviewController>() is { menuButton.canBeHovered: true };

    private static bool IsTaught => UnlockManager.Instance is { isPlayingExperience: true };

    private bool IsAsked => world.FindAny<DifficultyAdjustmentController>() is { buttonNo.canBeHovered: true };

    public IEnumerator<Wait> BackToMenu()
    {
        yield return Wait.Run(mouse.Click("level_review_menu"));
        yield return Wait.Run(WaitForMenu());
    }

    private static bool IsTold => StorySceneManager.Instance is not null;

    private static bool IsSettled => SceneLoader.Instance is { loadingScene: false };

    private IEnumerator<Wait> WaitUntil(Func<bool> condition)
    {
        for (double end = world.Clock.UnscaledTime + Patience; !condition() && world.Clock.UnscaledTime < end;)
            yield return Wait.Frame;
    }
}
