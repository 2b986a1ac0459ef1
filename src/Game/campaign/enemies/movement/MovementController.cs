using Vorax.Flight;

namespace Vorax.Campaign.AI.Movement;

/// <summary>Flies and turns an enemy of the campaign.</summary>
public class MovementController() : FlightController(FlightRules.Campaign);
