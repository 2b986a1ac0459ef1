namespace Vorax.UI;

/// <summary>Shoot while swinging, keep health up, raise the multiplier, and then fight freely until one has had enough.</summary>
public sealed class BasicCombatTutorial : TutorialBase
{
    public enum BasicCombatTutorialState
    {
        Begin = 0,
        SwingingAndShooting = 1,
        Health = 2,
        Multipliers = 3,
        FreePlay = 4,
    }

    private const int swingingAndShootingPointRequirement = 250;
    private const int healthPointRequirement = 1000;
    private const int multipliersPointRequirement = 10_000;
    private const float PauseBeforeShards = 0.5f;

    public TutorialInstructions swingingAndShootingTutorial = new();
    public TutorialInstructions healthTutorial = new();
    public TutorialInstructions multipliersTutorial = new();
    public TutorialInstructions freePlayTutorial = new();
    public LevelData swingingAndShootingLevelData = new();
    public LevelData healthLevelData = new();
    public LevelData multipliersLevelData = new();
    public LevelData freePlayLevelData = new();

    /// <summary>Whoever fetches it ends the lesson.</summary>
    public Template? pickupComplete;
    public Vector3 pickupCompletePlace;

    public BasicCombatTutorialState tutorialState { get; set; }

    public override void InitializeTutorial()
    {
        base.InitializeTutorial();
        tutorialState = BasicCombatTutorialState.Begin;
        ScoreManager.Instance!.multiplierDropsEnabled = false;
    }

    public override void ProgressTutorialState()
    {
        tutorialRoutine?.Stop();
        if (tutorialState != BasicCombatTutorialState.FreePlay)
            tutorialRoutine = StartRoutine(BeginStep(tutorialState + 1));
    }

    private IEnumerator<Wait> BeginStep(BasicCombatTutorialState state)
    {
        tutorialState = state;
        player.DisableAbilities();
        if (state == BasicCombatTutorialState.SwingingAndShooting)
        {
            LeaveStartMenu();
            yield return Wait.Seconds(1);
            arenaAnimator?.SetBool(AnimatorHashes.LowerLevel, true);
            yield return Wait.Seconds(1);
            arenaAnimator?.SetBool(AnimatorHashes.UpperLevel, true);
            yield return Wait.Seconds(2);
        }
        else
            yield return Wait.Frame;
        InitializeStep();
    }

    protected override void InitializeStep()
    {
        if (tutorialState == BasicCombatTutorialState.Begin)
        {
            InitializeTutorial();
            return;
        }
        player.ResetAbilities();
        player.slowmoAllowed = player.zipAllowed = true;
        player.blinkAllowed = false;
        switch (tutorialState)
        {
            case BasicCombatTutorialState.SwingingAndShooting:
                player.hudController?.SetGameHUDState(PlayerHUDController.HUDStates.Enabled);
                ShowInstructions(swingingAndShootingTutorial);
                ShowCounter("0/250", "", countsPickups: false);
                StartOnHook(() => Fight(swingingAndShootingLevelData, swingingAndShootingPointRequirement));
                break;
            case BasicCombatTutorialState.Health:
                ShowInstructions(healthTutorial);
                ShowCounter("0/1,000", "", countsPickups: false);
                StartOnHook(() => Fight(healthLevelData, healthPointRequirement));
                break;
            case BasicCombatTutorialState.Multipliers:
                ScoreManager.Instance!.multiplierDropsEnabled = true;
                ShowInstructions(multipliersTutorial);
                ShowCounter("0/10,000", "", countsPickups: false);
                StartOnHook(MultipliersTutorial);
                break;
            case BasicCombatTutorialState.FreePlay:
                ShowInstructions(freePlayTutorial);
                ShowCounter("0", "", countsPickups: false);
                tutorialRoutine = StartRoutine(FreePlayTutorial());
                break;
        }
    }

    private IEnumerator<Wait> Fight(LevelData level, int requirement)
    {
        yield return Wait.Run(ScorePoints(level, requirement));
        PassStep();
    }

    private IEnumerator<Wait> MultipliersTutorial()
    {
        yield return Wait.Seconds(PauseBeforeShards);
        yield return Wait.Run(Fight(multipliersLevelData, multipliersPointRequirement));
    }

    private IEnumerator<Wait> FreePlayTutorial()
    {
        yield return Wait.Run(FightUntilCollected(freePlayLevelData, pickupComplete!, pickupCompletePlace, beginsOnHook: true));
        PassLastStep();
    }
}
