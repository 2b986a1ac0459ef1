/*
 * Serves as the base of boss attacks that send waves: Enter sets the time scale, FightOff spawns a
 * wave and waits until nobody in it fights, and Exit restores a normal scale of 1. The list of
 * enemies ties them together: FightOff fills it, Exit goes through it for those still fighting,
 * and Enter and Exit empty it.
 */
namespace Vorax.Toolbox;

/// <summary>Sends a wave and lets time pass at another pace until all of it is dead. Whoever is left goes when the attack ends.</summary>
public abstract class WaveAttackState(MawBoss owner, Action? onComplete, float timeScale) : BaseBossState(owner, onComplete)
{
    private readonly List<Spawned> enemies = [];

    private bool isAnyoneLeft => enemies.Exists(static enemy => enemy.IsFighting);

    public override void Enter()
    {
        enemies.Clear();
        TimeManager.AlterTimeScale(timeScale, stopActiveSlowTime: true, transitionDurationMultiplier: 1, silent: true);
        TimeManager.SetNormalTimeScale(timeScale);
        base.Enter();
    }

    public override void Exit()
    {
        base.Exit();
        foreach (var enemy in enemies)
        {
            if (enemy is { IsFighting: true, Entity: GrappleEnemy left })
                left.Despawn(silent: false);
        }
        enemies.Clear();
        TimeManager.SetNormalTimeScale(1);
        TimeManager.UndoAlterTimeScale(silent: false, immediate: false);
    }

    protected IEnumerator<Wait> FightOff(SpawnWaveData? wave)
    {
        // waveLoops counts the repeats after the first pass: 0 gives one pass, 2 gives three. A
        // null wave gives -1, so the loop body never runs.
        for (int pass = 0; pass <= (wave?.waveLoops ?? -1); pass++)
        {
            foreach (var definition in wave!.spawnDefinitions)
            {
                yield return Wait.Seconds(definition.delayBeforeEntity);
                // Without ground the delay still passes, but nothing is spawned.
                if (owner.ground is { } ground)
                    enemies.AddRange(Spawned.EntitiesIn(ground.SpawnEntities(definition)));
            }
        }
        while (isAnyoneLeft)
            yield return Wait.Frame;
    }
}
