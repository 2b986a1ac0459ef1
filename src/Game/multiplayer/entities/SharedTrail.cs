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
    private const double SecondsBetweenLongPaths = 3;
    private const byte Writhes = (byte)SnakeEnemy.SnakeEnemyStates.Damaged;

    private static readonly Call<SharedTrail> CmdAskForPath =
        new("CmdAskForPath", From.Anybody, static (trail, sender) => trail.Answer(sender));

    private static readonly Call<SharedTrail, (double Time, Vector3[] Places)> TargetPath =
        new("TargetPath", To.One, static (trail, told) => trail.told = told);

    private static readonly Call<SharedTrail, (double Time, Vector3[] Places)> RpcPath =
        new("RpcPath", To.All, static (trail, told) => trail.Hear(told));

    private double nextPath;
    private bool hasWrithed;
    private (double Time, Vector3[] Places) told;

    protected override void OnStartClient() => CmdAskForPath.Send(this);

    protected override void OnStopClient() => told = default;

    protected override void OnLateFrame()
    {
        if (IsServer)
            TellWhileWrithing();
        else if (told.Places is { } places && Get<NetworkPose>() is { } pose && pose.ShownTime >= told.Time)
            Recall(places);
    }

    // Whatever comes so late would leave out the last curve.
    private void Hear((double Time, Vector3[] Places) path)
    {
        if (Get<NetworkPose>() is { } pose && pose.ShownTime < path.Time)
            told = path;
    }

    private void Answer(Connection sender) => TargetPath.Send(this, Describe(), sender);

    private void TellWhileWrithing()
    {
        bool isWrithing = Get<SnakeEnemy>()?.activity.What == Writhes;
        bool isLong = Get<ObjectTrail>() is { } body && body.segmentDistance * body.totalSegmentCount > Long;
        if (isWrithing != hasWrithed || ((isWrithing || isLong) && World.Network!.Time >= nextPath))
        {
            RpcPath.Send(this, Describe());
            nextPath = World.Network!.Time + (isWrithing ? SecondsBetweenPaths : SecondsBetweenLongPaths);
        }
        hasWrithed = isWrithing;
    }

    // Only now its head is shown where it was then.
    private void Recall(Vector3[] places)
    {
        told = default;
        Get<ObjectTrail>()?.RecallPath(places);
    }

    private (double Time, Vector3[] Places) Describe() => (World.Network!.Time, Get<ObjectTrail>()!.DescribePath(Step));
}
