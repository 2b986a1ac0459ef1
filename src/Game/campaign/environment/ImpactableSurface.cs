using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A surface that answers hits with particles and a sound, and takes no harm.</summary>
public class ImpactableSurface : Component
{
    public Template? particles;
    public bool soundEnabled = true;
    public string soundEvent = "";

    /// <summary>Heard at the player instead of at the surface.</summary>
    public bool playSoundEventOnPlayer;

    public void Impact(Vector3 position, Vector3 normal)
    {
        if (particles is not null)
            SimplePool.Spawn(particles, position, Maths.LookRotation(normal));
        if (soundEnabled && soundEvent.Length > 0)
            World.Sound.Post(soundEvent, SoundSource());
    }

    private GameObject SoundSource() =>
        playSoundEventOnPlayer && EntityManager.Instance.OrNone()?.player.OrNone() is { } player ? player.Object : Object;
}
