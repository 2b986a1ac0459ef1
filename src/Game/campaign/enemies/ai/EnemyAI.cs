using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign.AI;

/// <summary>An enemy that decides for itself.</summary>
public class EnemyAI : GrappleEnemy
{
    public MeleeBehaviour meleeBehaviour;

    /// <summary>Flung along a direction, spinning, and told when the time is over.</summary>
    public virtual void Knockback(PlayerEntity knockingEntity, Vector3 direction, float speed, float rotationSpeed, float delay, Action? callback)
    {
        rigidbody?.Push(direction * speed, PushKind.Velocity);
        if (callback is not null)
            CallLater(callback, delay);
    }
}
