/*
 * Fills a panel with the title, difficulty, instruction, tip and objectives of the level given to
 * ShowPopup, while OnFrame keeps it at target. HidePopup closes it for good; a pause only hides
 * it, and showOnUnpause carries over to the unpause whether to bring it back. Tutorial and sandbox
 * levels are left alone by pauses. The level last shown is kept, so that a change of language can
 * rebuild the title.
 */
namespace Vorax.Campaign;

/// <summary>Says before a level what it is called and what is to be done in it. The player closes it.</summary>
public sealed class LevelStartPopup : Component
{
    private const float TurnRate = 0.1f;

    /// <summary>Followed, softly in turning.</summary>
    public GameObject? target;
    public ITextElement? titleText;
    public TextLocalizationController? instructionText;
    public TextLocalizationController? difficultyText;
    public TipsController? tipsController;
    public LevelObjectivesMenuController? levelObjectivesMenuController;
    public PauseMenuController? pauseMenuController;

    /// <summary>For whatever else the popup tells of the level.</summary>
    public readonly AuthoredEvent<LevelData> onShow = new();
    public readonly AuthoredEvent onHide = new();

    private Animator? animator;
    private LevelData? shownLevel;

    /// <summary>A pause has hidden it.</summary>
    public bool showOnUnpause { get; private set; }

    public bool isVisible => Object.ActiveSelf;

    private static bool StaysThroughPause =>
        LevelSettings.activeLevelData is { gameMode: GameManager.GameMode.Tutorial or GameManager.GameMode.Sandbox };

    protected override void OnCreate()
    {
        animator = Get<Animator>();
        if (pauseMenuController is not null)
            pauseMenuController.OnPaused += PauseMenuController_OnPaused;
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged += UpdateTitle;
    }

    protected override void OnDestroy()
    {
        if (pauseMenuController is not null)
            pauseMenuController.OnPaused -= PauseMenuController_OnPaused;
        if (LocalizationManager.Instance is { } texts)
            texts.OnLanguageChanged -= UpdateTitle;
    }

    public void ShowPopup(LevelData levelData)
    {
        Show(true);
        // StaysThroughPause looks at LevelSettings.activeLevelData and not at levelData, so the
        // active level has to be set before this call.
        SetBriefed(!StaysThroughPause);
        // Has to come before UpdateTitle, which reads this field because the language event calls
        // it too, without a level.
        shownLevel = levelData;
        UpdateTitle();
        if (levelData.gameMode == GameManager.GameMode.Endless)
            difficultyText?.ClearValue();
        else
            difficultyText?.SetStringId(LocalizationManager.GetDifficultySettingsId(LevelSettings.difficulty));
        ShowInstruction(levelData.gameMode);
        tipsController?.ShowNewTip();
        levelObjectivesMenuController?.SetObjectiveInfo(levelData);
        levelObjectivesMenuController?.SetVisible(levelData.objectives.Count > 0, reloadObjectives: false);
        onShow.Raise(levelData);
    }

    public void HidePopup()
    {
        // Cleared so that a popup closed during a pause does not come back when the pause ends.
        showOnUnpause = false;
        Show(false);
        SetBriefed(false);
        onHide.Raise();
    }

    private void SetBriefed(bool isBriefed) => pauseMenuController?.isBriefed = isBriefed;

    private void Show(bool shown)
    {
        Object.SetActive(shown);
        animator?.SetBool(AnimatorHashes.IsActive, shown);
    }

    // Either the id of a text or the name itself.
    private void UpdateTitle()
    {
        if (titleText is null || shownLevel is not { levelDisplayName: var name })
            return;
        titleText.Text = LocalizationManager.Instance is { } texts && texts.isIdValid(name) ? texts.GetString(name) : name;
    }

    private void ShowInstruction(GameManager.GameMode mode)
    {
        // Depends on the order in which GameMode is declared: modes from Deathmatch on, other than
        // the two above, leave the text as it was.
        if (mode is GameManager.GameMode.Sandbox or GameManager.GameMode.Tutorial)
            instructionText?.ClearValue();
        else if (mode < GameManager.GameMode.Deathmatch)
            instructionText?.SetStringId("level_intro_instruction_" + mode.ToString().ToLowerInvariant());
    }

    protected override void OnFrame()
    {
        if (!target.Exists())
            return;
        // The share of the turn grows with the angle, so the panel slows down as it comes into
        // line. An angle of 90 and a DeltaTime of 0.02 give 90 * 0.02 * 0.1 = 0.18 of the way; the
        // cap of 1 stops it from turning too far after a long frame.
        float angle = Maths.Angle(Rotation, target.Rotation);
        var turned = System.Numerics.Quaternion.Slerp(Rotation, target.Rotation, Math.Min(1, angle * Clock.DeltaTime * TurnRate));
        var facing = Maths.ToEuler(turned);
        // Only the turn is softened, the position is taken over at once. Z is zeroed so that the
        // panel does not roll with the target.
        Object.SetPose(target.Position, Maths.Euler(facing with { Z = 0 }));
    }

    private void PauseMenuController_OnPaused(bool isPaused)
    {
        if (StaysThroughPause)
            return;
        // Only a popup that was open when the pause began returns after it. This uses Show and not
        // HidePopup, so onHide is not raised and isBriefed stays as it was.
        bool hides = isPaused && isVisible;
        if (hides || (!isPaused && !isVisible && showOnUnpause))
            Show(!isPaused);
        showOnUnpause = hides;
    }
}
