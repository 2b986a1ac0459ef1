namespace Vorax.Engine;

internal sealed partial class ServerSide
{
    private readonly List<NetworkIdentity> changed = [];

    public void Mark(NetworkIdentity identity)
    {
        if (identity.HasChanged)
            return;
        identity.HasChanged = true;
        changed.Add(identity);
    }

    /// <summary>Brings clients up to date about one object, so that what is sent next finds it as it was here.</summary>
    public void SendState(NetworkIdentity identity)
    {
        if (!identity.IsAnnounced)
        {
            Announce(identity);
            return;
        }
        if (!identity.HasChanged)
            return;
        identity.HasChanged = false;
        for (int i = 0; i < identity.Parts.Count; i++)
        {
            var part = identity.Parts[i];
            if (!part.HasChanges)
                continue;
            var state = Begin(MessageKind.State);
            state.Write(identity.NetId);
            state.Write((byte)i);
            part.SerializeSyncedValues(state, full: false);
            part.ForgetChanges();
            SendToReady(state.Written);
        }
    }

    private void SendChanges()
    {
        for (int i = 0; i < changed.Count; i++)
        {
            if (changed[i].IsSpawned)
                SendState(changed[i]);
        }
        changed.Clear();
    }
}
