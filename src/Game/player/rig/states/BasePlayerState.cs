namespace Vorax.Player;

/// <summary>Something that the whole player is in the middle of.</summary>
public abstract class BasePlayerState(GrapplePlayer player) : IState
{
    protected readonly GrapplePlayer player = player;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }
}
