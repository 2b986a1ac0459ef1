namespace Vorax.Player;

/// <summary>An enemy's bullet: it strikes one player, once.</summary>
/// <param name="way">From its barrel to its wall.</param>
public sealed class Bolt : Threat
{
    /// <summary>From the middle of its way to that of a player: his own width and its own.</summary>
    private const float Reach = 1.25f;

    private readonly Way way;
    private readonly float damage;

    public Bolt(PlayerEntity? by, in Way way, float damage)
    {
        (this.by, this.way, this.damage) = (by, way, damage);
        (from, until) = (way.Start, way.End);
    }

    /// <summary>Told when it strikes, so that all see its end.</summary>
    public Action? Struck { get; init; }

    public override bool Meets(in Way player) => way.Nearest(player) <= Reach;

    public override void Strike(PlayerBody whom, in Way player)
    {
        isSpent = true;
        Struck?.Invoke();
        whom.Damage(new Blow(whom, by, DamageTypes.Projectile, damage) { Point = way.From });
    }
}
