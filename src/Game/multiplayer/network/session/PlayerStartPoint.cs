namespace Vorax.Multiplayer;

/// <summary>A place where online players begin. They are given out in turns.</summary>
public sealed class PlayerStartPoint : Component
{
    /// <summary>None where the scene has no such place.</summary>
    public static PlayerStartPoint? TakeNext()
    {
        var known = World.Current.Shared<Turns>();
        return known.All.Count > 0 ? known.All[known.Next++ % known.All.Count] : null;
    }

    protected override void OnEnable() => World.Shared<Turns>().All.Add(this);

    protected override void OnDisable() => World.Shared<Turns>().All.Remove(this);

    private sealed class Turns
    {
        public readonly List<PlayerStartPoint> All = [];
        public int Next;
    }
}
