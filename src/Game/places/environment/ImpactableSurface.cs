namespace Vorax.Places;

/// <summary>A surface that answers hits with particles and a sound, or by its material, and takes no harm.</summary>
public sealed class ImpactableSurface : Component
{
    public Template? particlePrefab;
    public bool playSoundEvent = true;
    public string soundEventName = "";

    /// <summary>Heard at the player instead of at the surface.</summary>
    public bool playSoundEventOnPlayer;

    /// <summary>Takes a hit with its place and its normal where others have to see it, too, and calls <see cref="DoImpact"/> when they do.</summary>
    internal Action<Vector3, Vector3>? passesOn { get; set; }

    public void Impact(Vector3 position, Vector3 normal)
    {
        if (passesOn is not null)
            passesOn(position, normal);
        else
            DoImpact(position, normal);
    }

    internal void DoImpact(Vector3 position, Vector3 normal)
    {
        SimplePool.Spawn(particlePrefab, position, Maths.LookRotation(normal));
        Get<Impactable>()?.Impact(position, normal, 1);
        if (playSoundEvent && soundEventName.Length > 0)
            World.Sound.Post(soundEventName, SoundSource());
    }

    private GameObject SoundSource() =>
        playSoundEventOnPlayer && EntityManager.Instance?.player.OrNone() is { } player ? player.Object : Object;
}
