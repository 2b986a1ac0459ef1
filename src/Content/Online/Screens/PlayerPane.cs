using System.Globalization;
using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>Everybody who is here on a pane of glass: name and level, standing in the event, kills; and a microphone that one can mute.</summary>
internal sealed class PlayerPane : Appearing
{
    private const int Rows = 16;
    private const float Margin = 0.1f;
    private const float Header = 0.27f;
    private const float RowHeight = 0.164f;
    private const float MicrophoneRoom = 0.17f;
    private const float KillsRoom = 0.4f;
    private const float StandingRoom = 0.24f;

    private static readonly Vector2 Size = new(1.8f, Header + Rows * RowHeight + 0.06f);
    private static readonly TextStyle Small = new(0.062f, MenuColors.Faint) { Anchor = TextAnchor.Middle };
    private static readonly TextStyle Name = new(0.08f, MenuColors.Ink) { Anchor = TextAnchor.Middle, HasTags = false };

    private readonly CutText[] names = [.. Enumerable.Range(0, Rows).Select(static _ => new CutText())];
    private PlayerList list = null!;
    private UIScrollList microphones = null!;
    private Caption count = null!;
    private Caption roundTrip = null!;
    private (int Players, int Milliseconds, LocalizationManager.Language Language) told;

    public override bool IsWanted
    {
        get => base.IsWanted;
        set
        {
            base.IsWanted = count.IsWanted = value;
            list.Enabled = value;
        }
    }

    public static PlayerPane Add(GameObject parent, Vector2 place)
    {
        var pane = Add<PlayerPane>(parent, "Players", place);
        pane.list = pane.Object.Add<PlayerList>();
        float line = Size.Y / 2 - 0.15f;
        float side = Size.X / 2 - Margin;
        var title = new TextStyle(0.084f, MenuColors.Light) { Align = TextAlign.Left, Tracking = 0.08f };
        pane.count = Caption.Write(pane.Object, "Count", new Vector2(-side, line), title, new Vector2(1.1f, 0.12f));
        pane.roundTrip = Caption.Write(pane.Object, "Round trip", new Vector2(side, line), Small with { Align = TextAlign.Right }, new Vector2(1.1f, 0.1f));
        var rows = new Vector2(0, -Header / 2 + 0.03f);
        pane.microphones = ScrollList.Add(pane.Object, "Microphones", rows, new Vector2(Size.X - 0.08f, Rows * RowHeight), Rows, pane.DrawMicrophone);
        pane.microphones.onPressed.Add(pane.Mute);
        pane.microphones.SetVisible(false);
        pane.IsWanted = false;
        return pane;
    }

    protected override void OnFrame()
    {
        // Without a voice service there is nothing to mute.
        bool hasVoices = IsWanted && VoiceChatController.Instance is { voiceComms.Players.Count: > 0 };
        if (microphones.isVisible != hasVoices)
            microphones.SetVisible(hasVoices);
        if (microphones.entryCount != list.entries.Count)
            microphones.SetEntries(list.entries.Count);
        roundTrip.IsWanted = IsWanted && Milliseconds > 0;
        if (IsWanted)
            Tell();
    }

    private static int Milliseconds => NetworkDiagnosticsManager.Instance is { ping.Count: > 0 } line ? line.lastPing : 0;

    private void Tell()
    {
        var now = (list.entries.Count, Milliseconds, GameSettingsManager.language);
        if (told == now)
            return;
        told = now;
        count.Words.Text.Text = Say("online_players", "COUNT", now.Count);
        // Friends come to the same server by its address.
        string server = World.Network is HeadlessNetworkManager session ? $"{new ServerAddress(session.Address, session.networkPort).ForFriends()} · " : "";
        roundTrip.Words.Text.Text = server + Say("online_round_trip", "MILLISECONDS", now.Milliseconds);
    }

    private static string Say(string textId, string what, int number)
    {
        var text = new LocalizableString(textId);
        text.variables.Add(new LocalizableString.Variable(what, number.ToString(CultureInfo.InvariantCulture)));
        return text.GetValue();
    }

    private void Mute(int row)
    {
        if (row < list.entries.Count)
            list.entries[row].ToggleMute();
    }

    protected override void Draw(Canvas canvas)
    {
        // As long as it has rows, from the top.
        float empty = (Rows - Math.Min(Rows, list.entries.Count)) * RowHeight;
        using (canvas.Move(new Vector2(0, -empty / 2)))
            GlassPanel.DrawPane(canvas, Size - new Vector2(0, empty), MenuColors.Light);
        for (int i = 0; i < Math.Min(Rows, list.entries.Count); i++)
        {
            var row = new Rect(-Size.X / 2 + 0.04f, -Size.Y / 2 + Header + i * RowHeight, Size.X - 0.08f, RowHeight);
            DrawRow(canvas, list.entries[i], row, i);
        }
    }

    private void DrawRow(Canvas canvas, PlayerListEntry entry, Rect row, int index)
    {
        GlassPanel.DrawRow(canvas, row, index, entry.isHighlighted);
        float middle = row.Center.Y;
        float left = row.X + 0.04f;
        // His colour in the air.
        canvas.Hexagon(new Vector2(left + 0.03f, middle), 0.032f, FlyerSuit.Colors.GetUniqueColor(entry.player.networkedPlayerData.uniqueColorID));
        left += 0.1f;
        float right = row.Right - (microphones.isVisible ? MicrophoneRoom : 0.05f);
        canvas.Text(entry.killsText, new Vector2(right, middle), Small with { Align = TextAlign.Right });
        right -= KillsRoom;
        if (entry.standingText.Length > 0)
        {
            canvas.Text(entry.standingText, new Vector2(right, middle), Small with { Align = TextAlign.Right, Color = MenuColors.Gold });
            right -= StandingRoom;
        }
        var color = entry.isHighlighted ? MenuColors.Gold : entry.isDeveloper ? MenuColors.Light : MenuColors.Ink;
        float levelWidth = TextMetrics.Measure(entry.levelText, Small).X + 0.05f;
        string name = names[index].Fit(entry.nameText, Name, right - left - levelWidth);
        float width = canvas.Text(name, new Vector2(left, middle), Name with { Color = color }).X;
        canvas.Text(entry.levelText, new Vector2(left + width + 0.035f, middle), Small);
    }

    private void DrawMicrophone(Canvas canvas, int row, Rect area, bool isHovered)
    {
        if (row >= list.entries.Count || list.entries[row].voicePlayer is not { } voice)
            return;
        var place = new Vector2(area.Right - MicrophoneRoom / 2, area.Center.Y);
        var color = voice.IsMuted ? MenuColors.Danger : voice.IsSpeaking ? MenuColors.Gold.Lit(1.6f) : MenuColors.Faint.WithAlpha(isHovered ? 1 : 0.45f);
        canvas.Icon(Icons.Sound, place, 0.085f, color, voice.IsSpeaking && !voice.IsMuted ? TextWeight.Bold : TextWeight.Regular);
        if (voice.IsMuted)
            canvas.Line(place + new Vector2(-0.034f, -0.034f), place + new Vector2(0.034f, 0.034f), 0.01f, color);
    }
}
