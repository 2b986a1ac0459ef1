namespace Vorax.Campaign.Game.GameModes;

/// <summary>What a match of one mode does in every frame.</summary>
public abstract class BaseGameMode(GameManager owner) : IState
{
    protected readonly GameManager owner = owner;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }
}
