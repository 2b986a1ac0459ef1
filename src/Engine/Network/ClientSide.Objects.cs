namespace Vorax.Engine;

internal sealed partial class ClientSide
{
    private const double SecondsPerSnapshot = 0.05;

    /// <summary>Keeps rounding from moving a snapshot by a whole frame.</summary>
    private const double Allowed = 0.001;

    private double nextSnapshot;

    /// <summary>The object has gone on this client, whether or not the server said so.</summary>
    public void Forget(NetworkIdentity identity)
    {
        if (!Objects.Remove(identity))
            return;
        identity.Tell(static part => part.OnStopClient());
        identity.End();
    }

    protected override void Gather()
    {
        if (Now < nextSnapshot - Allowed || Server is not { IsAuthenticated: true } server || !clock.IsSet)
            return;
        nextSnapshot = Math.Max(nextSnapshot + SecondsPerSnapshot, Now);
        SendPoses(server);
    }

    private bool HandleObject(MessageKind kind, NetworkReader message)
    {
        switch (kind)
        {
            case MessageKind.Spawn:
                Spawn(message);
                return true;
            case MessageKind.Despawn:
                return Despawn(message.ReadUInt32());
            case MessageKind.Owner:
                return SetOwner(message.ReadUInt32(), message.ReadInt32());
            case MessageKind.State:
                return HearState(message);
            case MessageKind.Call:
                return HearCall(message);
            case MessageKind.Poses:
                HearPoses(message, areOwners: false);
                return true;
            case MessageKind.OwnersPoses:
                HearPoses(message, areOwners: true);
                return true;
            default:
                return false;
        }
    }

    private void Spawn(NetworkReader message)
    {
        uint netId = message.ReadUInt32();
        int owner = message.ReadInt32();
        int sceneNumber = message.ReadUInt16();
        uint template = message.ReadUInt32();
        var position = message.ReadVector3();
        var rotation = message.ReadQuaternion();
        var made = sceneNumber > 0 ? WakeSceneObject(sceneNumber) : Make(template, position, rotation);
        var identity = made.Get<NetworkIdentity>()!;
        // A pool may lend the same object again before the server's word of its end has come.
        Forget(identity);
        identity.Begin(netId);
        Objects.Add(identity);
        foreach (var part in identity.Parts)
            part.DeserializeSyncedValues(message, full: true);
        identity.Tell(static part => part.OnStartClient());
        identity.SetOwned(owner == ownId);
    }

    private GameObject Make(uint template, System.Numerics.Vector3 position, System.Numerics.Quaternion rotation)
    {
        var known = Manager.Templates.Find(template) ?? throw new InvalidOperationException("The server has spawned an unknown template.");
        return Manager.MakeObject(known, position, rotation);
    }

    private GameObject WakeSceneObject(int number)
    {
        var scene = Manager.World.SceneIdentities;
        if (number > scene.Count || !scene[number - 1].Exists())
            throw new InvalidOperationException($"The scene has no networked object {number}.");
        var found = scene[number - 1].Object;
        found.SetActive(true);
        return found;
    }

    private bool Despawn(uint netId)
    {
        if (Objects.Find(netId) is not { } identity)
            return false;
        Forget(identity);
        if (identity.SceneNumber > 0)
            identity.Object.SetActive(false);
        else
            Manager.RemoveObject(identity.Object);
        return true;
    }

    private bool SetOwner(uint netId, int owner)
    {
        Objects.Find(netId)?.SetOwned(owner == ownId);
        return true;
    }

    private bool HearCall(NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        int number = message.ReadByte();
        if (identity is null || part >= identity.Parts.Count || NetworkCall.Find(identity.Parts[part], number) is not { To: not null } call)
            return false;
        call.Invoke(identity.Parts[part], message, Server!);
        return true;
    }
}
