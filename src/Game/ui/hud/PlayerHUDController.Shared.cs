namespace Vorax.UI;

// What only a place knows that many share: a shield, and events.
public sealed partial class PlayerHUDController
{
    /// <summary>The place brings it along, and takes it away again.</summary>
    public HUDContinuousBar? shieldBar;

    /// <summary>What the player takes part in, or none.</summary>
    public IShownEvent? gameEvent { get; set; }

    /// <summary>One line that says what is asked, awaited or won; empty for none.</summary>
    public string status { get; set; } = "";

    /// <summary>What a key does here, where there is nothing else to say.</summary>
    public string hint { get; set; } = "";

    private void ShowShield()
    {
        if (shieldBar is not null && EntityManager.Instance?.networkedPlayer?.networkedPlayerData is { shieldMax.Value: > 0 } record)
            shieldBar.UpdateValue(record.shield / record.shieldMax);
    }
}
