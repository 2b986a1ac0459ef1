namespace Vorax;

/// <summary>
/// The booster's button. The pull key presses it too while there is no rope to pull on; held on from a pull it does not, or letting go
/// would throw the player off his course.
/// </summary>
public sealed class DeskBooster
{
    private bool isPullFree;

    /// <param name="hasRope">A hook is out, or is about to be thrown.</param>
    public bool Follow(ButtonState boost, ButtonState pull, bool hasRope)
    {
        if (pull.Pressed)
            isPullFree = true;
        isPullFree &= pull.Held && !hasRope;
        return boost.Held || isPullFree;
    }
}
