/*
 * Reached as soon as the star total equals objectiveCount: for 50, a total of 50 is enough.
 */
namespace Vorax.Campaign;

/// <summary>For so many stars.</summary>
public sealed class ObjectiveCount(int objectiveCount) : ObjectiveCompletionBase
{
    public override string apiName { get; } = $"Stars_Collection_{objectiveCount}";

    protected override bool IsReached => ProgressManager.GetTotalLevelStars() >= objectiveCount;
}
