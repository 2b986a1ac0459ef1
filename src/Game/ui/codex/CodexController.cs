/*
 * Runs the codex menu, in which at most one section is open at a time. The show and hide
 * animations set isVisible and call SetButtonsVisible, which resets the menu; the toggles call
 * Open, which closes the old section, builds the pages from the list data and hands them to the
 * new one. The next and previous buttons turn the pages of whichever section is open. The field
 * open is null while none is, and tipPage carries the tip position from one Open to the next.
 */
namespace Vorax.UI;

/// <summary>What the player knows: tips, enemies and weapons.</summary>
public sealed class CodexController : MenuControllerBase
{
    /// <summary>One for each section, in the order of tips, enemies and weapons.</summary>
    public UIButtonGroup navigationTogglesButtonGroup = null!;
    public CodexSection tips = null!;
    public CodexSection enemies = null!;
    public CodexSection weapons = null!;
    public UIButton backButton = null!;
    public UIButton nextButton = null!;
    public UIButton previousButton = null!;

    public TipListData tipListData = new();
    public EnemyListData enemyListData = new();
    public WeaponListData weaponListData = new();

    public readonly AuthoredEvent onBack = new();

    private CodexSection? open;

    /// <summary>Where he stopped reading tips, as long as the codex is open.</summary>
    private int? tipPage;

    protected override void OnStart()
    {
        backButton.onPressed.Add(Back);
        nextButton.onPressed.Add(() => open?.Turn(1));
        previousButton.onPressed.Add(() => open?.Turn(-1));
        for (int i = 0; i < navigationTogglesButtonGroup.buttons.Count; i++)
        {
            // Each handler needs its own copy; captured directly, i would hold the final count for
            // all of them by the time a button is pressed.
            int section = i;
            navigationTogglesButtonGroup.buttons[i].onToggled.Add(on =>
            {
                // Toggles also report being switched off, and may change while the menu is hidden;
                // neither may open a section.
                if (on && isVisible)
                    Open(section);
            });
        }
        if (!isVisible)
            SetButtonsVisible(false);
    }

    public override IEnumerator<Wait> DoShowAnimation()
    {
        // Controls that have only just come alive have their first step before.
        yield return Wait.Frame;
        isVisible = true;
        SetButtonsVisible(true);
    }

    public override IEnumerator<Wait> DoHideAnimation()
    {
        // Cleared first, so that a toggle changing during the hiding cannot open a section again.
        isVisible = false;
        SetButtonsVisible(false);
        yield return Wait.Frame;
    }

    private void SetButtonsVisible(bool visible)
    {
        Close();
        // Has to follow Close, which may just have stored a page. Clearing it makes the next visit
        // start at a random tip.
        tipPage = null;
        if (visible)
        {
            navigationTogglesButtonGroup.SetToggled(0);
            // Called directly, so the first section opens whether or not SetToggled raises
            // onToggled.
            Open(0);
        }
        navigationTogglesButtonGroup.SetVisible(visible);
        backButton.SetVisible(visible);
        nextButton.SetVisible(visible);
        previousButton.SetVisible(visible);
    }

    private void Open(int section)
    {
        // Comes before the pages are chosen, because Close stores the tip page that is read below.
        // Going from tips at page 4 to weapons and back thus returns to page 4.
        Close();
        // Any index other than 0 and 1 means weapons, here and in the line below; the two switches
        // must agree.
        open = section switch { 0 => tips, 1 => enemies, _ => weapons };
        var pages = section switch { 0 => Tips(), 1 => Pages(enemyListData.enemyList), _ => Pages(weaponListData.weaponList) };
        // A chance of its own: reading must not change the game.
        open.Open(pages, section == 0 ? tipPage ?? new Rng((int)(Clock.UnscaledTime * 1000)).Range(0, pages.Count) : 0);
    }

    private void Close()
    {
        // Must run before open is cleared. With another section open, or none, the remembered page
        // stays as it is.
        if (open == tips)
            tipPage = tips.index;
        open?.Close();
        open = null;
    }

    /// <summary>
    /// Rebuilt on each opening from the known tips alone, so a page index counts within this
    /// filtered list and not within tipList.
    /// </summary>
    private List<CodexPage> Tips() =>
        [.. tipListData.tipList.Where(static tip => tip.isKnown).Select(static tip => new CodexPage(tip.titleStringId, tip.descriptionStringId))];

    private static List<CodexPage> Pages(IEnumerable<CodexInfo> all) => [.. all.Select(static info => new CodexPage(info.displayTitleStringId, info.descriptionStringId)
    {
        isLocked = info.isLocked,
        model = info.modelPrefab,
        lockedModel = info.modelPrefabLocked,
    })];

    public void Back() => onBack.Raise();
}
