namespace Vorax.Engine;

public sealed partial class NetworkIdentity
{
    /// <summary>The newest moment whose true place has come here: now, for what this peer moves itself.</summary>
    public double PlacesUntil => Pose?.KnownUntil ?? Host?.PlacesUntil ?? World.Network?.Time ?? 0;

    internal NetworkPose? Pose { get; private set; }

    /// <summary>On the server: where it was, for a part without a pose of its own. It may swing about its host.</summary>
    private PoseTrack? ownPlaces;

    /// <summary>False when a fault has moved the object to where there is nothing.</summary>
    internal bool HasSoundPose =>
        float.IsFinite(Position.X + Position.Y + Position.Z) && float.IsFinite(Rotation.X + Rotation.Y + Rotation.Z + Rotation.W);

    /// <summary>
    /// Where it truly was at a moment of the last second, the same on all peers. After <see cref="PlacesUntil"/> it goes on as it
    /// moved, for a moment.
    /// </summary>
    /// <param name="number">For one of the bodies that it carries: see <see cref="IBodyHost"/>.</param>
    /// <returns>None when it is too long ago.</returns>
    public PoseMoment? PlaceAt(double time, ushort number = 0)
    {
        if (number > 0)
            return Object.Get<IBodyHost>()?.PlaceAt(time, number);
        if (Pose is { } pose)
            return pose.PlaceAt(time);
        var present = new PoseMoment(World.Network?.Time ?? time, Position, Rotation);
        if (Host is not { } host)
            return present with { Time = time };
        if (ownPlaces is { IsEmpty: false } places)
            return time > places.Until && present.Time > places.Until ? PoseTrack.Between(places.Newest, present, time) : places.PlaceAt(time);
        if (host.PlaceAt(time) is not { } there)
            return null;
        // Without a pose of its own it stands in its host's.
        var turn = there.Rotation * Quaternion.Inverse(host.Rotation);
        return new PoseMoment(time, there.Position + Vector3.Transform(Position - host.Position, turn), turn * Rotation);
    }

    /// <summary>
    /// The first moment after another of the last second at which it was put elsewhere, and so was nowhere on the way. Until then it stayed.
    /// </summary>
    public double? WhenPut(double from, double to) => Pose is { } pose ? pose.WhenPut(from, to) : Host?.WhenPut(from, to);

    /// <summary>With each snapshot of the server.</summary>
    internal void KeepPlace(double time)
    {
        if (Pose is null && Host?.Pose is { IsServersOwn: true })
            (ownPlaces ??= new PoseTrack()).Add(new PoseMoment(time, Position, Rotation));
    }

    private void FindPose()
    {
        foreach (var part in Parts)
        {
            if (part is not NetworkPose pose)
                continue;
            if (Pose is not null && Pose != pose)
                throw new InvalidOperationException($"{Object.Name} has two poses: an identity has one.");
            Pose = pose;
        }
    }
}
