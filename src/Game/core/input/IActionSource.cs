namespace Vorax;

/// <summary>Whoever plays: the devices on the desk, or a script.</summary>
public interface IActionSource
{
    /// <summary>Called once at the start of each frame, with the real time since the last one.</summary>
    void Fill(PlayerActions actions, float seconds);
}
