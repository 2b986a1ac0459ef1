/*
 * Sends the changed values of parts whose object this client owns, and reads into its parts those
 * that the server sends.
 */
namespace Vorax.Engine;

internal sealed partial class ClientSide
{
    protected override void SendState(NetworkIdentity identity, NetworkComponent part)
    {
        // Somebody else may steer it by now.
        if (!identity.IsOwned)
            return;
        var state = BeginState(identity, part);
        part.SerializeSyncedValues(state, full: false);
        Server?.Append(state.Written);
    }

    private bool HearState(NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        // The index comes from the message and is checked before use; false reports that the
        // message named nothing known here.
        if (identity is null || part >= identity.Parts.Count)
            return false;
        identity.Parts[part].DeserializeSyncedValues(message, full: false);
        return true;
    }
}
