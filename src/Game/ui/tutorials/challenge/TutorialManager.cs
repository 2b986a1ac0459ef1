namespace Vorax.UI;

/// <summary>Leads through a course stage by stage. The course itself says when a stage is passed or has to be tried again.</summary>
public sealed class TutorialManager : Singleton<TutorialManager>
{
    private const float PauseBeforeLeaving = 0.5f;

    public TutorialPopup tutorialPopup = null!;

    /// <summary>For those who work on a later stage.</summary>
    public int initialTutorialState;
    public TutorialStartState startState = new();
    public TutorialChallengeState1 challengeState1 = new();
    public TutorialChallengeState2 challengeState2 = new();
    public TutorialChallengeState3 challengeState3 = new();
    public TutorialChallengeState4 challengeState4 = new();
    public TutorialChallengeState5 challengeState5 = new();

    private readonly List<TutorialState> tutorialStates = [];
    private Routine? endTutorialRoutine;

    public event Action? OnTutorialStart;

    public event Action? OnTutorialSkip;

    public event Action? OnTutorialComplete;

    public int currentState { get; set; }

    /// <summary>How often a hook has bitten so far.</summary>
    public int hooks { get; private set; }

    /// <summary>How often the player has let go so far.</summary>
    public int unhooks { get; private set; }

    public static GrapplePlayer player => EntityManager.Instance!.player!;

    protected override void Initialize() =>
        tutorialStates.AddRange([startState, challengeState1, challengeState2, challengeState3, challengeState4, challengeState5]);

    protected override void OnStart()
    {
        foreach (var hand in player.playerHands)
        {
            hand.OnHooked += CountHook;
            hand.OnUnhooked += CountUnhook;
        }
        OnTutorialStart?.Invoke();
        if ((uint)initialTutorialState < tutorialStates.Count)
            currentState = initialTutorialState;
        else
            Log.Warning("Initial tutorial state out of range! Initializing default state.");
        foreach (var state in tutorialStates)
            state.SetActive(state == tutorialStates[currentState], player);
    }

    protected override void OnDestroy()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } rig)
            return;
        foreach (var hand in rig.playerHands)
        {
            hand.OnHooked -= CountHook;
            hand.OnUnhooked -= CountUnhook;
        }
    }

    private void CountHook() => hooks++;

    private void CountUnhook() => unhooks++;

    public void ProgressTutorialState()
    {
        tutorialStates[currentState].SetActive(false, player);
        if (currentState + 1 < tutorialStates.Count)
        {
            tutorialStates[++currentState].SetActive(true, player);
            return;
        }
        StopPlayer();
        Log.Error("There was no tutorial state to progress to! Ending tutorial.");
        EndTutorial();
    }

    public void ResetCurrentTutorialState()
    {
        tutorialStates[currentState].ResetState();
        StopPlayer();
    }

    /// <summary>He hangs on to his ropes.</summary>
    public static void StopPlayer() => player.StopPlayerImmediate(unhookGrapples: false);

    public void EndTutorial()
    {
        if (endTutorialRoutine is { IsRunning: true })
            Log.Warning("The tutorial is already ending!");
        else
            endTutorialRoutine = StartRoutine(End());
    }

    private IEnumerator<Wait> End()
    {
        OnTutorialComplete?.Invoke();
        yield return Wait.Seconds(PauseBeforeLeaving);
        ProgressManager.SetLessonFlown();
        ProgressManager.SetTutorialProgress(true);
        if (LevelSettings.returnToMenuFromTutorial)
            LevelManager.Instance.LoadMainMenu();
        else
            LevelManager.Instance.LoadNextLevel(null);
    }

    public void SkipTutorial()
    {
        OnTutorialSkip?.Invoke();
        ProgressManager.SetTutorialProgress(true);
        LevelManager.Instance.LoadMainMenu();
    }
}
