using Anchors = Vorax.Content.Hud.HudPart.Anchors;

namespace Vorax.Content.Hud;

/// <summary>Enemies left, points, multiplier and time in one row at the upper edge.</summary>
internal static class MatchFigures
{
    private const float Line = 58;
    private const float Beside = 270;

    /// <summary>To be added to the scene of a match.</summary>
    public static void Add(GameObject match)
    {
        var root = new GameObject("Figures", match);
        var figures = root.Add<WallUI>();
        var points = HudText.Add(root, "Points", Anchors.Top, new Vector2(0, Line), 46, MatchColors.Ink);
        points.Hop = 0.16f;
        points.Rest = 0.75f;
        figures.pointsText = points;
        var shards = HudText.Add(root, "Multiplier", Anchors.Top, new Vector2(0, Line + 42), 28, MatchColors.Gold);
        shards.Hop = 0.5f;
        figures.shardText = shards;
        var enemies = HudText.Add(root, "Enemies", Anchors.Top, new Vector2(-Beside, Line), 30, MatchColors.Ink);
        enemies.Sign = Icons.Skull;
        enemies.Hop = 0.3f;
        figures.enemiesText = enemies;
        root.Add<Starter>();
    }

    public static HudText AddTime(GameObject hud) => MatchClock.Add(hud, new Vector2(Beside, Line));

    /// <summary>The figures show from the first move on.</summary>
    private sealed class Starter : Component
    {
        protected override void OnStart()
        {
            if (GameManager.Instance is { } match)
                match.OnGameStart += Show;
        }

        protected override void OnDestroy()
        {
            if (GameManager.Instance is { } match)
                match.OnGameStart -= Show;
        }

        private void Show(LevelData? level) => Get<WallUI>()!.Show();
    }
}
