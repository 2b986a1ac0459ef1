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

    /// <summary>How far its shots stray on Easy and on Hard, beside what its launcher says.</summary>
    public float easyModeSpread = 1.5f;
    public float hardModeSpread = 0.7f;

    private MoveAndShoot attack = null!;
    private float authoredSpread = -1;

    protected override void OnCreate()
    {
        base.OnCreate();
        attack = new MoveAndShoot(this, fireWhenFacing: true);
    }

    protected override void SetDifficultySettings(LevelSettings.Difficulty difficulty)
    {
        base.SetDifficultySettings(difficulty);
        if (rangedAttackController is not LauncherController launcher)
            return;
        if (authoredSpread < 0)
            authoredSpread = launcher.projectileSettings.spread;
        launcher.projectileSettings.spread = authoredSpread * difficulty switch
        {
            LevelSettings.Difficulty.Easy => easyModeSpread,
            LevelSettings.Difficulty.Hard => hardModeSpread,
            _ => 1,
        };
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
