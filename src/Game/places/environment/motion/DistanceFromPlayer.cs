namespace Vorax.Places;

/// <summary>Tells in each frame how many metres away the player is.</summary>
public sealed class DistanceFromPlayer : Component
{
    public readonly AuthoredEvent<int> onDistanceChanged = new();

    private GrapplePlayer? player;

    protected override void OnStart() => player = EntityManager.Instance?.player;

    protected override void OnFrame()
    {
        if (player.OrNone() is { } rig)
            onDistanceChanged.Raise((int)MathF.Round(Vector3.Distance(Position, rig.Position)));
    }
}
