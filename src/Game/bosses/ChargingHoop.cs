namespace Vorax.Bosses;

/// <summary>Fills up the energy and the zips of a player who dares to fly through it.</summary>
public sealed class ChargingHoop : Component
{
    private const float Cooldown = 3;

    /// <summary>This machine's player was charged.</summary>
    public readonly AuthoredEvent onCharge = new();

    private double nextCharge;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        // Others are charged in their own world.
        if (Clock.Time < nextCharge || other.Body?.Object.Get<GrapplePlayer>() is not { } player)
            return;
        nextCharge = Clock.Time + Cooldown;
        player.AddSlowmoTimeNormalized(1);
        player.ResetZips();
        onCharge.Raise();
    }
}
