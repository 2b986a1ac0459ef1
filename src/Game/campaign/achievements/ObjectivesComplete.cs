namespace Vorax.Campaign;

/// <summary>For all objectives of a list, such as those of a zone.</summary>
/// <param name="objectives">Asked for each time, as levels may still be joining their zone.</param>
public sealed class ObjectivesComplete(string uniqueApiName, Func<IReadOnlyList<ObjectiveData>> objectives) : ObjectiveCompletionBase
{
    public override string apiName { get; } = $"Objectives_Complete_{uniqueApiName}";

    protected override bool IsReached => objectives() is { Count: > 0 } all && all.All(ProgressManager.GetObjectiveStatus);
}
