using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A surface that answers hits with particles and a sound, and takes no harm.</summary>
public class ImpactableSurface : Component
{
    public Template? particlePrefab;
    public bool playSoundEvent = true;
    public string soundEventName = "";

    /// <summary>Heard at the player instead of at the surface.</summary>
    public bool playSoundEventOnPlayer;

    public void Impact(Vector3 position, Vector3 normal)
    {
        SimplePool.Spawn(particlePrefab, position, Maths.LookRotation(normal));
        if (playSoundEvent && soundEventName.Length > 0)
            World.Sound.Post(soundEventName, SoundSource());
    }

    private GameObject SoundSource() =>
        playSoundEventOnPlayer && EntityManager.Instance?.player.OrNone() is { } player ? player.Object : Object;
}
