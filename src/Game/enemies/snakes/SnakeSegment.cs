namespace Vorax.Enemies;

/// <summary>A weak point in the body of a snake. It has a body of its own, so that shots find it and not the head.</summary>
public sealed class SnakeSegment : Weakpoint
{
    private Body? own;

    public override void Initialize()
    {
        base.Initialize();
        AddBody();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        RemoveBody();
    }

    protected override void ShowDeath()
    {
        base.ShowDeath();
        RemoveBody();
    }

    public override void TakeBackDeath()
    {
        base.TakeBackDeath();
        AddBody();
    }

    private void AddBody()
    {
        if (own.Exists())
            return;
        own = Object.Add<Body>();
        own.Kinematic = true;
        own.UseGravity = false;
    }

    private void RemoveBody()
    {
        own.OrNone()?.Destroy();
        own = null;
    }
}
