namespace Vorax.Multiplayer;

/// <summary>A place where online players begin. They are given out in turns.</summary>
public sealed class PlayerStartPoint : Component
{
    /// <summary>The next at which nobody is. None where the scene has no such place.</summary>
    /// <param name="player">Who is to begin there; none: he has no body yet.</param>
    public static PlayerStartPoint? TakeNext(PlayerBody? player = null)
    {
        var known = World.Current.Shared<Turns>();
        PlayerStartPoint? next = null;
        for (int i = 0; i < known.All.Count && (next is null || HubGrounds.Instance?.HasRoom(next.Position, player) == false); i++)
            next = known.All[known.Next++ % known.All.Count];
        return next;
    }

    protected override void OnEnable() => World.Shared<Turns>().All.Add(this);

    protected override void OnDisable() => World.Shared<Turns>().All.Remove(this);

    private sealed class Turns
    {
        public readonly List<PlayerStartPoint> All = [];
        public int Next;
    }
}
