namespace Vorax.Campaign;

/// <summary>As fast as a rope can make one; a blink does not count.</summary>
public sealed class TopSpeedStunt : StuntBase
{
    private const float Speed = 110;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntTopSpeed;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_top_speed");

    public TopSpeedReport? GetReport() => report as TopSpeedReport;

    public override void Enter() => report = new TopSpeedReport();

    public override void Execute()
    {
        if (gameActive && player is { blinkActive: false, speed: >= Speed } && HasRested)
            TriggerStunt();
    }
}
