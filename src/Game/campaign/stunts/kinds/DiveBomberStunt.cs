namespace Vorax.Campaign;

/// <summary>Has a word and a voice, and no rule yet by which anybody could perform it.</summary>
public sealed class DiveBomberStunt : StuntBase
{
    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntDiveBomber;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_dive_bomber");
}
