namespace Vorax.Campaign;

public sealed class HighJumpStunt : JumpStunt
{
    protected override bool IsFarEnough => jumpDistance.Y > distance;

    public override LocalizableString hudOverlayNotificationString => Named("High Jump");

    public HighJumpReport? GetReport() => report as HighJumpReport;

    public override void Enter()
    {
        base.Enter();
        report = new HighJumpReport();
    }
}
