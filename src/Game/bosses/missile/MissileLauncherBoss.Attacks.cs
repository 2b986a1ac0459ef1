namespace Vorax.Bosses;

// What it does next: one entry after the other of a cycle, then another cycle by chance.
public sealed partial class MissileLauncherBoss
{
    private const int BarrageVolleys = 3;

    /// <summary>Side of the room that it takes for itself where no level gives it one.</summary>
    private const float OwnRoom = 120;

    private readonly Action[][] phaseOneAttackCycles;
    private readonly Action[][] phaseTwoAttackCycles;
    private int currentAttackCycle;
    private int currentAttack;

    /// <summary>Missiles in a salvo of stars.</summary>
    private int dwarfStarMissileCount = 8;

    /// <summary>Whether one of its guns stands.</summary>
    public bool inPhaseOne => weakpointMonitor is { remainingWeakPointCount: > 0 };

    /// <summary>Where the level lets it fly.</summary>
    internal Bounds room => GetRoom(OwnRoom);

    private Action[][] BuildPhaseOne()
    {
        Action move = MoveToPosition;
        Action stinger = StingerMissiles;
        Action star = () => DwarfStarMissiles(dwarfStarMissileCount);
        Action big = BigMissile;
        return [[move, stinger, star, move, stinger], [move, star, big, move], [move, stinger, big, move, stinger], [move, big]];
    }

    private Action[][] BuildPhaseTwo()
    {
        Action move = MoveToPosition;
        Action barrage = () => MissileBarrage(BarrageVolleys);
        return [[barrage, move], [() => DwarfStarMissiles(dwarfStarMissileCount), move], [barrage, BigMissile]];
    }

    /// <summary>Each attack calls it when it is over.</summary>
    public void NextAttack()
    {
        ChooseAnew();
        if (isAlone)
        {
            Begin(MissileLauncherBossStates.MoveToPosition, new MoveToPositionState(this));
            return;
        }
        var table = inPhaseOne ? phaseOneAttackCycles : phaseTwoAttackCycles;
        if (currentAttackCycle >= table.Length || currentAttack >= table[currentAttackCycle].Length)
        {
            currentAttack = 0;
            currentAttackCycle = World.Random.Range(0, table.Length);
        }
        table[currentAttackCycle][currentAttack++]();
    }

    /// <summary>Where it has just moved, the attack that would come next is passed over.</summary>
    public void MoveToPosition()
    {
        if (bossState == MissileLauncherBossStates.MoveToPosition)
            currentAttack++;
        Begin(MissileLauncherBossStates.MoveToPosition, new MoveToPositionState(this));
    }

    public void StingerMissiles() => Begin(MissileLauncherBossStates.StingerMissiles, new StingerMissileState(this));

    public void DwarfStarMissiles(int missileCount) => Begin(MissileLauncherBossStates.DwarfStarMissiles, new DwarfStarMissileState(this, missileCount));

    public void MissileBarrage(int missileCount) => Begin(MissileLauncherBossStates.MissileBarrage, new MissileBarrageState(this, missileCount));

    public void BigMissile() => Begin(MissileLauncherBossStates.BigMissile, new BigMissileState(this));

    /// <summary>For an attack of one's own, too.</summary>
    public void Begin(MissileLauncherBossStates attack, IState state)
    {
        bossState = attack;
        ChangeAIState(state, (byte)attack);
    }
}
