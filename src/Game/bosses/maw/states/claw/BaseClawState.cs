namespace Vorax.Bosses;

public abstract class BaseClawState(MawBossTentacleClaw owner) : IState
{
    protected readonly MawBossTentacleClaw owner = owner;

    public virtual void Enter() { }

    public virtual void Execute() { }

    public virtual void Exit() { }

    protected void Post(string sound) => owner.World.Sound.Post(sound, owner.Object);
}
