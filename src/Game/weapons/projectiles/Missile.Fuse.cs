namespace Vorax.Weapons;

// What sets it off near a player. On a server he is elsewhere: then counts where he truly was, and where he saw it.
public partial class Missile
{
    /// <summary>Seconds for which he sees it before it can strike him, and some for a line that loses a message.</summary>
    private const float SecondsOfWarning = 0.75f;

    private SphereCollider? feeler;
    private Touch? fuse;

    private static Threats? ThreatsToPlayers => EntityManager.Instance?.threats;

    // Only players meet this layer.
    private void FindFeeler()
    {
        var balls = new List<SphereCollider>();
        Object.GetAllInChildren(balls, includeInactive: true);
        feeler = balls.Find(static ball => ball.Object.Layer == Layers.EnemyTouch);
    }

    private void KeepFuse()
    {
        if (feeler is null || ThreatsToPlayers is not { } threats || Get<NetworkIdentity>() is not { IsSpawned: true } identity)
            return;
        double now = World.Network!.Time;
        if (fuse is null)
        {
            fuse = new Touch(identity, Vector3.Zero, feeler.Radius, GoOffNear) { by = this, from = now + SecondsOfWarning };
            threats.Add(fuse);
        }
        fuse.until = now;
    }

    // It has flown on since he met it.
    private void GoOffNear(PlayerBody whom)
    {
        if (!isAlive || fuse is null || detonated)
            return;
        if (Get<NetworkIdentity>()?.PlaceAt(fuse.met) is { } there)
            Position = there.Position;
        blastMoment = fuse.met;
        Detonate(true);
    }

    // His own screen shows at once what the server is going to say.
    private void Foretell(PlayerEntity struck)
    {
        if (struck == EntityManager.Instance?.player && !playDetonationEffect && shownMoment - activity.Start > SecondsOfWarning)
            GlobalEvents.Instance?.foretold.Add(new Blow(this, null, damageType, health));
    }
}
