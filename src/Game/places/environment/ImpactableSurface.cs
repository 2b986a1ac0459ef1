namespace Vorax.Places;

/// <summary>A surface that answers hits with particles and a sound, or by its material, and takes no harm. Below a networked one all players notice.</summary>
public sealed class ImpactableSurface : Component
{
    public Template? particlePrefab;
    public bool playSoundEvent = true;
    public string soundEventName = "";

    /// <summary>Heard at the player instead of at the surface.</summary>
    public bool playSoundEventOnPlayer;

    private NetworkedImpactableSurface? network;

    /// <summary>Its place in the networked surface's list, the same on every peer.</summary>
    internal int id { get; set; } = -1;

    public void Impact(Vector3 position, Vector3 normal)
    {
        if (network is not null)
            network.Impact(id, position, normal);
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

    protected override void OnCreate()
    {
        network = Object.GetInParents<NetworkedImpactableSurface>(includeInactive: true);
        network?.RegisterImpactableSurface(this);
    }

    private GameObject SoundSource() =>
        playSoundEventOnPlayer && EntityManager.Instance?.player.OrNone() is { } player ? player.Object : Object;
}
