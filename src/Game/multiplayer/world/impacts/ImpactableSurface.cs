using System.Numerics;
using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>A surface that shows and sounds where it is struck, for all players.</summary>
public sealed class ImpactableSurface : Component
{
    private NetworkedImpactableSurface? network;

    /// <summary>What appears at the place, facing away from the surface.</summary>
    public Template? particleEffect;
    public string soundEvent = "";

    /// <summary>Its place in the networked surface's list, the same on every peer.</summary>
    public int id { get; set; } = -1;

    public void Impact(Vector3 position, Vector3 normal) => network?.Impact(id, position, normal);

    public void DoImpact(Vector3 position, Vector3 normal)
    {
        if (particleEffect is not null)
            SimplePool.Spawn(particleEffect, position, Maths.LookRotation(normal));
        if (soundEvent != "")
            World.Sound.Post(soundEvent, Object);
    }

    protected override void OnCreate()
    {
        network = Object.GetInParents<NetworkedImpactableSurface>(includeInactive: true);
        network?.RegisterImpactableSurface(this);
    }
}
