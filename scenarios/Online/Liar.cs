namespace Vorax.Scenarios;

/// <summary>Tells the server of hits that never were, always in the same way.</summary>
internal sealed class Liar(GrapplePlayer player, Lie kind, Action<int> tell)
{
    /// <summary>As often as two hands may fire, so that his shots themselves are believed.</summary>
    private const double Between = 0.08;

    /// <summary>From his false barrel to the victim, and from himself to it.</summary>
    private const float Point = 12;
    private const float Afar = 10;

    /// <summary>Who stands nearer behind the wall could have been struck at its edge.</summary>
    private const float DeepBehindWall = 5;

    private readonly List<NetworkedPlayer> victims = [];
    private BulletProjectileData lastHit;
    private uint lastStruck;
    private double next;
    private int told;

    /// <summary>Keeps his latest true hit, to tell of it again.</summary>
    public void Remember(BulletProjectileData shot, uint struck) => (lastHit, lastStruck) = (shot, struck);

    public void Play()
    {
        double now = player.World.Network!.Time;
        if (now < next || player is not { isAlive: true } || EntityManager.Instance is not { networkedPlayer.Identity: { } self } registry)
            return;
        victims.Clear();
        foreach (var other in registry.networkedPlayers)
        {
            if (other.Identity != self && other.avatar is { } avatar && avatar.Get<PlayerEntity>() is { isAlive: true })
                victims.Add(other);
        }
        if (victims.Count == 0)
            return;
        var victim = victims[told % victims.Count];
        told++;
        if (Invent(victim, self, now) is not { } shot)
            return;
        var body = victim.avatar!.Identity!;
        int hash = shot.HitHash(victim.Identity!.NetId);
        tell(hash);
        GlobalEvents.Instance!.ReportHit(hash, self, new BodyReference(body, 0), body.Position, Vector3.UnitY, Sight.AgeOf(body, now));
        next = now + Between;
    }

    /// <summary>The bullet with which he says to have hit; none: there is no occasion for his lie right now.</summary>
    private BulletProjectileData? Invent(NetworkedPlayer victim, NetworkIdentity self, double now)
    {
        var eyes = player.eyes.Position;
        var there = victim.avatar!.Position;
        switch (kind)
        {
            case Lie.ThroughWall when player.World.Physics.Linecast(eyes, there, out var wall, LevelSettings.environmentLayerMask)
                && Vector3.Distance(wall.Point, there) > DeepBehindWall:
                return Fire(self, now, eyes, there);
            case Lie.FromAfar when Vector3.Distance(eyes, there + Vector3.UnitY * Point) > Afar:
                return Fire(self, now, there + Vector3.UnitY * Point, there);
            // Both hands have just fired.
            case Lie.TooFast:
                Fire(self, now, eyes, eyes + Vector3.UnitY);
                Fire(self, now + 1e-5, eyes, eyes + Vector3.UnitY);
                return Fire(self, now + 2e-5, eyes, there);
            // The one that it struck, or somebody else.
            case Lie.Twice when lastStruck != 0 && (told % 2 == 0 || victim.Identity!.NetId != lastStruck):
                return lastHit;
            case Lie.ForOthers when GlobalEvents.Instance!.bullets is [.., { isOwn: false } bullet]:
                return bullet.data;
            default:
                return null;
        }
    }

    private static BulletProjectileData Fire(NetworkIdentity self, double time, Vector3 from, Vector3 at)
    {
        var shot = new BulletProjectileData(
            self, time, 0, from, Maths.LookRotation(Vector3.Normalize(at - from)), GlobalEvents.BulletSpeed, Vector3.Zero, damage: 100);
        GlobalEvents.Instance!.FireBulletProjectile(shot);
        return shot;
    }
}

internal enum Lie
{
    ThroughWall,

    /// <summary>From a barrel that stands beside the victim.</summary>
    FromAfar,

    /// <summary>Faster than the guns fire.</summary>
    TooFast,

    /// <summary>A bullet that has struck already.</summary>
    Twice,

    /// <summary>With somebody else's bullet.</summary>
    ForOthers,
}
