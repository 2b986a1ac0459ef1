using System.Globalization;

namespace Vorax.UI;

/// <summary>The first lesson: hook on, pull on the rope, keep moving under fire, and shoot while swinging.</summary>
public sealed class ComprehensiveTutorial : TutorialBase
{
    public enum ComprehensiveTutorialState
    {
        Begin = 0,
        Grapple = 1,
        Tension = 2,
        SwingingAndShooting = 3,
        FastGrappling = 4,
        Slowmo = 5,
        Blink = 6,
        Zip = 7,
        WeakPoints = 8,
    }

    private const float fastGrapplingDuration = 15;
    private const int swingingAndShootingPointRequirement = 250;
    private const float MainLevelArrival = 3;
    private const float OtherLevelArrival = 2;

    public TutorialInstructions grappleTutorial = new();
    public TutorialInstructions tensionTutorial = new();
    public TutorialInstructions fastGrapplingTutorial = new();
    public TutorialInstructions swingingAndShootingTutorial = new();

    /// <summary>Three groups, the second behind whoever has fetched the first.</summary>
    public IReadOnlyList<Vector3[]> grapplePickups = [];
    public IReadOnlyList<Vector3[]> tensionPickups = [];
    public LevelData fastGrapplingLevelData = new();
    public LevelData swingingAndShootingLevelData = new();

    /// <summary>Finds the very first one to hook: lanterns enter the registry after the lesson was made.</summary>
    public Func<HookPoint?> findFirstHook = static () => null;
    public Animator? firstHookIndicatorAnimator;

    public ComprehensiveTutorialState tutorialState { get; set; }

    public override void InitializeTutorial()
    {
        base.InitializeTutorial();
        tutorialState = ComprehensiveTutorialState.Begin;
        HideAtOnce(grappleTutorial.videoAnimator);
        HideAtOnce(tensionTutorial.videoAnimator);
        HideAtOnce(fastGrapplingTutorial.videoAnimator);
        HideAtOnce(swingingAndShootingTutorial.videoAnimator);
        HideAtOnce(firstHookIndicatorAnimator);
        HideAtOnce(turnAroundAnimator);
        LevelSettings.mods.infiniteSlowmo = true;
        ColorFilter.Instance?.SetActiveColorFilter(ColorFilter.ColorFilterChannel.LevelStart, 1);
    }

    private static void HideAtOnce(Animator? animator)
    {
        animator?.SetBool(AnimatorHashes.IsActive, false);
        animator?.Advance(1);
    }

    public override void ProgressTutorialState()
    {
        tutorialRoutine?.Stop();
        if (tutorialState == ComprehensiveTutorialState.SwingingAndShooting)
            CompleteTutorial();
        else
            tutorialRoutine = StartRoutine(tutorialState switch
            {
                ComprehensiveTutorialState.Begin => BeginGrappleTutorial(),
                ComprehensiveTutorialState.Grapple => BeginTensionTutorial(),
                ComprehensiveTutorialState.Tension => BeginFastGrapplingTutorial(),
                _ => BeginSwingingAndShootingTutorial(),
            });
    }

    protected override void InitializeStep()
    {
        switch (tutorialState)
        {
            case ComprehensiveTutorialState.Begin:
                InitializeTutorial();
                break;
            case ComprehensiveTutorialState.Grapple:
                InitializeGrappleTutorial();
                break;
            case ComprehensiveTutorialState.Tension:
                InitializeTensionTutorial();
                break;
            case ComprehensiveTutorialState.FastGrappling:
                InitializeFastGrapplingTutorial();
                break;
            case ComprehensiveTutorialState.SwingingAndShooting:
                InitializeSwingingAndShootingTutorial();
                break;
        }
    }

    private void Enter(ComprehensiveTutorialState state, int step)
    {
        currentStep = step;
        tutorialState = state;
        player.DisableAbilities();
    }

    private void Report() => CompletedTutorialStep(currentStep, currentStepAttempts);

    private IEnumerator<Wait> BeginGrappleTutorial()
    {
        Enter(ComprehensiveTutorialState.Grapple, 1);
        ColorFilter.Instance?.SetActiveColorFilterAmount(0);
        LeaveStartMenu();
        yield return Wait.Seconds(MainLevelArrival);
        InitializeGrappleTutorial();
    }

    private void InitializeGrappleTutorial()
    {
        ShowInstructions(grappleTutorial);
        ShowCounter("0", "/6", countsPickups: true);
        ShowFirstHook(true);
        playerStartActions.Add(() => ShowFirstHook(false));
        player.grapplingAllowed = true;
        tutorialRoutine = StartRoutine(GrappleTutorial());
    }

    private void ShowFirstHook(bool shown)
    {
        firstHookIndicatorAnimator?.SetBool(AnimatorHashes.IsActive, shown);
        findFirstHook()?.SetHighlightState(shown ? HookPointHighlightState.ZipInRange : HookPointHighlightState.None);
    }

    private IEnumerator<Wait> GrappleTutorial()
    {
        yield return Wait.Run(CollectInTurn(grapplePickups, isBehind: true));
        Report();
        PassStep();
    }

    private IEnumerator<Wait> BeginTensionTutorial()
    {
        Enter(ComprehensiveTutorialState.Tension, 2);
        arenaAnimator?.SetBool(AnimatorHashes.UpperLevel, true);
        yield return Wait.Seconds(OtherLevelArrival);
        InitializeTensionTutorial();
    }

    private void InitializeTensionTutorial()
    {
        ShowInstructions(tensionTutorial);
        ShowCounter("0", "/8", countsPickups: true);
        player.grapplingAllowed = true;
        tutorialRoutine = StartRoutine(TensionTutorial());
    }

    private IEnumerator<Wait> TensionTutorial()
    {
        yield return Wait.Run(CollectInTurn(tensionPickups));
        Report();
        PassStep();
    }

    private IEnumerator<Wait> BeginFastGrapplingTutorial()
    {
        GameManager.Instance!.gameTime = fastGrapplingDuration;
        Enter(ComprehensiveTutorialState.FastGrappling, 3);
        yield return Wait.Frame;
        InitializeFastGrapplingTutorial();
    }

    private void InitializeFastGrapplingTutorial()
    {
        ShowInstructions(fastGrapplingTutorial);
        GameManager.Instance!.gameTime = fastGrapplingDuration;
        ShowCounter(TimeLeft(), "", countsPickups: false);
        countsPoints = false;
        player.grapplingAllowed = true;
        StartOnHook(FastGrapplingTutorial);
    }

    private IEnumerator<Wait> FastGrapplingTutorial()
    {
        var match = GameManager.Instance!;
        SpawnManager.Instance!.BeginSpawning(fastGrapplingLevelData.spawnWaves, 0);
        for (int shown = (int)fastGrapplingDuration; match.gameTime > 0;)
        {
            yield return Wait.Frame;
            match.gameTime -= Clock.DeltaTime;
            int seconds = (int)MathF.Ceiling(match.gameTime);
            if (seconds != shown)
                SetWallTexts(TimeLeft());
            shown = seconds;
        }
        Report();
        PassStep();
    }

    private static string TimeLeft() =>
        TimeSpan.FromSeconds(MathF.Ceiling(GameManager.Instance!.gameTime)).ToString(@"mm\:ss", CultureInfo.InvariantCulture);

    private IEnumerator<Wait> BeginSwingingAndShootingTutorial()
    {
        Enter(ComprehensiveTutorialState.SwingingAndShooting, 4);
        arenaAnimator?.SetBool(AnimatorHashes.LowerLevel, true);
        yield return Wait.Seconds(OtherLevelArrival);
        InitializeSwingingAndShootingTutorial();
    }

    private void InitializeSwingingAndShootingTutorial()
    {
        ShowInstructions(swingingAndShootingTutorial);
        ShowCounter("0", $"/{swingingAndShootingPointRequirement}", countsPickups: false);
        player.grapplingAllowed = player.shootingAllowed = true;
        StartOnHook(SwingingAndShootingTutorial);
    }

    private IEnumerator<Wait> SwingingAndShootingTutorial()
    {
        yield return Wait.Run(ScorePoints(swingingAndShootingLevelData, swingingAndShootingPointRequirement));
        Report();
        PassLastStep();
    }
}
