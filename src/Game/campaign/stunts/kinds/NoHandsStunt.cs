namespace Vorax.Campaign;

/// <summary>A long flight without any rope.</summary>
public sealed class NoHandsStunt : StuntBase
{
    public float secondsSinceLastGrappleThreshold = 9;

    /// <summary>Metres a second: whoever is slower lies somewhere, as on a safety net.</summary>
    private const float LeastSpeed = 3;

    private float timeFlightBegan;
    private bool triggeredStuntSinceLastGrapple;
    private GrapplePlayer? heard;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntNoHands;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_no_hands");

    public NoHandsReport? GetReport() => report as NoHandsReport;

    public override void Reset()
    {
        base.Reset();
        timeFlightBegan = Now;
        triggeredStuntSinceLastGrapple = false;
    }

    public override void Enter()
    {
        report = new NoHandsReport();
        heard = player;
        if (heard is not null)
            heard.OnRespawn += Reset;
        if (GameManager.Instance is { } match)
            match.OnGameStateSet += GameManager_OnGameStateSet;
    }

    public override void Exit()
    {
        if (heard is not null)
            heard.OnRespawn -= Reset;
        if (GameManager.Instance is { } match)
            match.OnGameStateSet -= GameManager_OnGameStateSet;
    }

    private void GameManager_OnGameStateSet(GameManager.GameState state)
    {
        if (state == GameManager.GameState.Active)
            Reset();
    }

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
        if (rig.speed < LeastSpeed)
            timeFlightBegan = Now;
        bool isFree = Now - Math.Max(rig.timeSinceLastGrapple, timeFlightBegan) >= secondsSinceLastGrappleThreshold;
        triggeredStuntSinceLastGrapple &= isFree;
        if (isFree && HasRested && !triggeredStuntSinceLastGrapple)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        triggeredStuntSinceLastGrapple = true;
    }
}
