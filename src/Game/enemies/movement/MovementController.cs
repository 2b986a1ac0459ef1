using Vorax.Flight;

namespace Vorax.Enemies.Movement;

/// <summary>Flies and turns an enemy of the campaign.</summary>
public class MovementController() : FlightController(FlightRules.Campaign)
{
    // Where others decide about the enemy, its poses come from there.
    protected override void OnCreate()
    {
        base.OnCreate();
        Enabled = IsDecidedHere;
    }
}
