namespace Vorax.Campaign;

/// <summary>A golden tracer that dies as soon as it has come.</summary>
public sealed class ForesightStunt : KillStunt
{
    private const float LongestLife = 3;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntForesight;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_foresight");

    protected override void Judge(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        if (killed is GoldenVoraxUnit && Now - killed.birthTime < LongestLife)
            TriggerStunt();
    }
}
