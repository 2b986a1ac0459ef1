namespace Vorax.Bosses;

/// <summary>An attack of the maw: steps that end with what follows it, or whenever somebody begins something else.</summary>
/// <param name="owner">Whose attack it is.</param>
/// <param name="onComplete">Called when it has run its course.</param>
public abstract class BaseBossState(MawBoss owner, Action? onComplete) : IState
{
    protected readonly MawBoss owner = owner;
    protected readonly Action? onComplete = onComplete;

    private Routine? course;

    public virtual void Enter()
    {
        owner.currentAttack = this;
        course = owner.StartRoutine(Attack());
    }

    public virtual void Execute() { }

    public virtual void Exit()
    {
        owner.currentAttack = null;
        owner.StopRoutine(course);
    }

    protected abstract IEnumerator<Wait> Attack();

    protected void Post(string sound) => owner.World.Sound.Post(sound, owner.Object);
}
