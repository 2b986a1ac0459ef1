namespace Vorax.Campaign;

/// <summary>Presents something at once as if it had just been earned, for whoever works on that.</summary>
public sealed class UnlockTesting : Component
{
    public Template? unlockExperiencePrefab;

    protected override void OnStart() => StartRoutine(Present());

    private IEnumerator<Wait> Present()
    {
        if (SimplePool.Spawn(unlockExperiencePrefab)?.Get<UnlockExperience>() is not { } experience)
            yield break;
        yield return Wait.Run(experience.DoUnlock());
        SimplePool.Despawn(experience.Object);
    }
}
