namespace Vorax.UI;

/// <summary>
/// The settings: sections of one or more pages, each choice stored the moment it is made. It shows in the main menu and in
/// the pause of a level, and always opens on its first page.
/// </summary>
public sealed partial class GameSettingsController : MenuControllerBase
{
    /// <summary>In the order of the navigation.</summary>
    public enum Section
    {
        Gameplay = 0,
        Controls = 1,
        Sound = 2,
        Graphics = 3,
        Language = 4,
        ResetProgress = 5,
    }

    public UIButtonGroup navigationTogglesButtonGroup = null!;
    public UIButton backButton = null!;
    public UIButton nextPageButton = null!;
    public UIButton previousPageButton = null!;
    public UICarousel carousel = null!;
    public readonly AuthoredEvent onBack = new();

    private readonly List<UIContainer>[] sectionPages = [[], [], [], [], []];
    private DebugSequenceProcessor debugSequenceProcessor = null!;
    private List<UIContainer>? shownPages;
    private int shownPage;
    private bool showsControls;
    private float turns;

    /// <summary>For pages that only few look for: they are made when somebody wants to see settings at all.</summary>
    public event Action<GameSettingsController>? OnFirstShown;

    public List<SettingControl> settingControls { get; } = [];

    public List<BindingControl> bindingControls { get; } = [];

    public Section currentSection { get; private set; }

    /// <summary>Where cancelling leads back to.</summary>
    public Section previousSection { get; private set; }

    public int pageIndex
    {
        get => shownPage;
        private set
        {
            if (shownPages is null)
                return;
            shownPage = Math.Clamp(value, 0, shownPages.Count - 1);
            carousel.Select(shownPage);
            for (int i = 0; i < shownPages.Count; i++)
                shownPages[i].SetVisible(i == shownPage);
            nextPageButton.SetEnabled(shownPage < shownPages.Count - 1);
            previousPageButton.SetEnabled(shownPage > 0);
        }
    }

    /// <summary>The pages of a section, for the content to fill.</summary>
    public List<UIContainer> PagesOf(Section section) => sectionPages[(int)section];

    protected override void OnStart()
    {
        for (int i = 0; i < navigationTogglesButtonGroup.buttons.Count; i++)
        {
            var section = (Section)i;
            navigationTogglesButtonGroup.buttons[i].onToggled.Add(on => SetVisibleSection(section, on));
        }
        nextPageButton.onPressed.Add(NextPage);
        previousPageButton.onPressed.Add(PreviousPage);
        backButton.onPressed.Add(Back);
        // One choice may change others: keys are exchanged, a language brings subtitles.
        foreach (var control in settingControls)
            control.OnChanged += ShowStored;
        foreach (var control in bindingControls)
            control.OnChanged += ShowStored;
    }

    protected override void OnEnable()
    {
        debugSequenceProcessor = new DebugSequenceProcessor(Object);
        SetButtonsVisible(false);
        // Keys may switch it as well.
        World.Drawing.Mode.Changed += ShowStored;
    }

    protected override void OnDisable() => World.Drawing.Mode.Changed -= ShowStored;

    protected override void OnFrame()
    {
        if (!isVisible || World.Shared<UIElements>().isListening)
            return;
        debugSequenceProcessor.Update();
        // A stick turns the wheel little by little.
        turns += World.Actions.scroll;
        int pages = (int)turns;
        turns -= pages;
        if (pages != 0)
            pageIndex -= pages;
    }

    public void NextPage() => pageIndex++;

    public void PreviousPage() => pageIndex--;

    public void Back() => onBack.Raise();

    /// <summary>The keys that a new player finds.</summary>
    public void ResetKeys()
    {
        World.Actions.settings.bindings.Reset();
        ShowStored();
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        OnFirstShown?.Invoke(this);
        OnFirstShown = null;
        SetButtonsVisible(true);
        ShowStored();
        yield return Wait.Run(base.DoShowAnimation());
        GameSettingsManager.OnMotionVignetteChanged += PreviewVignette;
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        GameSettingsManager.OnMotionVignetteChanged -= PreviewVignette;
        if (showsControls)
            Keep();
        SetButtonsVisible(false);
        yield return Wait.Run(base.DoHideAnimation());
        EndPreview();
    }

    private void ShowStored()
    {
        foreach (var control in settingControls)
            control.Show();
        foreach (var control in bindingControls)
            control.Show();
    }

    private void SetButtonsVisible(bool visible)
    {
        showsControls = visible;
        foreach (var section in sectionPages)
            Hide(section);
        HideResetPanels();
        SetNavigationVisible(visible);
        SetPages(null);
        if (!visible)
            return;
        navigationTogglesButtonGroup.SetToggled((int)Section.Gameplay);
        SetVisibleSection(Section.Gameplay, true);
    }

    private void SetNavigationVisible(bool visible)
    {
        navigationTogglesButtonGroup.SetVisible(visible);
        backButton.SetVisible(visible);
    }

    private void SetVisibleSection(Section section, bool visible)
    {
        if (!visible || !showsControls)
        {
            Hide(PagesOf(section));
            return;
        }
        Enter(section);
        SetPages(PagesOf(section));
    }

    private void Enter(Section section)
    {
        if (section == currentSection)
            return;
        previousSection = currentSection;
        currentSection = section;
    }

    private void SetPages(List<UIContainer>? pages)
    {
        if (shownPages == pages && pages is not null)
            return;
        if (shownPages is not null)
            Hide(shownPages);
        shownPages = pages;
        bool hasMore = pages is { Count: > 1 };
        if (hasMore)
            carousel.Initialize(pages!.Count);
        carousel.Object.SetActive(hasMore);
        nextPageButton.SetVisible(hasMore);
        previousPageButton.SetVisible(hasMore);
        pageIndex = 0;
    }

    private static void Hide(List<UIContainer> pages)
    {
        foreach (var page in pages)
            page.SetVisible(false);
    }

    // Whoever pulls the plug afterwards finds his choices all the same.
    private void Keep()
    {
        PersistentData.Save();
        World.Actions.settings.Save(World.Storage);
    }
}
