using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>The pause menu of the rig: says when the game pauses and when it goes on.</summary>
public partial class PauseMenuController : Component
{
    public event Action<bool>? OnPaused;

    protected void TellPaused(bool isPaused) => OnPaused?.Invoke(isPaused);
}
