using System.Numerics;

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

    private const int MostWaiting = 4;

    private readonly PoseTrack track = new();

    public bool IsFromOwner { get; set; }

    /// <summary>True where the object moves by itself.</summary>
    public bool IsMover => !IsSpawned || (IsServer ? IsServersOwn : IsFromOwner && IsOwned);

    /// <summary>On the server: whether it moves the object itself, for want of somebody else.</summary>
    internal bool IsServersOwn => !IsFromOwner || Identity is { Owner: null };

    /// <summary>The shared time of the pose that is shown.</summary>
    public double ShownTime { get; private set; }

    /// <summary>Poses of the owner's that the server has still to pass on.</summary>
    internal List<PoseTrack.Moment> Waiting { get; } = new(MostWaiting);

    internal void Hear(double time, Vector3 position, Quaternion rotation, double now)
    {
        if (track.Add(time, position, rotation, now) && IsServer && Waiting.Count < MostWaiting)
            Waiting.Add(new PoseTrack.Moment(time, position, rotation));
    }

    internal override void ForgetLife()
    {
        base.ForgetLife();
        track.Clear();
        Waiting.Clear();
    }

    protected override void OnFrame()
    {
        if (IsMover || track.IsEmpty)
            return;
        var shown = track.At(World.Network!.Time);
        ShownTime = shown.Time;
        Object.SetPose(shown.Position, shown.Rotation);
    }
}
