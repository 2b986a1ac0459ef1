namespace Vorax.Campaign;

/// <summary>What a match of one mode does in every frame.</summary>
public abstract class BaseGameMode(GameManager owner) : IState
{
    protected readonly GameManager owner = owner;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }

    /// <summary>Who may hurt whom, and how much of it counts.</summary>
    public virtual bool Lets(ref Blow blow) => true;
}
