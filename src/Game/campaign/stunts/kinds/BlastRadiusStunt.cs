namespace Vorax.Campaign;

/// <summary>One mine that takes several enemies with it.</summary>
public sealed class BlastRadiusStunt : KillStunt
{
    private const int Kills = 3;

    private int enemiesKilled;
    private float enemyKilledTime;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntBlastRadius;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_blast_radius");

    protected override void Judge(PlayerEntity? killer, PlayerEntity killed, DamageTypes damageType)
    {
        if (damageType != DamageTypes.Grenade || killer is not ProximityGrenade || killed is not GrappleEnemy)
            return;
        enemiesKilled = Now == enemyKilledTime ? enemiesKilled + 1 : 1;
        enemyKilledTime = Now;
        if (enemiesKilled >= Kills)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        enemiesKilled = 0;
    }
}
