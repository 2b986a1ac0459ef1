namespace Vorax.Places;

/// <summary>Whoever crosses the trail of its object is burnt. Its <see cref="TrailTrigger"/> tells of him.</summary>
public sealed class BurningTrail : Component, IMessageReceiver
{
    public float damage = 1;

    /// <summary>Seconds in which nobody is burnt again.</summary>
    public float pause = 0.8f;

    private double nextBurn;

    public void Receive(string message, object? argument)
    {
        if (Clock.Time < nextBurn || (argument as Body)?.Get<PlayerBody>() is not { } player)
            return;
        nextBurn = Clock.Time + pause;
        player.Damage(Get<PlayerEntity>(), DamageTypes.Other, damage);
    }
}
