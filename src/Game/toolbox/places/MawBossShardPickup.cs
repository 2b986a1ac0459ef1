namespace Vorax.Toolbox;

/// <summary>A shard that the maw leaves; it only exists in that fight.</summary>
public class MawBossShardPickup : Pickup
{
    public readonly PickupLook look = new();

    public override void Initialize()
    {
        base.Initialize();
        look.ShowOne();
    }

    public override void Collect(GameObject collector)
    {
        World.Sound.Post("Player_UI_Play_Collect", Object);
        base.Collect(collector);
    }

    public override void Kill()
    {
        look.Hide();
        base.Kill();
    }

    protected override void RegisterSelf() { }

    protected override void UnregisterSelf() { }
}
