namespace Vorax.Bosses;

// It comes out of its portal along a path, and draws its body after it as it leaves through one.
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
        if (lifeCycleState == LifeCycleState.Deactivating)
            DrawBodyIn(effect.scale.X);
        foreach (var colors in currentSegmentRCMS)
        {
            colors.SetOverlayColor(effect.overlayColor.color, effect.overlayColor.priority);
            colors.SetOutlineColor(effect.outlineColor.color, effect.outlineColor.priority);
        }
    }

    // Whoever hangs on it stays here. It gets shorter sooner than thinner, or gaps would open between its segments.
    private void DrawBodyIn(float size)
    {
        if (size < 1)
            EntityManager.Instance?.player.OrNone()?.ReleaseGrapplesOn(Object);
        if (objectTrail is not null)
            objectTrail.shownLength = size * size;
    }

    private void FollowEntrance(Spline path)
    {
        Play();
        FollowSpline(path, Stop);
    }
}
