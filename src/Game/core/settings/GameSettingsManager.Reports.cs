namespace Vorax;

// What the game may tell its makers.
public static partial class GameSettingsManager
{
    public static event Action<bool>? OnUsageReportsChanged
    {
        add => Told.UsageReports += value;
        remove => Told.UsageReports -= value;
    }

    /// <summary>Off until the player switches it on.</summary>
    public static bool usageReportsActive
    {
        get => Stored.usageReportsActive;
        set => Tell(Told.UsageReports, Stored.usageReportsActive = value);
    }

    private sealed partial class Listeners
    {
        public Action<bool>? UsageReports;
    }
}
