namespace Vorax.Multiplayer;

/// <summary>
/// The bowl in the middle of a hub, where a giant fights whoever comes in. Its rim is for coming back to life and watching: nobody is
/// hunted there who does not shoot, and nobody shoots from farther away.
/// </summary>
public sealed class GiantsGround : HubGround
{
    /// <summary>On the map, from the middle: up to there a giant hunts everybody, however high or low.</summary>
    private const float Open = 150;

    /// <summary>The same for whoever has just hurt him. Hits from farther away count nothing.</summary>
    private const float Farthest = 250;

    /// <summary>Whoever stands on the rim is there as well, if only to watch.</summary>
    private const float Seats = 195;

    /// <summary>Nobody rushes on beyond it.</summary>
    private const float Rim = 165;

    private const double SecondsWeighed = 600;

    private readonly HarmShares shares = new();
    private GrappleEnemy? giantHere;
    private double came;

    public GiantsGround() => grudge = 10;

    /// <summary>Who fights here now; harm done to him and his parts is weighed.</summary>
    public GrappleEnemy? giant
    {
        get => giantHere.OrNone();
        set
        {
            giantHere = value;
            shares.Clear();
            shares.limit = value?.Get<HarmLimit>()?.inTenSeconds ?? float.PositiveInfinity;
            came = lastHarm = value?.Clock.Time ?? 0;
        }
    }

    /// <summary>Game time at which a player last hurt him.</summary>
    public double lastHarm { get; private set; }

    public override int company
    {
        get
        {
            int count = 0;
            foreach (var player in EntityManager.Instance?.players ?? [])
                count += MayBeHunted(player) ? 1 : 0;
            return Math.Max(1, count);
        }
    }

    /// <param name="sawIt">Whoever swings wide for a moment does not lose sight of it.</param>
    public bool IsSeenFrom(Vector3 place, bool sawIt) => FromMiddle(place) <= (sawIt ? Farthest : Seats);

    public override bool Holds(PlayerBody player)
    {
        if (player.isAside)
            return false;
        float distance = FromMiddle(player.Position);
        return distance <= Open || (distance <= Farthest && HasHit(player));
    }

    public override bool LetsHurt(PlayerBody player) => giant is null || Holds(player);

    public override bool IsReachedBy(PlayerBody attacker, GrappleEnemy struck) =>
        FromMiddle(attacker.Position) <= Farthest || WholeOf(struck) != giant;

    public override Vector3 HoldInside(Vector3 place)
    {
        float distance = FromMiddle(place);
        return distance <= Rim ? place : Vector3.Lerp(middle with { Y = place.Y }, place, Rim / distance);
    }

    // A giant's salvo is for all. And whoever hides behind a rock is still there.
    public override PlayerBody? ChoosePrey(GrappleEnemy hunter) =>
        hunter is Missile { findsOwnPrey: true } ? ChooseAny() : base.ChoosePrey(hunter) ?? EntityManager.Instance?.FindNearestPlayer(hunter.Position, this);

    public override Blow Weigh(GrappleEnemy struck, in Blow blow)
    {
        // What armour swallows is nobody's harm.
        if (blow.By?.owner is not PlayerBody attacker || !struck.canBeHurt || WholeOf(struck) != giant)
            return blow;
        double now = attacker.Clock.Time;
        lastHarm = now;
        float weight = shares.Add(attacker, blow.Amount, now);
        // Whoever comes late sees him fall, too.
        return now - came > SecondsWeighed ? blow : blow with { Amount = blow.Amount * weight, weight = weight };
    }

    public override bool MayBeHunted(PlayerBody player) => player is { isAlive: true, invulnerable: false } && Holds(player);

    // Turrets stand on the shield around him.
    private static GrappleEnemy WholeOf(GrappleEnemy part)
    {
        while ((part.carrier ?? part.Object.Parent?.Get<EnemyShield>()?.bearer) is { } whole)
            part = whole;
        return part;
    }

    private PlayerBody? ChooseAny()
    {
        PlayerBody? chosen = null;
        int count = 0;
        foreach (var candidate in EntityManager.Instance?.players ?? [])
        {
            if (MayBeHunted(candidate) && World.Current.Random.Range(0, ++count) == 0)
                chosen = candidate;
        }
        return chosen;
    }

    private float FromMiddle(Vector3 place) => new Vector2(place.X - middle.X, place.Z - middle.Z).Length();
}
