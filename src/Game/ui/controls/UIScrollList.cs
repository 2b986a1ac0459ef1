namespace Vorax.UI;

/// <summary>
/// A list of any length of which a few entries show. Wheel, right stick and the bar beside it scroll; keys and gamepad go
/// from entry to entry, the faster the longer they are held, and leave it at its ends.
/// </summary>
public sealed class UIScrollList : UIElementBase
{
    /// <summary>Metres at the right edge that the bar takes where there is one.</summary>
    public const float BarWidth = 0.09f;

    /// <summary>Share of the bar at each end that stands for the first and the last entries.</summary>
    private const float EndOfBar = 0.03f;

    private const float EntriesPerTurn = 3;
    private const float WayLeftAfterSecond = 1e-6f;
    private const float LongestPauseOfHeldKey = 0.2f;
    private const int StepsUntilTwiceAsFast = 8;
    private const int MostDoublings = 7;

    /// <summary>Entries that show at once.</summary>
    public int rowCount = 10;
    public string selectSoundName = "UI_Play_UI_Select";
    public BoxCollider collider = null!;

    /// <summary>Told which entry was used.</summary>
    public readonly AuthoredEvent<int> onPressed = new();

    private float goal;
    private int focused;
    private int stepsInARow;
    private double lastStep = double.NegativeInfinity;
    private bool wasPressed;
    private bool isDragging;

    public int entryCount { get; private set; }

    /// <summary>How many entries lie above the view; between two whole numbers while it moves.</summary>
    public float position { get; private set; }

    public override bool isEnabled => entryCount > 0;

    /// <summary>There are more entries than show.</summary>
    public bool hasBar => entryCount > rowCount;

    /// <summary>The entry that pointer or focus is on; -1 for none.</summary>
    public int hoveredEntry => !isHovered ? -1 : ShowsFocus ? focused : EntryAt(lastRaycastedPosition);

    public override Vector3 focusPoint => Object.TransformPoint(new Vector3(0, Top - (focused + 0.5f - position) * RowHeight, 0));

    private bool ShowsFocus => World.Shared<UIElements>().showsFocus;

    private float RowHeight => collider.Size.Y / rowCount;

    private float Top => collider.Size.Y / 2;

    private float Farthest => Math.Max(0, entryCount - rowCount);

    protected override void OnCreate() => collider ??= Get<BoxCollider>()!;

    /// <summary>Where the list was it stays, as far as there are entries.</summary>
    public void SetEntries(int count)
    {
        entryCount = count;
        focused = Math.Clamp(focused, 0, Math.Max(0, count - 1));
        goal = position = Math.Clamp(goal, 0, Farthest);
    }

    public void SetVisible(bool visible) => isVisible = visible;

    protected override void OnFrame()
    {
        if (canBeHovered && (isHovered || ShowsFocus))
        {
            Scroll(-World.Actions.scroll * EntriesPerTurn);
            UsePageKeys();
            DragBar();
        }
        float left = MathF.Pow(WayLeftAfterSecond, Clock.UnscaledDeltaTime);
        position = Maths.MoveTowards(goal + (position - goal) * left, goal, Clock.UnscaledDeltaTime);
    }

    public override bool Step(Vector2 way)
    {
        if (way.Y == 0)
            return false;
        bool isHeldOn = Clock.UnscaledTime - lastStep < LongestPauseOfHeldKey;
        lastStep = Clock.UnscaledTime;
        stepsInARow = isHeldOn ? stepsInARow + 1 : 0;
        int next = focused - (int)way.Y * (1 << Math.Min(stepsInARow / StepsUntilTwiceAsFast, MostDoublings));
        bool isAtEnd = focused == (way.Y > 0 ? 0 : entryCount - 1);
        Focus(next);
        // Who races to the end wants to be there, not beyond.
        return !isAtEnd || isHeldOn;
    }

    public override void Interact()
    {
        int entry = hoveredEntry;
        if (isDragging || (uint)entry >= (uint)entryCount)
            return;
        // Whoever goes on with keys or a gamepad begins there.
        focused = entry;
        World.Sound.Post(selectSoundName, Object);
        onPressed.Raise(entry);
    }

    private void Scroll(float entries)
    {
        if (entries == 0)
            return;
        goal = Math.Clamp(goal + entries, 0, Farthest);
        // The focus stays in view.
        int first = (int)MathF.Ceiling(goal);
        focused = Math.Clamp(focused, first, Math.Max(first, Math.Min(entryCount, (int)goal + rowCount) - 1));
    }

    private void UsePageKeys()
    {
        switch (World.Actions.pressedControl)
        {
            case Control.PageUp: Page(-rowCount); break;
            case Control.PageDown: Page(rowCount); break;
            case Control.Home: Page(-entryCount); break;
            case Control.End: Page(entryCount); break;
        }
    }

    private void Page(int entries)
    {
        Scroll(entries);
        Focus(focused + entries);
    }

    private void Focus(int entry)
    {
        focused = Math.Clamp(entry, 0, Math.Max(0, entryCount - 1));
        goal = Math.Clamp(Math.Clamp(goal, focused - rowCount + 1, focused), 0, Farthest);
    }

    // Pressed there, the bar follows the pointer until the button comes up.
    private void DragBar()
    {
        bool isPressed = isHeld && !ShowsFocus;
        var place = Object.InverseTransformPoint(lastRaycastedPosition);
        isDragging = isPressed && (wasPressed ? isDragging : IsOnBar(place));
        wasPressed = isPressed;
        if (isDragging)
            Scroll(Farthest * ((Top - place.Y) / collider.Size.Y - EndOfBar) / (1 - 2 * EndOfBar) - goal);
    }

    private bool IsOnBar(Vector3 place) => hasBar && place.X > collider.Size.X / 2 - BarWidth;

    private int EntryAt(Vector3 place)
    {
        var inside = Object.InverseTransformPoint(place);
        if (IsOnBar(inside))
            return -1;
        int entry = (int)MathF.Floor((Top - inside.Y) / RowHeight + position);
        return entry < entryCount ? entry : -1;
    }
}
