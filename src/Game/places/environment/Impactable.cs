namespace Vorax.Places;

/// <summary>A surface that answers hits by its material and tells its neighbours, who listen for "Impacted".</summary>
public sealed class Impactable : Component
{
    public ImpactMaterialAsset? impactMaterial;

    public void Impact(Vector3 point, Vector3 normal, float hitPoints)
    {
        if (impactMaterial is { impactSounds.Count: > 0 })
            World.Sound.Post(OneOf(impactMaterial.impactSounds), Object);
        if (impactMaterial is { impactPrefabs.Count: > 0 })
            SimplePool.Spawn(OneOf(impactMaterial.impactPrefabs), point, Maths.LookRotation(normal));
        // Most surfaces have nobody who listens, and hordes hit them all the time.
        if (Object.Get<IMessageReceiver>() is not null)
            Object.Send("Impacted", new Impact(point, normal, hitPoints));
    }

    private T OneOf<T>(IReadOnlyList<T> all) => all.Count == 1 ? all[0] : all[World.Random.Range(0, all.Count)];
}
