using System.Numerics;
using Vorax.Campaign.AI.States.Ranged;

namespace Vorax.Campaign.AI;

/// <summary>The standard enemy: flies, aims, shoots, and turns on the player when he comes close or hurts it.</summary>
public class Grunt : EnemyAI
{
    /// <summary>How much of the arena it uses.</summary>
    public float moveAndShootBoundsScale = 1;

    /// <summary>How often it begins an attack with a flight.</summary>
    public float moveFirstChance = 0.4f;

    private MoveAndShoot attack = null!;

    protected override void OnCreate()
    {
        base.OnCreate();
        attack = new MoveAndShoot(this, fireWhenFacing: true);
    }

    public override void Play()
    {
        base.Play();
        Attack();
    }

    public virtual void Attack()
    {
        attack.boundsScale = moveAndShootBoundsScale;
        attack.moveFirst = World.Random.Value < moveFirstChance;
        ChangeAIState(attack);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (player is { } rig && target != rig && Vector3.Distance(Position, rig.Position) <= playerAggroRange)
            target = rig;
    }

    public override void Damage(PlayerEntity? damagingEntity, DamageTypes damageType, float damage, bool silent = false)
    {
        base.Damage(damagingEntity, damageType, damage, silent);
        if (isAlive && player is { } rig)
            target = rig;
    }
}
