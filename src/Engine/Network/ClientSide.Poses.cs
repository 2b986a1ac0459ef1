/*
 * Exchanges poses with the server, without asking for reliable delivery. SendPoses collects those
 * that this client's own objects decide, and sends the previous message once more before the new
 * one, so that one lost packet need not lose a pose. HearPoses reads entries until the message is
 * used up.
 */
namespace Vorax.Engine;

internal sealed partial class ClientSide
{
    private readonly RepeatedMessages lastPoses = new();

    private void SendPoses(Connection server)
    {
        var poses = Begin(MessageKind.Poses);
        poses.Write(Time);
        int count = 0;
        foreach (var identity in Objects.All)
        {
            if (identity is not { IsOwned: true, Pose.IsFromOwner: true })
                continue;
            // Nothing has been appended at this point, so leaving here sends none of the poses.
            if (!identity.HasSoundPose)
            {
                Log.Error($"{identity.Object} is nowhere any more; the client leaves.");
                Close(server, DisconnectReason.Fault);
                return;
            }
            // Only the lower 16 bits travel: 65539 goes out as 3. FindShort is the counterpart for
            // reading.
            poses.Write((ushort)identity.NetId);
            PoseCode.Write(poses, identity.Position, identity.Rotation);
            identity.Pose!.KeepSent();
            count++;
        }
        if (count == 0)
            return;
        if (lastPoses.Count > 0)
            server.Append(lastPoses[0], isReliable: false);
        server.Append(poses.Written, isReliable: false);
        lastPoses.Clear();
        lastPoses.Keep(poses.Written);
    }

    private void HearPoses(NetworkReader message, bool areOwners)
    {
        double sent = message.ReadDouble();
        while (message.Left > 0)
        {
            var identity = Objects.FindShort(message.ReadUInt16());
            // Owners' poses carry an age in steps: with 3, the time is sent + Ahead - 3 * AgeStep.
            double time = areOwners ? sent + NetworkPose.Ahead - message.ReadUInt16() * NetworkPose.AgeStep : sent;
            var (position, rotation) = PoseCode.Read(message);
            // Skipped only after the whole entry has been read, or the next would begin in the
            // wrong place.
            if (identity is not { Pose: { IsMover: false } pose })
                continue;
            if (areOwners && !pose.IsFromOwner)
                pose.HearTurn(time, position, rotation);
            else
                pose.Hear(time, position, rotation, Time);
        }
    }
}
