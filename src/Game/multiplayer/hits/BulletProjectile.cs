namespace Vorax.Multiplayer;

/// <summary>
/// A bullet as a client shows it. It is where the shared time says; one of somebody else leaves the barrel that is seen here, and is on its
/// true way a moment later.
/// </summary>
public sealed class BulletProjectile : Component
{
    /// <summary>Seconds until it is where it truly is.</summary>
    private const double CatchingUp = 0.1;

    private const float NearMiss = 15;

    /// <summary>Metres in which its streak grows to its length, so that none of it is seen behind the barrel.</summary>
    private const float FullStreak = 7;

    /// <summary>Left where it meets a wall that has no answer of its own.</summary>
    public Template? sparks;

    private Vector3 barrel;
    private Vector3 fromBarrel;
    private double shownSince;
    private Hit? wall;
    private bool hasWhistled;

    public BulletProjectileData data { get; private set; }

    public Way way { get; private set; }

    /// <summary>One's own is tested on this screen.</summary>
    public bool isOwn { get; private set; }

    /// <summary>Shared time up to which it has been tested.</summary>
    public double testedUntil { get; set; }

    /// <param name="barrel">Where it is seen to leave.</param>
    public void Fire(in BulletProjectileData shot, in Way way, Hit? wall, Vector3 barrel, bool isOwn, double now)
    {
        (data, this.way, this.wall, this.isOwn) = (shot, way, wall, isOwn);
        this.barrel = isOwn ? way.From : barrel;
        fromBarrel = isOwn ? Vector3.Zero : barrel - way.At(now);
        shownSince = now;
        testedUntil = shot.serverTime;
        hasWhistled = isOwn;
        Place(now);
    }

    /// <summary>Goes on. False: it has come to its end.</summary>
    public bool Fly(double now)
    {
        if (now >= way.End)
        {
            if (wall is { } met)
                Strike(met);
            return false;
        }
        Place(now);
        Whistle();
        return true;
    }

    // Each machine shows all bullets: none needs to tell the others.
    private void Strike(in Hit met)
    {
        if (met.Object.OrNone()?.Get<ImpactableSurface>() is { } surface)
            surface.DoImpact(way.To, met.Normal);
        else
            SimplePool.Spawn(sparks, way.To, Maths.LookRotation(met.Normal));
    }

    private void Place(double now)
    {
        float left = (float)Math.Max(0, 1 - (now - shownSince) / CatchingUp);
        Position = way.At(now) + fromBarrel * (left * left);
        Object.LocalScale = new Vector3(1, 1, Math.Clamp(Vector3.Distance(Position, barrel) / FullStreak, 0.01f, 1));
    }

    private void Whistle()
    {
        if (hasWhistled || EntityManager.Instance?.player.OrNone() is not { } player || Vector3.Distance(player.eyes.Position, Position) > NearMiss)
            return;
        hasWhistled = true;
        World.Sound.Post("Play_Bullet_Near_Miss", Object);
    }
}
