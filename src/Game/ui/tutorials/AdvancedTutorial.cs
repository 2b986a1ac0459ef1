namespace Vorax.UI;

/// <summary>Zip after what flees, then strike enemies with nothing but the own body.</summary>
public sealed class AdvancedTutorial : TutorialBase
{
    public enum AdvancedTutorialState
    {
        Begin = 0,
        Blink = 1,
        Zip = 2,
    }

    private const int ZipPickups = 5;
    private const int blinkPointRequirement = 400;
    private const float Health = 5;

    public TutorialInstructions zipTutorial = new();
    public TutorialInstructions blinkTutorial = new();

    /// <summary>Where the pickups flee to.</summary>
    public IReadOnlyList<Vector3> zipPickups = [];
    public LevelData blinkLevelData = new();

    /// <summary>Spoken over the start menu.</summary>
    public AudioData? welcome;

    public AdvancedTutorialState tutorialState { get; set; }

    public override void InitializeTutorial()
    {
        base.InitializeTutorial();
        tutorialState = AdvancedTutorialState.Begin;
        LevelSettings.mods.infiniteSlowmo = true;
        Speak(welcome);
    }

    public override void ProgressTutorialState()
    {
        tutorialRoutine?.Stop();
        if (tutorialState == AdvancedTutorialState.Blink)
            CompleteTutorial();
        else
            tutorialRoutine = StartRoutine(BeginStep(tutorialState == AdvancedTutorialState.Begin ? AdvancedTutorialState.Zip : AdvancedTutorialState.Blink));
    }

    private IEnumerator<Wait> BeginStep(AdvancedTutorialState state)
    {
        tutorialState = state;
        if (state == AdvancedTutorialState.Zip)
            LeaveStartMenu();
        player.grapplingAllowed = false;
        yield return Wait.Frame;
        InitializeStep();
    }

    protected override void InitializeStep()
    {
        if (tutorialState == AdvancedTutorialState.Begin)
        {
            InitializeTutorial();
            return;
        }
        player.health = Health;
        player.grapplingAllowed = player.slowmoAllowed = player.zipAllowed = true;
        if (tutorialState == AdvancedTutorialState.Zip)
        {
            ShowInstructions(zipTutorial);
            ShowCounter("0", $"/{ZipPickups}", countsPickups: true);
            StartOnHook(() => Practise(CatchFleeing(ZipPickups, zipPickups)));
        }
        else
        {
            player.blinkAllowed = true;
            player.shootingAllowed = false;
            ShowInstructions(blinkTutorial);
            ShowCounter("0", $"/{blinkPointRequirement}", countsPickups: false);
            StartOnHook(() => Practise(ScorePoints(blinkLevelData, blinkPointRequirement)));
        }
    }

    private IEnumerator<Wait> Practise(IEnumerator<Wait> practice)
    {
        yield return Wait.Run(practice);
        PassStep();
    }
}
