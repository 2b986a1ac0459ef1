namespace Vorax.Player;

/// <summary>A blast: it strikes each player once who was in reach when he saw it.</summary>
public sealed class Burst : Threat
{
    private readonly Vector3 center;
    private readonly float range;
    private readonly Action<PlayerBody> hurt;
    private readonly List<PlayerBody> struck = [];

    public Burst(double moment, Vector3 center, float range, Action<PlayerBody> hurt)
    {
        (this.center, this.range, this.hurt) = (center, range, hurt);
        from = until = moment;
        isSeenLate = true;
    }

    public override bool Meets(in Way player) => Vector3.DistanceSquared(player.At(from), center) <= range * range;

    public override void Strike(PlayerBody whom, in Way way)
    {
        // Two pieces of a way share the moment between them.
        if (struck.Contains(whom))
            return;
        struck.Add(whom);
        hurt(whom);
    }
}
