using Vorax.Content.Hud;

namespace Vorax.Content.Online;

/// <summary>Whoever else speaks and can be heard, by name, at the left edge.</summary>
internal sealed class Speakers : HudPart
{
    private const int Most = 4;
    private const float FromLeft = 84;
    private const float FromMiddle = 150;
    private const float LineHeight = 38;
    private const float Room = 300;

    private static readonly TextStyle Style = new(26, MatchColors.Ink)
    {
        Anchor = TextAnchor.Middle, HasTags = false, Outline = Color.Black.WithAlpha(0.75f), OutlineWidth = 0.15f,
    };

    private readonly CutText[] names = [new(), new(), new(), new()];

    public static void Add(GameObject hud) => new GameObject("Speakers", hud).Add<Speakers>();

    // In the menu the list shows it.
    protected override float Shown => VoiceChatController.Instance is { voiceComms.IsAnybodyHeard: true } && !PauseMenuController.holdsView ? 1 : 0;

    protected override void Draw(Canvas canvas)
    {
        int line = 0;
        foreach (var voice in VoiceChatController.Instance!.voiceComms.Players)
        {
            if (line == Most || voice is not { IsSpeaking: true, IsMuted: false, IsLocal: false } || Find(voice.Speaker) is not { } speaking)
                continue;
            var place = new Vector2(FromLeft - canvas.Width / 2, FromMiddle + line * LineHeight);
            var color = FlyerSuit.Colors.GetUniqueColor(speaking.uniqueColorID);
            canvas.Icon(Icons.Sound, place - new Vector2(26, 0), 24, Color.Lerp(color, Color.White, 0.35f));
            canvas.Text(names[line++].Fit(speaking.nickName.Value ?? "", Style, Room), place, Style);
        }
    }

    private static NetworkedPlayerData? Find(uint speaker)
    {
        foreach (var player in EntityManager.Instance?.networkedPlayers ?? [])
        {
            if (player.Identity?.NetId == speaker)
                return player.networkedPlayerData;
        }
        return null;
    }
}
