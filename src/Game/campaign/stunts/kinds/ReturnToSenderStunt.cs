namespace Vorax.Campaign;

/// <summary>A missile that kills the one who fired it.</summary>
public sealed class ReturnToSenderStunt : KillStunt
{
    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntReturnSender;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_return_to_sender");

    // A blast is put down to whoever fired, a touch to the missile itself.
    protected override void Judge(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        if (damageType == DamageTypes.Missile && killed is Grunt && killer?.owner == killed)
            TriggerStunt();
    }
}
