namespace Vorax.Places;

/// <summary>Flies straight to the outpost that it is sent to.</summary>
public sealed class Seagull : Component
{
    private const float Arrived = 1;

    public SeagullOutpost? destination;

    /// <summary>Metres a second.</summary>
    public float speed = 1;

    protected override void OnFrame()
    {
        if (destination.OrNone() is not { } goal)
            return;
        if (Vector3.Distance(Position, goal.Position) < Arrived)
        {
            SimplePool.Despawn(Object);
            return;
        }
        Object.LookAt(goal.Position);
        Position += Object.Forward * (speed * TimeManager.deltaTime);
    }
}
