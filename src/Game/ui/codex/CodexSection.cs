namespace Vorax.UI;

/// <summary>One part of the codex, page by page.</summary>
public sealed class CodexSection : Component
{
    /// <summary>Seconds in which another page is not turned: the model is still coming.</summary>
    private const float ModelPause = 0.5f;

    public TextLocalizationController title = null!;
    public TextLocalizationController description = null!;

    /// <summary>None: its pages are only read.</summary>
    public ModelStand? model;
    public UICarousel carousel = null!;

    /// <summary>For the marks of a locked page.</summary>
    public readonly AuthoredEvent<bool> onLocked = new();
    public readonly AuthoredEvent<bool> onVisible = new();

    private double readyAt;

    public IReadOnlyList<CodexPage> pages { get; private set; } = [];

    public int index { get; private set; }

    public void Open(IReadOnlyList<CodexPage> shown, int first)
    {
        pages = shown;
        carousel.Initialize(shown.Count);
        onVisible.Raise(true);
        index = first;
        ShowPage();
    }

    public void Close()
    {
        model?.Clear();
        carousel.Clear();
        onLocked.Raise(false);
        onVisible.Raise(false);
    }

    /// <summary>Turns pages; after the last comes the first.</summary>
    public void Turn(int by)
    {
        if (pages.Count == 0 || Clock.UnscaledTime < readyAt)
            return;
        index = (index + by + pages.Count) % pages.Count;
        ShowPage();
    }

    private void ShowPage()
    {
        if (pages.Count == 0)
            return;
        var page = pages[index];
        bool isLocked = page.isLocked && GameSettingsManager.gameMode != GameSettingsManager.GameModes.Debug;
        title.SetStringId(isLocked ? "codex_menu_locked_label" : page.titleId);
        if (isLocked)
            description.ClearValue();
        else
            description.SetStringId(page.descriptionId);
        onLocked.Raise(isLocked);
        carousel.Select(index);
        if (model is null)
            return;
        model.Show(isLocked ? page.lockedModel : page.model);
        readyAt = Clock.UnscaledTime + ModelPause;
    }
}

/// <param name="titleId">The ids of its texts.</param>
public sealed record CodexPage(string titleId, string descriptionId)
{
    public bool isLocked { get; init; }

    public Template? model { get; init; }

    public Template? lockedModel { get; init; }
}
