namespace Vorax.Campaign;

/// <summary>Close to the sun.</summary>
public sealed class IcarusStunt : StuntBase
{
    private const float Height = 280;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntIcarus;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_icarus");

    public IcarusReport? GetReport() => report as IcarusReport;

    public override void Enter() => report = new IcarusReport();

    public override void Execute()
    {
        if (gameActive && player is { } rig && rig.Position.Y >= Height && HasRested)
            TriggerStunt();
    }
}
