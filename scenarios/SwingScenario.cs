using System.Numerics;
using Vorax.Campaign;
using Vorax.Content;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>The heart of the game in figures: a rope that holds, a pull that carries, speed that stays.</summary>
public sealed class SwingScenario : Scenario
{
    public override string Name => "swing";

    public override string About => "ropes, pulls, zips, blinks and shots in the training ground";
}
