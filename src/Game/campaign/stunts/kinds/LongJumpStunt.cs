namespace Vorax.Campaign;

public sealed class LongJumpStunt : JumpStunt
{
    protected override bool IsFarEnough => (jumpDistance with { Y = 0 }).Length() > distance;

    public override LocalizableString hudOverlayNotificationString => Named("Long Jump");

    public LongJumpReport? GetReport() => report as LongJumpReport;

    public override void Enter()
    {
        base.Enter();
        report = new LongJumpReport();
    }
}
