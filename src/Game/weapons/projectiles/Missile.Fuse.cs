namespace Vorax.Weapons;

// What sets it off near a player. On a server he is elsewhere: then counts where he truly was, and where he saw it.
public partial class Missile
{
    /// <summary>Seconds for which he sees it before it can strike him, and some for a line that loses a message.</summary>
    private const float SecondsOfWarning = 0.8f;

    /// <summary>So much nearer than it reaches he has to come: then its blast strikes him for certain.</summary>
    private const float Spare = 2;

    private SphereCollider? feeler;
    private Touch? fuse;

    private static Threats? ThreatsToPlayers => EntityManager.Instance?.threats;

    // Also when a wall or a shot sets it off.
    protected override bool mayStrikePlayers => ThreatsToPlayers is null || TimeManager.moment >= activity.Start + SecondsOfWarning;

    // Only players meet this layer.
    private void FindFeeler()
    {
        var balls = new List<SphereCollider>();
        Object.GetAllInChildren(balls, includeInactive: true);
        feeler = balls.Find(static ball => ball.Object.Layer == Layers.EnemyTouch);
    }

    private void KeepFuse()
    {
        if (feeler is null || !Layers.Has(detonationLayerMask, Layers.Player) || ThreatsToPlayers is not { } threats || Get<NetworkIdentity>() is not { IsSpawned: true } identity)
            return;
        double now = World.Network!.Time;
        if (fuse is null)
        {
            fuse = new Touch(identity, Vector3.Zero, Math.Max(feeler.Radius, range - Spare), GoOffNear) { by = this };
            threats.Add(fuse);
        }
        // Whomever it turns to is warned as well.
        fuse.from = activity.Start + SecondsOfWarning;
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
        if (struck == EntityManager.Instance?.player && !playDetonationEffect && activity.What == Flies && shownMoment - activity.Start > SecondsOfWarning)
            GlobalEvents.Instance?.foretold.Add(new Blow(this, null, damageType, health));
    }
}
