namespace Vorax.Campaign;

/// <summary>Thrown from wall to wall.</summary>
public sealed class PinballStunt : StuntBase
{
    private const int Rebounds = 3;
    private const float LongestPause = 2;

    private int playerRebounds;
    private float playerReboundedTime;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntPinball;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_pinball");

    public override void Enter()
    {
        base.Enter();
        if (EntityManager.Instance is { } registry)
            registry.OnReboundReported += EntityManager_OnReboundReported;
    }

    public override void Exit()
    {
        if (EntityManager.Instance is { } registry)
            registry.OnReboundReported -= EntityManager_OnReboundReported;
    }

    private void EntityManager_OnReboundReported(ReboundSurface surface, PlayerEntity rebounded)
    {
        if (!surface.Exists() || surface.arenaBounds || rebounded is not GrapplePlayer)
            return;
        playerRebounds = Now - playerReboundedTime > LongestPause ? 1 : playerRebounds + 1;
        playerReboundedTime = Now;
        if (playerRebounds >= Rebounds)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        playerRebounds = 0;
    }
}
