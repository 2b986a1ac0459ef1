namespace Vorax.Places;

/// <summary>One of the tokens that a collection level asks for.</summary>
public class CollectionTokenPickup : Pickup
{
    private const float easyModeLifetimeMultiplier = 0.65f;
    private const float hardModeLifetimeMultiplier = 100;

    public readonly PickupLook look = new();

    public override void Initialize()
    {
        base.Initialize();
        look.ShowOne();
    }

    protected override void OnFrame() => look.Blink(this);

    protected override IEnumerator<Wait> DoLifetimeTimer(float lifeTime) =>
        base.DoLifetimeTimer(lifeTime * LevelSettings.difficulty.Choose(easyModeLifetimeMultiplier, 1, hardModeLifetimeMultiplier));

    public override void Collect(GameObject collector)
    {
        ScoreManager.Instance?.EarnLevelPoints(1);
        if (EntityManager.Instance?.player.OrNone() is { } player)
            World.Sound.Post("Player_UI_Play_Collect", player.Object);
        base.Collect(collector);
    }

    public override void Kill()
    {
        look.Hide();
        base.Kill();
    }

    protected override void RegisterSelf() => EntityManager.Instance?.RegisterCollectionToken(this);

    protected override void UnregisterSelf() => EntityManager.Instance?.UnregisterCollectionToken(this);
}
