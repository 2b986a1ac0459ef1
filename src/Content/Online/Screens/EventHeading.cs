using Vorax.Content.Hud;
using Anchors = Vorax.Content.Hud.HudPart.Anchors;

namespace Vorax.Content.Online;

/// <summary>
/// Two lines at the upper edge, whatever is on: how long it lasts, what it is and which place one has; and what there is to say about it.
/// What waits for a key stands below the aim, where no figure of a fight is: it is gone after seconds.
/// </summary>
internal sealed class EventHeading : Component
{
    private const float Line = 58;
    private const float StatusLine = 106;
    private const float QuestionBelowMiddle = 310;
    private const float RoomOfTitle = 480;
    private const float RoomOfStatus = 1100;

    /// <summary>From the end of the title to the middle of time and place.</summary>
    private const float ToTime = 92;
    private const float ToPlace = 78;

    private (string Whole, string Shown) fitted = ("", "");
    private HudText title = null!;
    private HudText time = null!;
    private HUDTimer timer = null!;
    private HudText place = null!;
    private HudText status = null!;
    private HudText question = null!;

    private static PlayerHUDController? Hud => EntityManager.Instance?.player.OrNone()?.hudController;

    public static void Add(GameObject hud)
    {
        var heading = new GameObject("Event heading", hud).Add<EventHeading>();
        heading.title = HudText.Add(heading.Object, "Title", Anchors.Top, new Vector2(0, Line), 32, MatchColors.Ink);
        heading.time = MatchClock.Add(heading.Object, new Vector2(0, Line));
        heading.time.IsWanted = static _ => true;
        heading.timer = heading.time.Object.Add<HUDTimer>();
        heading.timer.tmp = heading.time;
        heading.place = HudText.Add(heading.Object, "Place", Anchors.Top, new Vector2(0, Line), 34, MatchColors.Gold);
        heading.place.Hop = 0.5f;
        heading.status = HudText.Add(heading.Object, "Status", Anchors.Top, new Vector2(0, StatusLine), 29, MatchColors.Light);
        heading.status.Room = RoomOfStatus;
        heading.status.Hop = 0.06f;
        heading.question = HudText.Add(heading.Object, "Question", Anchors.Middle, new Vector2(0, QuestionBelowMiddle), 40, MatchColors.Light);
        heading.question.HasPlate = true;
        heading.question.Room = RoomOfStatus;
        heading.question.Hop = 0.06f;
    }

    protected override void OnFrame()
    {
        string said = Hud?.status ?? "";
        bool isAsking = GameEventManager.Instance is { isAsking: true };
        question.Text = isAsking ? said : said == "" ? Hud?.hint ?? "" : "";
        status.Text = isAsking ? "" : said;
        if (Hud?.gameEvent is not { } shared)
        {
            title.Text = place.Text = "";
            timer.Disable();
            return;
        }
        title.Text = Fit(shared.title);
        timer.SetEnabled(shared.remainingTime >= 0);
        timer.UpdateValue(new HUDTimer.TimeData((float)Clock.Time, shared.remainingTime));
        int position = shared.hasLeader && EntityManager.Instance!.networkedPlayer is { } own ? shared.GetPlayerPosition(own) : -1;
        place.Text = position < 0 ? "" : PlaceNames.Of(position);
        float half = TextMetrics.Measure(title.Text, title.Style).X / 2;
        time.Place.X = -half - ToTime;
        place.Place.X = half + ToPlace;
    }

    // Whose event it is may be a long name; what it is must be read.
    private string Fit(string whole)
    {
        if (fitted.Whole == whole)
            return fitted.Shown;
        string shown = whole;
        string name = FindName(whole);
        for (int letters = name.Length - 1; letters > 0 && TextMetrics.Measure(shown, title.Style).X > RoomOfTitle; letters--)
            shown = whole.Replace(name, name[..letters].TrimEnd() + "…");
        fitted = (whole, shown);
        return shown;
    }

    private static string FindName(string title)
    {
        string found = "";
        foreach (var player in EntityManager.Instance?.networkedPlayers ?? [])
        {
            if (player.networkedPlayerData.nickName.Value is { } name && name.Length > found.Length && title.Contains(name, StringComparison.Ordinal))
                found = name;
        }
        return found;
    }
}
