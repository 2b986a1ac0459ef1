namespace Vorax.Engine;

/// <summary>
/// A head, two hands and what they hold, in the player's own frame. The rules of the game read only this and never know
/// what moves it. Without a driver everything rests.
/// </summary>
public sealed class Headset
{
    private bool hasFocus = true;
    private bool isWorn = true;
    private HeadsetHand? lastUsed;

    public IHeadsetDriver? Driver { get; set; }

    public Pose Head { get; set; } = Pose.Identity;

    public HeadsetHand Left { get; } = new();

    public HeadsetHand Right { get; } = new();

    /// <summary>The hand that pressed a button last.</summary>
    public HeadsetHand LastUsed => lastUsed ?? Right;

    public ButtonState MenuButton { get; } = new();

    /// <summary>Poses count from the floor of the room instead of from the eyes of somebody who sits.</summary>
    public bool MeasuresFromFloor { get; set; }

    /// <summary>False while the player looks at another program.</summary>
    public bool HasFocus
    {
        get => hasFocus;
        set
        {
            if (hasFocus == value)
                return;
            hasFocus = value;
            FocusChanged?.Invoke(value);
        }
    }

    /// <summary>False while nobody can see the picture.</summary>
    public bool IsWorn
    {
        get => isWorn;
        set
        {
            if (isWorn == value)
                return;
            isWorn = value;
            WornChanged?.Invoke(value);
        }
    }

    public event Action<bool>? FocusChanged;

    public event Action<bool>? WornChanged;

    /// <summary>Raised when the present direction of view became the new "forward".</summary>
    public event Action? Recentred;

    public void Recentre() => Recentred?.Invoke();

    internal void Read(float seconds)
    {
        Left.EndDuePulse(seconds);
        Right.EndDuePulse(seconds);
        Driver?.Drive(this);
        if (Right.IsPressing)
            lastUsed = Right;
        else if (Left.IsPressing)
            lastUsed = Left;
    }
}
