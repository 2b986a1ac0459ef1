namespace Vorax.UI;

// What the bar plays as a whole. Each step says how many seconds pass before the next; only one sequence runs at a time.
public sealed partial class BossHealthBarHUD
{
    public float weakPointSpawnAnimationDelay = 0.35f;
    public float pipSpawnAnimationDelay = 0.1f;

    private IEnumerator<float>? sequence;
    private Routine? running;

    private void Begin(IEnumerator<float> steps)
    {
        StopRoutine(running);
        sequence = steps;
        if (Object.Active && centerBossBadge.Object.Active)
            running = StartRoutine(Follow(steps));
        else
            Hurry();
    }

    private static IEnumerator<Wait> Follow(IEnumerator<float> steps)
    {
        while (steps.MoveNext())
            yield return Wait.Seconds(steps.Current);
    }

    /// <summary>All steps that are left, at once.</summary>
    private void Hurry()
    {
        StopRoutine(running);
        // The last step of one sequence may begin the next.
        while (sequence is { } steps)
        {
            sequence = null;
            while (steps.MoveNext())
            {
            }
        }
    }

    private IEnumerator<float> Spawn()
    {
        Post("Boss_Intro_Health_Bar_Initialize");
        for (int i = 0; i < pipsPerSide; i++)
        {
            pipsLeft[i].PlaySpawnAnimation();
            pipsRight[i].PlaySpawnAnimation();
            yield return pipSpawnAnimationDelay;
        }
        // Whoever comes late sees what he has lost.
        for (int i = remainingPips; i < pipsPerSide; i++)
        {
            pipsLeft[i].PlayDestroyAnimation();
            pipsRight[i].PlayDestroyAnimation();
        }
        Post("Boss_Intro_Skull_In_Health_Bar_Appear");
        foreach (float pause in SpawnMarkers())
            yield return pause;
        ChoosePhase();
        if (remainingWeakPoints == 0)
            Begin(DespawnWeakPoints());
    }

    private IEnumerable<float> SpawnMarkers()
    {
        for (int i = 0; i < weakPointMarkers.Length; i++)
        {
            if (i < remainingWeakPoints)
                weakPointMarkers[i].Reset();
            weakPointMarkers[i].PlaySpawnAnimation();
            yield return weakPointSpawnAnimationDelay;
        }
    }

    private IEnumerator<float> DespawnWeakPoints()
    {
        foreach (var marker in weakPointMarkers)
        {
            marker.PlayDespawnAnimation();
            yield return weakPointSpawnAnimationDelay;
        }
        ShowBadge();
        yield return weakPointSpawnAnimationDelay;
        for (int i = 0; i < remainingPips; i++)
        {
            Light(pipsLeft[i]);
            Light(pipsRight[i]);
            yield return pipSpawnAnimationDelay;
        }
    }

    private static void Light(BossHealthBarPip pip)
    {
        if (pip.currentPhase == BossHealthBarPip.BossHealthBarPipPhase.Active)
            return;
        pip.Reset();
        pip.PlayActivateAnimation();
    }

    private IEnumerator<float> RestorePips()
    {
        remainingPips = pipsPerSide;
        for (int i = 0; i < pipsPerSide; i++)
        {
            pipsLeft[i].Reset();
            pipsRight[i].Reset();
            pipsLeft[i].PlayActivateAnimation();
            pipsRight[i].PlayActivateAnimation();
            yield return pipSpawnAnimationDelay;
        }
        ChoosePhase();
    }

    private IEnumerator<float> RestoreWeakPoints()
    {
        remainingWeakPoints = weakPointCount;
        foreach (float pause in SpawnMarkers())
            yield return pause;
        ChoosePhase();
    }

    private IEnumerator<float> Die()
    {
        foreach (var marker in weakPointMarkers)
        {
            if (marker.currentPhase == BossWeakPointMarker.BossWeakPointMarkerPhase.Despawned)
                continue;
            marker.PlayDespawnAnimation();
            yield return weakPointSpawnAnimationDelay;
        }
        centerBossBadge.PlayDestroyAnimation();
        yield return weakPointSpawnAnimationDelay;
        for (int i = pipsPerSide - 1; i >= 0; i--)
        {
            pipsLeft[i].PlayDespawnAnimation();
            pipsRight[i].PlayDespawnAnimation();
            yield return pipSpawnAnimationDelay;
        }
        centerBossBadge.PlayDespawnAnimation();
    }

    private void ChoosePhase() => currentPhase = remainingWeakPoints > 0 ? BossHealthBarPhase.WeakPoints
        : isInvulnerable ? BossHealthBarPhase.HealthBarInvulnerable
        : BossHealthBarPhase.HealthBar;

    private void ShowBadge()
    {
        if (isInvulnerable)
            centerBossBadge.PlayDeactivateAnimation();
        else
            centerBossBadge.PlayActivateAnimation();
    }

    private void Post(string soundEvent)
    {
        if (hudActive)
            World.Sound.Post(soundEvent, Object);
    }
}
