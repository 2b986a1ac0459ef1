namespace Vorax.Places;

/// <summary>Heals whoever flies through it.</summary>
public class HealthPickup : Pickup
{
    public int healAmount = 3;

    /// <summary>Nobody has to fetch it.</summary>
    public override WaveHold waveHold => WaveHold.None;

    // Its trigger keeps the size that it was given.
    protected override void OnCreate() => Get<RendererColorManager>()?.SetVulnerableState(true);

    public override void Collect(GameObject collector)
    {
        collector.Get<PlayerBody>()?.Heal(healAmount);
        base.Collect(collector);
    }

    protected override void RegisterSelf() { }

    protected override void UnregisterSelf() { }
}
