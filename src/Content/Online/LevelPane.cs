using Vorax.Content.Menus;

namespace Vorax.Content.Online;

/// <summary>The player's own level and how far it is to the next one. What a visit has brought runs in when he comes back.</summary>
internal sealed class LevelPane : Appearing, IFillElement
{
    private const float Thickness = 0.028f;
    private const float ToWords = 0.12f;

    /// <summary>It stands before the sun of some places.</summary>
    private static readonly TextStyle Words = new(0.1f, MenuColors.Ink) { Outline = Color.Black.WithAlpha(0.9f), OutlineWidth = 0.16f };

    private float length;

    public float fill { get; set; }

    /// <param name="place">The left end of the bar.</param>
    public static void Add(GameObject parent, Vector2 place, float length, AuthoredEvent<bool> shown)
    {
        var bar = Add<LevelPane>(parent, "Level bar", place + new Vector2(length / 2, 0));
        bar.length = length;
        var words = Caption.Say(parent, "online_level", place + new Vector2(0, ToWords), Words, new Vector2(length, 0.12f));
        var level = bar.Object.Add<PlayerLevelUI>();
        level.levelText = words.Words.Object.Get<TextLocalizationController>()!;
        level.levelText.localizableString.variables.Add(new LocalizableString.Variable("LEVEL", ""));
        level.levelBarFill = bar;
        shown.Add(visible =>
        {
            bar.IsWanted = words.IsWanted = visible;
            if (visible)
                bar.World.Shared<Memory>().Show(level);
        });
    }

    protected override void Draw(Canvas canvas)
    {
        var room = Rect.Around(Vector2.Zero, length, Thickness);
        canvas.Box(room, MenuColors.DeepGlass.WithAlpha(0.9f), Thickness / 2);
        canvas.Frame(room, 0.004f, MenuColors.Light.WithAlpha(0.6f), Thickness / 2);
        canvas.Box(room with { Width = length * fill }, MenuColors.Gold, Thickness / 2);
    }

    /// <summary>What he has seen last, through all scenes.</summary>
    private sealed class Memory
    {
        private PlayerLevel? told;

        public void Show(PlayerLevelUI level)
        {
            var now = PersistentData.data.playerLevel;
            level.AnimateToLevel(told ?? now, now);
            told = now;
        }
    }
}
