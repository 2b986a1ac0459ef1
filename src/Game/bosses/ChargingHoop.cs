namespace Vorax.Bosses;

/// <summary>Fills up the energy and the zips of a player who dares to fly through it.</summary>
public sealed class ChargingHoop : Component
{
    private const float Cooldown = 3;

    /// <summary>Somebody was charged.</summary>
    public readonly AuthoredEvent onCharge = new();

    private double nextCharge;

    protected override void OnTriggerEnter(Collider mine, Collider other)
    {
        if (Clock.Time < nextCharge || other.Body?.Object.Get<PlayerBody>() is not { } player)
            return;
        nextCharge = Clock.Time + Cooldown;
        // Others fill up theirs in their own world.
        if (player is GrapplePlayer rig)
        {
            rig.AddSlowmoTimeNormalized(1);
            rig.ResetZips();
        }
        onCharge.Raise();
    }
}
