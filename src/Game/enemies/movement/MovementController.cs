namespace Vorax.Enemies;

/// <summary>Flies and turns an enemy.</summary>
public class MovementController() : FlightController(World.Current.Network is null ? FlightRules.Campaign : FlightRules.Online)
{
    // Where others decide about the enemy, its poses come from there.
    protected override void OnCreate()
    {
        base.OnCreate();
        Enabled = IsDecidedHere;
    }
}
