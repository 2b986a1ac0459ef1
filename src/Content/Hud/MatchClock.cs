namespace Vorax.Content.Hud;

/// <summary>
/// The time of the match, where time counts. In its last seconds it beats; where surviving is all, it is golden once that is
/// won.
/// </summary>
internal sealed class MatchClock : HudText
{
    public static HudText Add(GameObject hud, Vector2 place)
    {
        var clock = Add<MatchClock>(hud, "Time", Anchors.Top, place, 30, MatchColors.Ink);
        clock.Sign = Icons.Clock;
        clock.IsRestless = true;
        clock.Rest = 0.7f;
        clock.IsWanted = static _ => WallUI.shouldShowTimer && WallUI.shouldShowWallUI;
        return clock;
    }

    private static bool HasSurvived =>
        !LevelSettings.mods.noEnemies && GameManager.Instance is { gameMode: GameManager.GameMode.Survival, gameTime: > GameSessionInfo.survivalModeMinimumTime };

    protected override void Draw(Canvas canvas)
    {
        float pulse = Presence.TimePulse;
        var calm = HasSurvived ? MatchColors.Gold : MatchColors.Ink;
        Style.Color = Color.Lerp(calm, Presence.TimeDanger > 0 ? MatchColors.Danger : MatchColors.Gold, Math.Max(pulse, Presence.TimeDanger));
        using var beat = canvas.Move(Vector2.Zero, scale: 1 + 0.35f * pulse * pulse);
        base.Draw(canvas);
    }
}
