using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>One player as a list tells of him. Words are made anew only when his record has changed.</summary>
/// <param name="player">Whoever bears his name is still somebody else.</param>
/// <param name="number">How many came before him.</param>
public sealed class PlayerListEntry(NetworkedPlayer player, int number)
{
    private Told? toldFor;

    public NetworkedPlayer player { get; } = player;

    public string nameText => Record.nickName.Value ?? "---";

    public string levelText { get; private set; } = "";

    public string killsText { get; private set; } = "";

    /// <summary>His place or points in the event that one takes part in; empty for who does not.</summary>
    public string standingText { get; private set; } = "";

    public bool isHighlighted => player.IsOwned;

    /// <summary>Only those who build the game see that: anybody can take such a name.</summary>
    public bool isDeveloper =>
#if DEBUG
        PlatformManager.ValidateDeveloperUsername(nameText);
#else
        false;
#endif

    /// <summary>None where he has no microphone, or nobody could hear it.</summary>
    public VoicePlayer? voicePlayer => player.Identity is { } identity ? VoiceChatController.Instance?.voiceComms.Find(identity.NetId) : null;

    /// <summary>Who leads the event comes first, then the others as they came.</summary>
    internal int Rank { get; private set; }

    private NetworkedPlayerData Record => player.networkedPlayerData;

    public void ToggleMute()
    {
        if (voicePlayer is { } voice)
            voice.IsMuted = !voice.IsMuted;
    }

    internal void Update(IShownEvent? shared)
    {
        int place = shared?.GetPlayerPosition(player) ?? -1;
        Rank = (place < 0 ? short.MaxValue : place) * short.MaxValue + number;
        var now = new Told(Record.playerLevel.Value.level, Record.playerKillCount, place, place < 0 ? 0 : shared!.GetPlayerScore(player), GameSettingsManager.language);
        if (toldFor == now)
            return;
        toldFor = now;
        levelText = $"[{NumberFormatUtility.Level(now.Level)}]";
        killsText = Counted("online_kills", now.Kills);
        standingText = place < 0 ? "" : "- " + (shared!.isRace ? PlaceNames.Of(place) : now.Score.ToString(CultureInfo.InvariantCulture));
    }

    private static string Counted(string textId, int count)
    {
        var text = new LocalizableString(textId);
        text.variables.Add(new LocalizableString.Variable("NUMBER", count.ToString(CultureInfo.InvariantCulture)));
        return text.GetValue();
    }

    private readonly record struct Told(ulong Level, int Kills, int Place, int Score, LocalizationManager.Language Language);
}
