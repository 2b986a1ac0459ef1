namespace Vorax.Bosses;

/// <summary>What the snake boss is doing, and for how long.</summary>
public class BaseSnakeBossState(SnakeBoss owner) : IState
{
    protected readonly SnakeBoss owner = owner;

    /// <summary>Seconds in this state.</summary>
    protected float stateTime { get; private set; }

    /// <summary>Seconds of this frame.</summary>
    protected float delta { get; private set; }

    protected SnakeMovementController snakeMovementController => owner.snakeMovementController;

    protected float difficultyScale => owner.difficultyScale;

    protected PlayerBody? prey => owner.prey;

    public virtual void Enter() => stateTime = 0;

    public virtual void Execute()
    {
        delta = TimeManager.deltaTime;
        stateTime += delta;
    }

    public virtual void Exit() { }
}
