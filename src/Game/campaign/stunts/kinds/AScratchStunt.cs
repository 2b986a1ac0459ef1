namespace Vorax.Campaign;

/// <summary>Several mines survived.</summary>
public sealed class AScratchStunt : StuntBase
{
    private const int Mines = 3;

    private int minesHit;
    private GrapplePlayer? heard;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_a_scratch");

    public override void Enter()
    {
        base.Enter();
        heard = player;
        if (heard is not null)
            heard.OnDamageReported += GrapplePlayer_OnDamageReported;
    }

    public override void Exit()
    {
        if (heard is not null)
            heard.OnDamageReported -= GrapplePlayer_OnDamageReported;
    }

    private void GrapplePlayer_OnDamageReported(PlayerEntity? damaging, PlayerEntity damaged, DamageTypes damageType, float damage)
    {
        if (damageType != DamageTypes.Grenade || damaging is not ProximityGrenade)
            return;
        minesHit++;
        Log.Info($"{minesHit} have hit the player");
        if (minesHit >= Mines)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        minesHit = 0;
    }
}
