using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>Something that the player has earned, and how it is presented.</summary>
public abstract class UnlockBase
{
    /// <summary>Whether the player has it.</summary>
    public abstract bool isUnlocked { get; }

    public abstract IEnumerator<Wait> DoUnlock(Component owner);
}
