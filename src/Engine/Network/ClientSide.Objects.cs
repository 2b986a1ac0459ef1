/*
 * Keeps the client's networked objects in line with what the server says: HandleObject passes each
 * kind of message to the method that creates, removes, shows or hands over an object, or gives
 * values and calls to its parts. A spawn concerns a whole group of identities, whose ids count up
 * from the first one's. In the other direction Gather sends changes and poses up to about twenty
 * times a second, once the server has accepted this client and the clock is set.
 */
namespace Vorax.Engine;

internal sealed partial class ClientSide
{
    private const double SecondsPerSnapshot = 0.05;

    /// <summary>Keeps rounding from moving a snapshot by a whole frame.</summary>
    private const double Allowed = 0.001;

    /// <summary>
    /// What the server said of each member of the group that is being spawned, at the same index as
    /// in Group. Spawn clears it, Begin fills it and HideAbsent reads it.
    /// </summary>
    private readonly List<Presence> presences = [];
    private double nextSnapshot;

    /// <summary>The object has gone on this client, whether or not the server said so.</summary>
    public void Forget(NetworkIdentity identity)
    {
        // Objects is asked first, so a second call for the same object does nothing and nobody
        // hears of the stop twice.
        if (!Objects.Remove(identity))
            return;
        foreach (var member in identity.Group)
        {
            if (!member.IsWith(identity))
                continue;
            Objects.Remove(member);
            member.Tell(static part => part.OnStopClient());
        }
        // A loop of its own, so that every OnStopClient has run before the first End. It goes
        // backwards, so that a member leaving the group would not make it skip another.
        for (int i = identity.Group.Count - 1; i >= 0; i--)
        {
            if (identity.Group[i].IsWith(identity))
                identity.Group[i].End();
        }
    }

    protected override void Gather()
    {
        if (Now < nextSnapshot - Allowed || Server is not { IsAuthenticated: true } server || !clock.IsSet)
            return;
        // Counted from the planned moment, so that small delays do not add up: planned for 1.00
        // and sent at 1.01, the next is due at 1.05 and not at 1.06. After a pause until 2.00 it
        // is 2.00, so at most one is made up for, not twenty.
        nextSnapshot = Math.Max(nextSnapshot + SecondsPerSnapshot, Now);
        SendChanges();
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
            case MessageKind.Shown:
                return Show(message.ReadUInt32(), message.ReadBool());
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
        // Scene objects are numbered from 1 up; 0 says that the object is made from a template.
        var made = sceneNumber > 0 ? WakeSceneObject(sceneNumber) : Make(template, position, rotation);
        var identity = made.Get<NetworkIdentity>()!;
        identity.FindGroup();
        int count = message.ReadByte();
        // Ids and values are matched to members by their place in the group. With another count
        // the rest of the message would be read into the wrong members.
        if (identity.Group.Count != count)
        {
            TakeAway(identity);
            throw new InvalidOperationException($"{made} has {identity.Group.Count} identities here and {count} on the server.");
        }
        presences.Clear();
        // With 40 as the first id, three members get 40, 41 and 42. One that is gone uses up its
        // number too, or those after it would be off by one.
        foreach (var member in identity.Group)
            Begin(member, netId++, identity, message);
        // Starts only after all members have read their values, so a part may look at its
        // neighbours in OnStartClient.
        foreach (var member in identity.Group)
            member.Tell(static part => part.OnStartClient());
        SetOwned(identity, owner);
        HideAbsent(identity);
    }

    private void Begin(NetworkIdentity member, uint netId, NetworkIdentity host, NetworkReader message)
    {
        var presence = (Presence)message.ReadByte();
        presences.Add(presence);
        // The message holds no values for such a member; reading on would take the next one's
        // bytes.
        if (presence == Presence.Gone)
            return;
        member.Begin(netId, host);
        Objects.Add(member);
        if (presence == Presence.Shown)
            member.Object.SetActive(true);
        // Nothing in the message marks where a part's values end. Each part has to read just what
        // was written for it, in the same order.
        foreach (var part in member.Parts)
            part.DeserializeSyncedValues(message, full: true);
    }

    // Only now: what is hidden has been created, too, and hears of its start like the others.
    private void HideAbsent(NetworkIdentity host)
    {
        // From the end, so that the indexes still to come match presences even if removing an
        // object shortens the group.
        for (int i = presences.Count - 1; i >= 0; i--)
        {
            var member = host.Group[i];
            if (presences[i] == Presence.Hidden)
                member.Object.SetActive(false);
            else if (presences[i] == Presence.Gone)
                Manager.RemoveObject(member.Object);
        }
    }

    private GameObject Make(uint template, System.Numerics.Vector3 position, System.Numerics.Quaternion rotation)
    {
        var known = Manager.Templates.Find(template) ?? throw new InvalidOperationException("The server has spawned an unknown template.");
        return Manager.MakeObject(known, position, rotation);
    }

    private GameObject WakeSceneObject(int number)
    {
        var scene = Manager.World.SceneIdentities;
        // Number 3 is index 2. An object that no longer exists here is refused like a number
        // beyond the list.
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
        TakeAway(identity);
        return true;
    }

    private void TakeAway(NetworkIdentity identity)
    {
        Remove(identity);
        // A scene object is switched off as well, and a later spawn can wake it by its number.
        if (identity.SceneNumber > 0)
            identity.Object.SetActive(false);
    }

    private bool Show(uint netId, bool isShown)
    {
        // An id that is not known here is passed over, and the message still counts as handled,
        // unlike in Despawn.
        Objects.Find(netId)?.Object.SetActive(isShown);
        return true;
    }

    private bool SetOwner(uint netId, int owner)
    {
        if (Objects.Find(netId) is { } identity)
            SetOwned(identity, owner);
        return true;
    }

    private void SetOwned(NetworkIdentity identity, int owner)
    {
        foreach (var member in identity.Group)
        {
            // Members of the group that are not with this identity keep the owner they have.
            if (member.IsWith(identity))
                member.SetOwned(owner == ownId);
        }
    }

    private bool HearCall(NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        int number = message.ReadByte();
        // Both numbers come out of the message. The order of the tests matters: part is compared
        // with the count before Parts is indexed with it.
        if (identity is null || part >= identity.Parts.Count || NetworkCall.Find(identity.Parts[part], number) is not { To: not null } call)
            return false;
        call.Invoke(identity.Parts[part], message, Server!);
        return true;
    }
}
