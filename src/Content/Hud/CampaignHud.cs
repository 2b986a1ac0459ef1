using Anchors = Vorax.Content.Hud.HudPart.Anchors;

namespace Vorax.Content.Hud;

/// <summary>What rides on the player: a thin ring around the aim, one line for news, subtitles.</summary>
internal static class CampaignHud
{
    private const int MissileMarks = 3;

    public static void AddTo(GameObject rig, GrapplePlayer player)
    {
        var hud = new GameObject("HUD", rig);
        HudMotion.AddTo(hud, World.Current.Shared<HudPresence>());
        var controller = hud.Add<PlayerHUDController>();
        controller.healthBarController = HudRing.AddHealth(hud, player);
        controller.slowmoBar = HudRing.AddSlowMotion(hud);
        controller.zipEnergyController = AddZips(hud);
        controller.speedText = AddSpeed(hud);
        controller.timerText = MatchFigures.AddTime(hud);
        controller.gameModeText = AddMode(hud);
        controller.textOverlayText = NewsLine.Add(hud);
        controller.countdown = Countdown.AddTitled(hud);
        controller.missileWarnings = AddMissileWarnings(hud);
        InkOnEyes.Add(hud, player);
        StreakArc.Add(hud, player);
        rig.GetInChildren<PauseMenuController>(includeInactive: true)!.unpauseCountdownText = Countdown.Add(hud);
        Subtitles.Add(hud);
        rig.Add<MotionVignette>().player = player;
    }

    // Over everything else of the upper edge, small: who knows it does not read it again.
    private static TextLocalizationController AddMode(GameObject hud)
    {
        var mode = HudText.Add(hud, "Mode", Anchors.Top, new Vector2(0, 22), 24, MatchColors.Ink);
        mode.Rest = 0.7f;
        // An event says what it is itself.
        mode.IsWanted = static _ => EntityManager.Instance?.player.OrNone()?.hudController is not { gameEvent: not null };
        return mode.Object.Add<TextLocalizationController>();
    }

    private static ZipEnergyController AddZips(GameObject hud)
    {
        var count = HudText.Add(hud, "Zips", Anchors.Middle, new Vector2(112, 104), 26, MatchColors.Light);
        count.Sign = Icons.Zip;
        count.Hop = 0.5f;
        count.IsWanted = static presence => presence.HasZips;
        var zips = count.Object.Add<ZipEnergyController>();
        zips.textMesh = count;
        return zips;
    }

    private static HudText AddSpeed(GameObject hud)
    {
        var speed = HudText.Add(hud, "Speed", Anchors.Middle, new Vector2(-112, 104), 26, MatchColors.Ink);
        speed.Sign = Icons.Speed;
        speed.IsRestless = true;
        return speed;
    }

    private static MissileWarnings AddMissileWarnings(GameObject hud)
    {
        var warnings = hud.Add<MissileWarnings>();
        for (int i = 0; i < MissileMarks; i++)
            warnings.missileIndicators.Add(MissileMark.Add(hud));
        return warnings;
    }
}
