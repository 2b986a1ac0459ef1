namespace Vorax.Engine;

internal sealed partial class ServerSide
{
    public override void SendState(NetworkIdentity identity)
    {
        if (identity.IsAnnounced)
            base.SendState(identity);
        else
            Announce(identity);
    }

    protected override void SendState(NetworkIdentity identity, NetworkComponent part)
    {
        // He is told apart from all others only when he has set something himself.
        var owner = part.State.OwnerKnowsMore ? identity.Owner : null;
        var state = BeginState(identity, part);
        part.SerializeSyncedValues(state, full: false);
        foreach (var client in Connections)
        {
            if (client.IsReady && client != owner)
                client.Append(state.Written);
        }
        if (owner is not { IsReady: true } || !part.State.HasChangesForOwner)
            return;
        state = BeginState(identity, part);
        part.State.WriteForOwner(state);
        owner.Append(state.Written);
    }

    private bool HearState(Connection sender, NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        if (identity is null || identity.Owner != sender || part >= identity.Parts.Count)
            return false;
        identity.Parts[part].State.ReadFromOwner(message);
        return true;
    }
}
