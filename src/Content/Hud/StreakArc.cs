namespace Vorax.Content.Hud;

/// <summary>How long the kill streak still lasts: a golden arc below the aim that closes.</summary>
internal sealed class StreakArc : HudPart
{
    private const float Longest = 4;
    private const float HalfLength = 38;

    private GrapplePlayer player = null!;

    public static void Add(GameObject hud, GrapplePlayer player) => new GameObject("Kill streak", hud).Add<StreakArc>().player = player;

    protected override void Draw(Canvas canvas)
    {
        if (!player.killStreakActive)
            return;
        float half = HalfLength * Math.Clamp(player.killStreakRemainingTime / Longest, 0, 1);
        canvas.Arc(Vector2.Zero, HudRing.Radius, 5, 180 - half, 180 + half, MatchColors.Gold);
        canvas.Arc(Vector2.Zero, HudRing.Radius + 4, 14, 180 - half, 180 + half, new Paint(MatchColors.Gold.WithAlpha(0.3f), MatchColors.Gold.WithAlpha(0.3f)) { Blur = 10 });
    }
}
