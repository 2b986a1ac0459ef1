namespace Vorax.Engine;

internal sealed partial class ClientSide
{
    private bool HearState(NetworkReader message)
    {
        var identity = Objects.Find(message.ReadUInt32());
        int part = message.ReadByte();
        if (identity is null || part >= identity.Parts.Count)
            return false;
        identity.Parts[part].DeserializeSyncedValues(message, full: false);
        return true;
    }
}
