namespace Vorax.UI;

/// <summary>Hook on, pull on the rope, zip after what flees, and then fly freely until one has had enough.</summary>
public sealed class BasicMovementTutorial : TutorialBase
{
    public enum BasicMovementTutorialState
    {
        Begin = 0,
        Grapple = 1,
        Tension = 2,
        Zip = 3,
        FreePlay = 4,
    }

    private const int ZipPickups = 5;
    private const float MainLevelArrival = 3;
    private const float UpperLevelArrival = 2;
    private const float LowerLevelArrival = 2.5f;
    private const float PauseBeforePractice = 0.5f;

    public TutorialInstructions grappleTutorial = new();
    public TutorialInstructions tensionTutorial = new();
    public TutorialInstructions zipTutorial = new();
    public TutorialInstructions freePlayTutorial = new();

    /// <summary>Three groups, the second behind whoever has fetched the first.</summary>
    public IReadOnlyList<Vector3[]> grapplePickups = [];
    public IReadOnlyList<Vector3[]> tensionPickups = [];

    /// <summary>Where the pickups flee to.</summary>
    public IReadOnlyList<Vector3> zipPickups = [];

    /// <summary>Whoever fetches it ends the lesson.</summary>
    public Template? pickupComplete;
    public Vector3 pickupCompletePlace;
    public LevelData freePlayLevelData = new();
    public Animator? firstHookIndicatorAnimator;

    public BasicMovementTutorialState tutorialState { get; set; }

    public override void InitializeTutorial()
    {
        base.InitializeTutorial();
        tutorialState = BasicMovementTutorialState.Begin;
        firstHookIndicatorAnimator?.SetBool(AnimatorHashes.IsActive, false);
        turnAroundAnimator?.SetBool(AnimatorHashes.IsActive, false);
    }

    public override void ProgressTutorialState()
    {
        tutorialRoutine?.Stop();
        if (tutorialState != BasicMovementTutorialState.FreePlay)
            tutorialRoutine = StartRoutine(BeginStep(tutorialState + 1));
    }

    private IEnumerator<Wait> BeginStep(BasicMovementTutorialState state)
    {
        tutorialState = state;
        player.DisableAbilities();
        if (state == BasicMovementTutorialState.Grapple)
            LeaveStartMenu();
        else
            arenaAnimator?.SetBool(state == BasicMovementTutorialState.Tension ? AnimatorHashes.UpperLevel : AnimatorHashes.LowerLevel, true);
        yield return Wait.Seconds(state switch
        {
            BasicMovementTutorialState.Grapple => MainLevelArrival,
            BasicMovementTutorialState.Tension => UpperLevelArrival,
            _ => LowerLevelArrival,
        });
        InitializeStep();
    }

    protected override void InitializeStep()
    {
        if (tutorialState == BasicMovementTutorialState.Begin)
        {
            InitializeTutorial();
            return;
        }
        player.ResetAbilities();
        switch (tutorialState)
        {
            case BasicMovementTutorialState.Grapple:
                ShowInstructions(grappleTutorial);
                ShowCounter("0", "/6", countsPickups: true);
                firstHookIndicatorAnimator?.SetBool(AnimatorHashes.IsActive, true);
                playerStartActions.Add(() => firstHookIndicatorAnimator?.SetBool(AnimatorHashes.IsActive, false));
                tutorialRoutine = StartRoutine(Practise(CollectInTurn(grapplePickups, isBehind: true)));
                break;
            case BasicMovementTutorialState.Tension:
                ShowInstructions(tensionTutorial);
                ShowCounter("0", "/8", countsPickups: true);
                tutorialRoutine = StartRoutine(Practise(CollectInTurn(tensionPickups)));
                break;
            case BasicMovementTutorialState.Zip:
                ShowInstructions(zipTutorial);
                ShowCounter("0", $"/{ZipPickups}", countsPickups: true);
                player.slowmoAllowed = player.zipAllowed = true;
                LevelSettings.mods.infiniteSlowmo = true;
                tutorialRoutine = StartRoutine(Practise(ZipTutorial()));
                break;
            case BasicMovementTutorialState.FreePlay:
                ShowInstructions(freePlayTutorial);
                ShowCounter("0", "", countsPickups: false);
                tutorialRoutine = StartRoutine(FreePlayTutorial());
                break;
        }
    }

    private IEnumerator<Wait> Practise(IEnumerator<Wait> practice)
    {
        yield return Wait.Run(practice);
        PassStep();
    }

    private IEnumerator<Wait> ZipTutorial()
    {
        yield return Wait.Seconds(PauseBeforePractice);
        yield return Wait.Run(CatchFleeing(ZipPickups, zipPickups));
    }

    private IEnumerator<Wait> FreePlayTutorial()
    {
        yield return Wait.Seconds(PauseBeforePractice);
        yield return Wait.Run(FightUntilCollected(freePlayLevelData, pickupComplete!, pickupCompletePlace, beginsOnHook: false));
        PassLastStep();
    }
}
