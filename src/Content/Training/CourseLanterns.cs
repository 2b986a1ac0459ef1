namespace Vorax.Content.Training;

/// <summary>Each stage of the course lights the lanterns that lead to its gates, and no others. To be added before the course itself.</summary>
internal sealed class CourseLanterns : Component
{
    private const float ArrivalTime = 0.75f;

    /// <summary>Of each stage, how far along the straits its lanterns reach.</summary>
    private readonly List<(TutorialChallengeState Stage, float Reach)> stages = [];

    public void Add(TutorialChallengeState stage, float reach) => stages.Add((stage, reach));

    protected override void OnStart()
    {
        foreach (var point in EntityManager.Instance!.hookPoints)
        {
            point.onHookPointDisable.Add(point.SetSpawnedOut);
            point.onHookPointEnable.Add(() => Light(point));
            // Those of no stage stay dark as well.
            point.isHookActive = false;
            foreach (var (stage, reach) in stages)
            {
                if (point.Position.Z <= reach)
                    stage.hookPoints.Add(point);
            }
        }
    }

    // A stage that begins anew lights what is lit already.
    private static void Light(HookPoint point)
    {
        if (point.meshParent is { LocalScale.X: 0 })
            point.PlaySpawnInAnimation(ArrivalTime, height: 0, delay: 0);
    }
}
