using static Vorax.Entities.PlayerEntity;

namespace Vorax.Content.Match;

/// <summary>What a player may not find out by himself, and the strip below a board that tells it.</summary>
internal static class Tips
{
    public static readonly TipListData All =
        new(Tip("pull"), Tip("release"), Tip("ram"), Tip("shards"),
            Tip("zip", static () => UnlockManager.hasZip), Tip("slowmo", static () => UnlockManager.hasSlowmo),
            Tip("walls"), Tip("zombies", Met(PlayerEntityType.Zombie)), Tip("flocks", Met(PlayerEntityType.Elite)), Tip("shields", Met(PlayerEntityType.Elite)));

    private static readonly Vector2 Size = new(2.5f, 0.3f);

    private static TipListData.TipInfo Tip(string name, Func<bool>? isEarned = null) => new($"tip_{name}_title", $"tip_{name}") { isEarned = isEarned };

    private static Func<bool> Met(PlayerEntityType kind) => () => CodexProgressManager.IsEnemyUnlocked(kind);

    /// <param name="y">The middle of the strip, from the middle of the board.</param>
    public static TipsController Add(GameObject parent, float y)
    {
        var strip = Board.Add(parent, "Tip", Size, MenuColors.Gold);
        strip.LocalPosition = new Vector3(0, y, 0);
        var tips = strip.Add<TipsController>();
        tips.tipTitleText = Board.WriteText(strip, "tip_heading", new Vector2(0, 0.065f), new TextStyle(0.06f, MenuColors.Gold) { Align = TextAlign.Center, Tracking = 0.06f });
        tips.tipTitleText.localizableString.variables.Add(new LocalizableString.Variable("TITLE", ""));
        tips.tipDescriptionText = Board.WriteText(strip, "", new Vector2(0, -0.055f), new TextStyle(0.07f, MenuColors.Ink) { Align = TextAlign.Center });
        return tips;
    }
}
