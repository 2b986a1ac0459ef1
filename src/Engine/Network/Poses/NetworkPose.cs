namespace Vorax.Engine;

/// <summary>
/// Shows an object on all peers where it is on the one that moves it: on the server or, if <see cref="IsFromOwner"/>, on the client
/// that steers it. The others see it a little late and smoothly.
/// </summary>
[RunsFirst]
public sealed class NetworkPose : NetworkComponent
{
    /// <summary>Seconds by which a client's clock, and so its poses, may run ahead.</summary>
    internal const double Ahead = 0.05;

    /// <summary>Seconds that a step of a pose's age stands for.</summary>
    internal const double AgeStep = 0.0001;

    /// <summary>Metres a second: a motion that changes more from one frame to the next is told of by itself.</summary>
    private const float SuddenTurn = 10;
    private const int MostWaiting = 4;

    private readonly PoseTrack track = new();
    private readonly TurnAllowance turns = new();
    private PoseMoment lastFrame;
    private Vector3 velocity;

    public bool IsFromOwner { get; set; }

    /// <summary>
    /// How many hang on the object. What they feel of a copy has to move in each physics step: a jump once a frame would jerk them.
    /// </summary>
    public int Riders { get; set; }

    /// <summary>True where the object moves by itself.</summary>
    public bool IsMover => !IsSpawned || (IsServer ? IsServersOwn : IsFromOwner && IsOwned);

    /// <summary>On the server: whether it moves the object itself, for want of somebody else.</summary>
    internal bool IsServersOwn => !IsFromOwner || Identity is { Owner: null };

    /// <summary>The shared time of the pose that is shown.</summary>
    public double ShownTime { get; private set; }

    /// <summary>Moments that others have still to hear of: the owner's, or sudden turns between two snapshots.</summary>
    internal List<PoseMoment> Waiting { get; } = new(MostWaiting);

    /// <summary>The newest moment whose true place is known here.</summary>
    internal double KnownUntil => IsMover ? World.Network!.Time : track.Until;

    private PoseMoment Present => new(World.Network!.Time, Position, Rotation);

    internal void Hear(double time, Vector3 position, Quaternion rotation, double now) =>
        track.Hear(new PoseMoment(time, position, rotation), now);

    /// <summary>On the server, from its owner, who may say anything. What the others do not hear of the server does not know either.</summary>
    internal void HearOwner(double time, Vector3 position, Quaternion rotation, double now)
    {
        if (time <= track.Until || Waiting.Count == MostWaiting)
            return;
        var moment = new PoseMoment(time, position, rotation);
        if (!turns.Takes(moment) && !track.IsEmpty)
            moment = track.Newest with { Time = time };
        track.Hear(moment, now);
        Waiting.Add(moment);
    }

    /// <summary>A sudden turn comes with the next snapshot: that says nothing about how long places take.</summary>
    internal void HearTurn(double time, Vector3 position, Quaternion rotation) => track.Add(new PoseMoment(time, position, rotation));

    /// <summary>
    /// Once a frame where this peer moves it: who dashes or bounces does not fly straight between two snapshots. Where it sets out is told
    /// like a turn, too, for that comes twice: the snapshot of the moment may arrive before the object does.
    /// </summary>
    internal void NoteTurn()
    {
        var now = Present;
        if (now.Time <= lastFrame.Time)
            return;
        bool isStart = lastFrame.Time == 0;
        var next = isStart ? Vector3.Zero : (now.Position - lastFrame.Position) / (float)(now.Time - lastFrame.Time);
        bool isSudden = Vector3.DistanceSquared(next, velocity) > SuddenTurn * SuddenTurn;
        var turn = isStart ? now : lastFrame;
        if ((isStart || isSudden) && Waiting.Count < MostWaiting && track.Add(turn))
            Waiting.Add(turn);
        (lastFrame, velocity) = (now, next);
    }

    /// <summary>Where this peer has moved it travels now: all judge by the same moments.</summary>
    internal void KeepSent() => track.Add(Present);

    /// <summary>Where it truly was; none: too long ago.</summary>
    internal PoseMoment? PlaceAt(double time)
    {
        if (track.IsEmpty)
            return Present with { Time = time };
        var present = Present;
        return IsMover && time > track.Until && present.Time > track.Until
            ? PoseTrack.Between(track.Newest, present, time)
            : track.PlaceAt(time);
    }

    internal double? WhenPut(double from, double to) => track.WhenPut(from, to);

    internal override void ForgetLife()
    {
        base.ForgetLife();
        track.Clear();
        turns.Forget();
        Waiting.Clear();
        (lastFrame, velocity) = (default, default);
    }

    protected override void OnFrame() => Show();

    protected override void OnPhysicsStep()
    {
        if (Riders > 0)
            Show();
    }

    private void Show()
    {
        if (IsMover || track.IsEmpty)
            return;
        var shown = track.Show(World.Network!.Time);
        ShownTime = shown.Time;
        Object.SetPose(shown.Position, shown.Rotation);
    }
}
