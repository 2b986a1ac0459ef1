namespace Vorax.Multiplayer;

/// <summary>
/// Tells which way a long body has taken, for its segments lie on that: to whoever comes later, and to all while it writhes faster
/// than anybody can see from afar. Else each client sees it travel.
/// </summary>
public sealed class SharedTrail : NetworkComponent
{
    private const float Step = 2;
    private const double SecondsBetweenPaths = 0.3;

    /// <summary>Whoever is that long shows at his tail what was missed long ago: he tells it all the time, if less often.</summary>
    private const float Long = 100;
    private const double SecondsBetweenLongPaths = 1;
    private const byte Writhes = (byte)SnakeEnemy.SnakeEnemyStates.Damaged;

    private static readonly Call<SharedTrail> CmdAskForPath =
        new("CmdAskForPath", From.Anybody, static (trail, sender) => trail.Answer(sender));

    private static readonly Call<SharedTrail, TrailPath> TargetPath =
        new("TargetPath", To.One, static (trail, path) => trail.Keep(path));

    private static readonly Call<SharedTrail, TrailPath> RpcPath =
        new("RpcPath", To.All, static (trail, path) => trail.Hear(path));

    private double nextPath;
    private bool hasWrithed;
    private TrailPath told;

    protected override void OnStartClient() => CmdAskForPath.Send(this);

    protected override void OnStopClient() => Keep(default);

    protected override void OnLateFrame()
    {
        if (IsServer)
            TellWhileWrithing();
        else if (told.IsTold && Get<NetworkPose>() is { } pose && pose.ShownTime >= told.Time)
            Recall();
    }

    // Whatever comes so late would leave out the last curve.
    private void Hear(TrailPath path)
    {
        if (Get<NetworkPose>() is { } pose && pose.ShownTime < path.Time)
            Keep(path);
        else
            path.GiveBack();
    }

    private void Keep(TrailPath path)
    {
        told.GiveBack();
        told = path;
    }

    private void Answer(Connection sender)
    {
        var path = Describe();
        TargetPath.Send(this, path, sender);
        path.GiveBack();
    }

    private void TellWhileWrithing()
    {
        if (!IsSpawned)
            return;
        bool isWrithing = Get<SnakeEnemy>()?.activity.What == Writhes;
        bool isLong = Get<ObjectTrail>() is { } body && body.segmentDistance * body.totalSegmentCount > Long;
        if (isWrithing != hasWrithed || ((isWrithing || isLong) && World.Network!.Time >= nextPath))
        {
            var path = Describe();
            RpcPath.Send(this, path);
            path.GiveBack();
            // The last knot would stay in his body for long where this one comes too late: it is told twice.
            nextPath = World.Network!.Time + (isWrithing || hasWrithed ? SecondsBetweenPaths : SecondsBetweenLongPaths);
        }
        hasWrithed = isWrithing;
    }

    // Only now its head is shown where it was then.
    private void Recall()
    {
        Get<ObjectTrail>()?.RecallPath(told.Places, Step);
        Keep(default);
    }

    private TrailPath Describe()
    {
        var body = Get<ObjectTrail>()!;
        var path = new TrailPath(World.Network!.Time, body.CountPlaces(Step));
        body.DescribePath(Step, path.Places);
        return path;
    }
}
