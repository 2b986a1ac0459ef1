using Announcement = Vorax.AudioManager.Announcement;
using Environments = Vorax.Campaign.LevelData.LevelEnvironments;

namespace Vorax.Campaign;

/// <summary>Skimming whatever lies below the place, and coming out of it alive.</summary>
public sealed class WetFeetStunt : StuntBase
{
    private const string Text = "hud_overlay_notification_stunt_wet_feet_";
    private const float Height = 15;
    private const float LeastTime = 0.5f;

    private float chargeAmount;

    public override Announcement announcement => GameManager.Instance?.levelData?.levelEnvironment switch
    {
        null => Announcement.None,
        Environments.City => Announcement.StuntCloudSurfer,
        Environments.Volcano => Announcement.StuntFireWalker,
        Environments.Desert => Announcement.StuntMuadib,
        Environments.Electro => Announcement.StuntElectricSlide,
        _ => Announcement.StuntWetFeet,
    };

    public override LocalizableString hudOverlayNotificationString => Named(Text + GameManager.Instance?.levelData?.levelEnvironment switch
    {
        Environments.Desert => 2,
        Environments.City => 3,
        Environments.Electro => 4,
        Environments.Volcano => 5,
        _ => 1,
    });

    public WetFeetReport? GetReport() => report as WetFeetReport;

    public override void Enter() => report = new WetFeetReport();

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
        chargeAmount = rig.Position.Y <= Height ? chargeAmount + FrameTime : 0;
        if (chargeAmount >= LeastTime && HasRested)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        chargeAmount = 0;
    }
}
