namespace Vorax.Campaign;

/// <summary>A pocket full of shards.</summary>
public class CollectorStunt : StuntBase
{
    private bool collected;

    protected virtual int shards => 50;

    public override AudioManager.Announcement announcement => AudioManager.Announcement.StuntCollector;

    public override LocalizableString hudOverlayNotificationString => Named("hud_overlay_notification_stunt_collector");

    public override void Enter()
    {
        base.Enter();
        ScoreManager.Instance?.onShardsChanged.Add(ScoreManager_OnShardsChanged);
    }

    public override void Exit() => ScoreManager.Instance?.onShardsChanged.Remove(ScoreManager_OnShardsChanged);

    private void ScoreManager_OnShardsChanged(int multiplier)
    {
        if (multiplier >= shards && !collected)
            TriggerStunt();
    }

    public override void TriggerStunt()
    {
        base.TriggerStunt();
        collected = true;
    }
}
