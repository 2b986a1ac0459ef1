namespace Vorax.Engine;

internal abstract partial class NetworkSide
{
    private readonly List<NetworkIdentity> changed = [];

    /// <summary>A value of the object has been set here and waits to be sent.</summary>
    public void Mark(NetworkIdentity identity)
    {
        if (identity.HasChanged)
            return;
        identity.HasChanged = true;
        changed.Add(identity);
    }

    /// <summary>Brings the other end up to date about one object, so that what is sent next finds it as it was here.</summary>
    public virtual void SendState(NetworkIdentity identity)
    {
        if (!identity.HasChanged)
            return;
        identity.HasChanged = false;
        foreach (var part in identity.Parts)
        {
            if (!part.State.HasChanges)
                continue;
            SendState(identity, part);
            part.State.ForgetChanges();
        }
    }

    protected abstract void SendState(NetworkIdentity identity, NetworkComponent part);

    protected void SendChanges()
    {
        for (int i = 0; i < changed.Count; i++)
        {
            if (changed[i].IsSpawned)
                SendState(changed[i]);
        }
        changed.Clear();
    }

    protected NetworkWriter BeginState(NetworkIdentity identity, NetworkComponent part)
    {
        var state = Begin(MessageKind.State);
        state.Write(identity.NetId);
        state.Write((byte)part.Index);
        return state;
    }
}
