namespace Vorax.Player;

/// <summary>An enemy's bullet: it strikes one player, once. Whoever fires many uses them again.</summary>
/// <param name="struck">Told when it strikes, so that all see its end.</param>
/// <param name="over">Told when it can strike nobody any more.</param>
public sealed class Bolt(Action<Bolt> struck, Action<Bolt> over) : Threat
{
    /// <summary>From the middle of its way to that of a player: his own width and its own.</summary>
    private const float Reach = 1.25f;

    private Way way;
    private float damage;

    /// <summary>Of the bullet that clients show.</summary>
    public int name { get; private set; }

    /// <param name="flight">From its barrel to its wall.</param>
    public Bolt Fire(PlayerEntity? shooter, in Way flight, float harm, int bullet)
    {
        (by, way, damage, name) = (shooter, flight, harm, bullet);
        (from, until, isSpent) = (way.Start, way.End, false);
        return this;
    }

    public override bool Meets(in Way player) => way.Nearest(player) <= Reach;

    public override void Strike(PlayerBody whom, in Way player)
    {
        isSpent = true;
        struck(this);
        whom.Damage(new Blow(whom, by, DamageTypes.Projectile, damage) { point = way.From });
    }

    public override void End() => over(this);
}
