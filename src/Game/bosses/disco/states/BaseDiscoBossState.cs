namespace Vorax.Bosses;

/// <summary>What the disco boss is doing. Whatever it changes meanwhile it puts back at its end.</summary>
public abstract class BaseDiscoBossState(DiscoBoss owner) : IState
{
    protected readonly DiscoBoss owner = owner;

    private Routine? attackCoroutine;

    protected PlayerBody? prey => owner.prey;

    protected MovementController movementController => owner.movementController!;

    protected MovementSettings settings => movementController.movementSettings;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit()
    {
        owner.StopRoutine(attackCoroutine);
        movementController.Idle();
    }

    /// <summary>Goes on until it ends or the state does.</summary>
    protected void Run(IEnumerator<Wait> attack) => attackCoroutine = owner.StartRoutine(attack);

    protected static bool IsEasy => LevelSettings.difficulty == LevelSettings.Difficulty.Easy;
}
