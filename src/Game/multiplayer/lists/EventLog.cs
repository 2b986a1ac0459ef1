using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>Tells the player what he has earned, a line each, the newest below.</summary>
public sealed class EventLog : Component
{
    public GameObject entryContainer = null!;
    public Template eventLogEntryPrefab = null!;

    /// <summary>Metres from line to line.</summary>
    public float lineHeight = 0.12f;

    private NetworkedXPController? earnings;

    protected override void OnFrame()
    {
        if (earnings.Exists() || EntityManager.Instance?.networkedPlayer?.controller is not { } own)
            return;
        earnings = own.xp;
        earnings.OnPlayerXPGained += TellXP;
        earnings.OnPlayerLevelGained += TellLevel;
    }

    protected override void OnDestroy()
    {
        if (!earnings.Exists())
            return;
        earnings.OnPlayerXPGained -= TellXP;
        earnings.OnPlayerLevelGained -= TellLevel;
    }

    public EventLogEntry CreateEntry()
    {
        foreach (var older in entryContainer.Children)
            older.LocalPosition += new Vector3(0, lineHeight, 0);
        var line = SimplePool.Spawn(eventLogEntryPrefab);
        line.SetParent(entryContainer);
        line.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        line.LocalScale = Vector3.One;
        return line.Get<EventLogEntry>()!;
    }

    private void TellXP(ulong gained) => Tell("online_xp_gained", "XP", gained);

    private void TellLevel(PlayerLevel level) => Tell("online_level_reached", "LEVEL", level.level);

    private void Tell(string textId, string what, ulong number)
    {
        var text = new LocalizableString(textId);
        text.variables.Add(new LocalizableString.Variable(what, number.ToString(CultureInfo.InvariantCulture)));
        CreateEntry().AddString(text.GetValue());
    }
}
