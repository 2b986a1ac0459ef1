namespace Vorax.Campaign;

/// <summary>A wide arc on one hold.</summary>
public sealed class LongSwing : StuntBase
{
    public float distance = 75;

    private Vector3 lastFreePosition;
    private bool swingTriggered;

    public override LocalizableString hudOverlayNotificationString => Named("Long Swing");

    public LongSwingReport? GetReport() => report as LongSwingReport;

    public override void Enter()
    {
        lastFreePosition = player?.Position ?? lastFreePosition;
        swingTriggered = false;
        report = new LongSwingReport();
    }

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
        if (!rig.isHooked || rig.environmentContacts.Count > 0)
        {
            lastFreePosition = rig.Position;
            swingTriggered = false;
        }
        else if (!swingTriggered && ((rig.Position - lastFreePosition) with { Y = 0 }).Length() > distance)
        {
            TriggerStunt();
        }
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        swingTriggered = true;
    }
}
