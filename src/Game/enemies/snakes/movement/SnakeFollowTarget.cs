namespace Vorax.Enemies;

/// <summary>Slithers after somebody.</summary>
public sealed class SnakeFollowTarget : SlitherToPosition
{
    private GameObject? transformTarget;

    public SnakeFollowTarget After(GameObject? target)
    {
        transformTarget = target;
        return this;
    }

    public override void Enter()
    {
        Aim();
        base.Enter();
    }

    public override void Execute()
    {
        Aim();
        base.Execute();
    }

    private void Aim() => positionTarget = transformTarget.OrNone()?.Position ?? positionTarget;
}
