namespace Vorax.Player;

/// <summary>A ball that rides on an enemy and hurts whom it meets. Players see him late, and so count where they saw it.</summary>
/// <param name="offset">From the middle of its host, turned with him.</param>
/// <param name="hurt">Decides how often it may.</param>
public sealed class Touch : Threat
{
    private const float PlayerRadius = 0.8f;

    private readonly NetworkIdentity host;
    private readonly Vector3 offset;
    private readonly float reach;
    private readonly Action<PlayerBody> hurt;
    private readonly int life;

    public Touch(NetworkIdentity host, Vector3 offset, float radius, Action<PlayerBody> hurt)
    {
        (this.host, this.offset, this.hurt) = (host, offset, hurt);
        reach = radius + PlayerRadius;
        life = SimplePool.UseOf(host.Object);
        isSeenLate = true;
    }

    /// <summary>When the last one was nearest to it that it met.</summary>
    public double met { get; private set; }

    public override bool Meets(in Way player)
    {
        // A pool has sent him out anew: whoever stands where he appears has never met him.
        if (SimplePool.UseOf(host.Object) != life)
        {
            isSpent = true;
            return false;
        }
        double start = Math.Max(player.Start, from);
        double end = Math.Min(player.End, until);
        if (end < start || PlaceAt(start) is not { } first || PlaceAt(end) is not { } last
            || new Way(start, end, first, last).Nearest(player, out double moment) > reach)
            return false;
        met = moment;
        return true;
    }

    public override void Strike(PlayerBody whom, in Way player) => hurt(whom);

    private Vector3? PlaceAt(double time) =>
        host.PlaceAt(time) is { } there ? there.Position + Vector3.Transform(offset, there.Rotation) : null;
}
