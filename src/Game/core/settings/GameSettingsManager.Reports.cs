namespace Vorax;

// What the game may tell its makers.
public static partial class GameSettingsManager
{
    public static event Action<bool>? OnUsageReportsChanged { add => Hear(nameof(usageReportsActive), value); remove => Forget(nameof(usageReportsActive), value); }

    /// <summary>Off until the player switches it on.</summary>
    public static bool usageReportsActive { get => Stored.usageReportsActive; set => Set(ref Stored.usageReportsActive, value); }
}
