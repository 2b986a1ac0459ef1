namespace Vorax.Campaign;

/// <summary>Enemies killed by flying into them.</summary>
public sealed class WreckingBallStunt : KillStunt
{
    private const int Kills = 5;

    private int meleeKillCount;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntWreckingBall;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_wrecking_ball");

    protected override void Judge(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        if (killer is GrapplePlayer && damageType == DamageTypes.Melee && ++meleeKillCount >= Kills)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        meleeKillCount = 0;
    }
}
