namespace Vorax.Entities;

/// <summary>
/// A place that enemies belong to: where they fly, whom they hunt there, and who leaves with whom. What they call up belongs to it,
/// too. At home each scene has one.
/// </summary>
public partial class Ground
{
    /// <summary>Where things appear and enemies fly about.</summary>
    public Bounds box;

    /// <summary>Where players come back who fall here.</summary>
    public GameObject? returnPlace;

    /// <summary>Everything of a wave has been spawned.</summary>
    public readonly AuthoredEvent onWaveSpawned = new();
    public readonly AuthoredEvent onWaveComplete = new();

    /// <summary>The scene's own ground, for whatever is no enemy.</summary>
    public static Ground? home => SpawnManager.Instance?.ground;

    /// <summary>How many enemies that came by themselves are here.</summary>
    public int enemyCount { get; internal set; }

    /// <summary>Whose <see cref="Spawn"/> is under way: whoever begins his life in it belongs there.</summary>
    internal static Ground? Calling => World.Current.Shared<Call>().Ground;

    /// <summary>Whom an enemy hunts that has no other target.</summary>
    public virtual PlayerBody? ChoosePrey(GrappleEnemy hunter) => EntityManager.Instance?.player.OrNone();

    /// <summary>How many players fight here.</summary>
    public virtual int company => 1;

    /// <summary>Many players may be here: who belongs here hunts none of them for life.</summary>
    public virtual bool isShared => false;

    /// <summary>Whether somebody is where those can get at him who belong here.</summary>
    public virtual bool Holds(PlayerBody player) => true;

    /// <summary>Whether one who belongs here may hurt that player.</summary>
    public virtual bool LetsHurt(PlayerBody player) => true;

    /// <summary>Whether that player is near enough to hurt one who belongs here.</summary>
    public virtual bool IsReachedBy(PlayerBody attacker, GrappleEnemy struck) => true;

    /// <summary>What a blow counts that is about to strike one who belongs here.</summary>
    public virtual Blow Weigh(GrappleEnemy struck, in Blow blow) => blow;

    /// <summary>The place itself, or the last one before it where those may rush who belong here.</summary>
    public virtual Vector3 HoldInside(Vector3 place) => place;

    /// <summary>False for whom nobody here should go on hunting.</summary>
    public virtual bool MayBeHunted(PlayerBody player) => true;

    /// <summary>Somebody has hit one who belongs here.</summary>
    public virtual void Remember(PlayerBody attacker) { }

    /// <summary>False where one who belongs here must not go after his prey any farther.</summary>
    public virtual bool LetsFollow(Vector3 from, Vector3 to) => true;

    /// <summary>Takes something from its pool that belongs here from its first moment. Where others decide nothing comes.</summary>
    public GameObject? Spawn(Template? template, Vector3 place, Quaternion rotation)
    {
        if (!World.Current.IsDecidedHere)
            return null;
        var call = World.Current.Shared<Call>();
        var last = call.Ground;
        call.Ground = this;
        try
        {
            return SimplePool.Spawn(template, place, rotation);
        }
        finally
        {
            call.Ground = last;
        }
    }

    private sealed class Call
    {
        public Ground? Ground;
    }
}
