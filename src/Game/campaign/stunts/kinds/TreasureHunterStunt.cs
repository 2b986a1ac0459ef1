namespace Vorax.Campaign;

/// <summary>Twice as many as a collector has.</summary>
public sealed class TreasureHunterStunt : CollectorStunt
{
    protected override int shards => 100;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntTreasureHunter;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_treasure_hunter");
}
