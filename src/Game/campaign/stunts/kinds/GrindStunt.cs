namespace Vorax.Campaign;

/// <summary>Sliding along the level without losing speed.</summary>
public sealed class GrindStunt : StuntBase
{
    public float velocityRequirement = 10;
    public float contactDurationRequirement = 1;

    private float contactDuration;

    public override LocalizableString hudOverlayNotificationString => Named("Grind");

    public GrindReport? GetReport() => report as GrindReport;

    public override void Enter() => report = new GrindReport();

    public override void Exit() => contactDuration = 0;

    public override void Execute()
    {
        if (!gameActive || player is not { } rig)
            return;
        bool grinds = rig.environmentContacts.Count > 0 && rig.speed > velocityRequirement;
        contactDuration = grinds ? contactDuration + FrameTime : 0;
        if (contactDuration >= contactDurationRequirement)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        contactDuration = 0;
    }
}
