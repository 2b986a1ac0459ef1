using Vorax.Flight;

namespace Vorax.Enemies.Movement;

/// <summary>Flies and turns an enemy of the campaign.</summary>
public class MovementController() : FlightController(FlightRules.Campaign);
