namespace Vorax.Engine;

internal sealed partial class ServerSide
{
    private const int MostPoses = 60;

    /// <summary>Seconds by which a client's poses may be old.</summary>
    private const double OldestPose = 1;

    /// <summary>Nobody tells of more than he has to: whoever did could tremble as fast as he likes.</summary>
    private const double LeastBetweenPoses = 0.025;

    private readonly RepeatedMessages lastOwnersPoses = new();

    private bool HearPoses(Connection sender, NetworkReader message)
    {
        double time = message.ReadDouble();
        bool isTimely = time > Time - OldestPose && time < Time + NetworkPose.Ahead;
        bool isHis = true;
        while (message.Left > 0)
        {
            var identity = Objects.FindShort(message.ReadUInt16());
            var (position, rotation) = PoseCode.Read(message);
            if (identity is { Pose: { IsFromOwner: true } pose } && identity.Owner == sender)
            {
                if (isTimely && !message.IsBroken && time >= pose.KnownUntil + LeastBetweenPoses)
                    pose.HearOwner(time, position, rotation, Time);
            }
            else
            {
                isHis = false;
            }
        }
        return isHis || message.IsBroken;
    }

    private void NoteTurns()
    {
        foreach (var identity in Objects.All)
        {
            if (identity is { IsAnnounced: true, HasSoundPose: true, Pose: { IsServersOwn: true } pose })
                pose.NoteTurn();
        }
    }

    private void SendPoses()
    {
        var all = Objects.All;
        int next = 0;
        while (next < all.Count)
        {
            var poses = Begin(MessageKind.Poses);
            poses.Write(Time);
            int count = 0;
            for (; next < all.Count && count < MostPoses; next++)
            {
                all[next].KeepPlace(Time);
                if (all[next] is not { IsAnnounced: true, HasSoundPose: true, Pose.IsServersOwn: true } identity)
                    continue;
                poses.Write((ushort)identity.NetId);
                PoseCode.Write(poses, identity.Position, identity.Rotation);
                identity.Pose!.KeepSent();
                count++;
            }
            if (count > 0)
                SendToReady(poses.Written, isReliable: false);
        }
    }

    private void SendOwnersPoses()
    {
        for (int i = 0; i < lastOwnersPoses.Count; i++)
            SendToReady(lastOwnersPoses[i], isReliable: false);
        lastOwnersPoses.Clear();
        var poses = BeginOwnersPoses();
        int count = 0;
        foreach (var identity in Objects.All)
        {
            if (identity.Pose is not { } pose)
                continue;
            foreach (var moment in pose.Waiting)
            {
                poses.Write((ushort)identity.NetId);
                poses.Write((ushort)Math.Clamp((Time - moment.Time + NetworkPose.Ahead) / NetworkPose.AgeStep, 0, ushort.MaxValue));
                PoseCode.Write(poses, moment.Position, moment.Rotation);
                if (++count < MostPoses)
                    continue;
                PassOn(poses);
                poses = BeginOwnersPoses();
                count = 0;
            }
            pose.Waiting.Clear();
        }
        if (count > 0)
            PassOn(poses);
    }

    private NetworkWriter BeginOwnersPoses()
    {
        var poses = Begin(MessageKind.OwnersPoses);
        poses.Write(Time);
        return poses;
    }

    private void PassOn(NetworkWriter poses)
    {
        SendToReady(poses.Written, isReliable: false);
        lastOwnersPoses.Keep(poses.Written);
    }
}
