namespace Vorax.Scenarios;

/// <summary>Flies at somebody, always as fast, and shoots at him all the while without ever missing by his own fault.</summary>
internal sealed class PassingShooter(GrapplePlayer player, ScriptedActions keys)
{
    /// <summary>Metres to him: what goes off in the shooter's hand must not reach him, and he must be in reach of the lightning.</summary>
    private const float Nearest = 32;
    private const float Farthest = 50;

    /// <summary>Whoever he shoots at may sway so far.</summary>
    private const float Slack = 7;

    /// <summary>Seconds for which he flies beyond that before he begins anew.</summary>
    private const float RunUp = 0.6f;

    /// <summary>Seconds after which he looks for a better place, even if he has hung still.</summary>
    private const float LongestTry = 3;

    /// <summary>Seconds for which he stays where somebody has left him behind: a boss that turns to him comes to rest.</summary>
    private const float Patience = 1;

    /// <summary>Seconds until a server believes that he is where he has begun anew.</summary>
    private const float Settling = 0.25f;

    private const float AimedWell = 4;

    /// <summary>Seconds.</summary>
    private const float LeadOfSway = 0.25f;

    /// <summary>Share of what he sees in one frame that he believes of somebody's speed: places come in steps.</summary>
    private const float Attention = 0.25f;

    private readonly Gaze gaze = new(player, keys, 0);
    private GunHand hand = new(player, keys);
    private PlayerHand.HandObjects weapon;
    private Func<GameObject?>? findPrey;
    private Func<Vector3> findWay = null!;
    private Vector3 way;
    private Vector3 velocity;
    private float speed;
    private Vector3? seenAt;
    private double begunAt;

    /// <param name="gun">What he holds in his right hand.</param>
    /// <param name="find">Finds whom he shoots at, as he sees him.</param>
    /// <param name="ahead">Finds the direction in which nothing is between them.</param>
    /// <param name="metresPerSecond">Towards him.</param>
    /// <param name="sways">Whether he only moves to and fro.</param>
    public void Begin(PlayerHand.HandObjects gun, Func<GameObject?> find, Func<Vector3> ahead, float metresPerSecond, bool sways)
    {
        (weapon, findPrey, findWay, speed) = (gun, find, ahead, metresPerSecond);
        hand = new GunHand(player, keys) { LongestLead = sways ? LeadOfSway : float.PositiveInfinity };
        seenAt = null;
    }

    public void End()
    {
        findPrey = null;
        keys.ReleaseAll();
    }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (findPrey?.Invoke() is not { } prey)
        {
            player.StopPlayerImmediate(unhookGrapples: true);
            keys.ReleaseAll();
            return;
        }
        var place = prey.Position;
        Fly(place);
        velocity = seenAt is { } last ? Vector3.Lerp(velocity, (place - last) / player.Clock.DeltaTime, Attention) : Vector3.Zero;
        seenAt = place;
        var (right, up) = gaze.To(hand.AimAt(place, velocity));
        keys.Turn(right, up);
        if (player.handRight.activeHandObjectIndex == weapon)
            hand.Shoot(place, isOnTarget: IsInReach(place) && MathF.Abs(right) + MathF.Abs(up) < AimedWell);
        else
            keys.ReleaseAll();
    }

    private bool IsInReach(Vector3 prey) =>
        player.Clock.Time > begunAt + Settling && Vector3.Distance(player.Position, prey) < Farthest + Slack;

    // Nobody flies on for ever: he begins anew.
    private void Fly(Vector3 prey)
    {
        float distance = Vector3.Distance(player.Position, prey);
        float farthest = Farthest + speed * RunUp;
        double tried = player.Clock.Time - begunAt;
        if (seenAt is null || distance < Nearest - Slack || (distance > farthest + Slack && tried > Patience) || tried > LongestTry)
        {
            way = findWay();
            player.Position = prey - way * (farthest);
            player.StartPlayerWithVelocity(way * speed);
            begunAt = player.Clock.Time;
        }
        player.rigidbody!.Velocity = way * speed;
    }
}
