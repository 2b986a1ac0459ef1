namespace Vorax.Bosses;

// It comes out of its portal along a path.
public sealed partial class SnakeBoss
{
    protected override void SpawnEffectStarted(SpawnEffect effect)
    {
        base.SpawnEffectStarted(effect);
        if (lifeCycleState == LifeCycleState.Activating && effect is BossSpawnEffect entrance)
            entrance.OnPathSplineStarted += FollowEntrance;
    }

    protected override void UpdateWithSpawnEffectValues(SpawnEffect effect)
    {
        base.UpdateWithSpawnEffectValues(effect);
        foreach (var colors in currentSegmentRCMS)
        {
            colors.SetOverlayColor(effect.overlayColor.color, effect.overlayColor.priority);
            colors.SetOutlineColor(effect.outlineColor.color, effect.outlineColor.priority);
        }
    }

    private void FollowEntrance(Spline path)
    {
        Play();
        FollowSpline(path, Stop);
    }
}
