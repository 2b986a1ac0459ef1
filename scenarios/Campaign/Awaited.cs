namespace Vorax.Scenarios;

/// <summary>What is still to be built or to find its place. Whoever gives one to players takes its line out.</summary>
internal static class Awaited
{
    public static readonly IReadOnlyDictionary<string, string> Pieces = new Dictionary<string, string>
    {
        ["NetworkedImpactableSurface"] = "lets others see and hear what a hook strikes",
    };
}
