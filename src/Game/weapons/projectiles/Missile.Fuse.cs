namespace Vorax.Weapons;

// Near a player it goes off, but not before he has had the time to see it.
public partial class Missile
{
    /// <summary>Seconds for which he sees it before it can strike him, and some for a line that loses a message.</summary>
    private const float SecondsOfWarning = 0.8f;

    /// <summary>So much nearer than it reaches he has to come: then its blast strikes him for certain.</summary>
    private const float Spare = 2;

    private SphereCollider? feeler;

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
        // Whomever it turns to is warned as well.
        if (feeler is not null && Layers.Has(detonationLayerMask, Layers.Player) && KeepFuse(Math.Max(feeler.Radius, range - Spare)) is { } fuse)
            fuse.from = activity.Start + SecondsOfWarning;
    }

    // His own screen shows at once what the server is going to say.
    private void Foretell(PlayerEntity struck)
    {
        if (struck == EntityManager.Instance?.player && activity.What == Flies && shownMoment - activity.Start > SecondsOfWarning)
            GlobalEvents.Instance?.foretold.Add(new Blow(this, null, damageType, health));
    }
}
