namespace Vorax.Engine;

/// <summary>Moves the head and the hands: from what the player does at the desk, from a script, from a recording.</summary>
public interface IHeadsetDriver
{
    /// <summary>Called once at the start of each frame, after the player's actions were read.</summary>
    void Drive(Headset headset);
}
