namespace Vorax.Scenarios;

/// <summary>
/// Plays with nothing but the controls: looks at the next hook point, hooks it, pulls, lets go on the way up and looks for
/// the next one.
/// </summary>
public sealed class SwingBot(GrapplePlayer player, ScriptedActions keys)
{
    // A quick hand with a mouse.
    private const float DegreesPerSecond = 700;
    private const float AimedWell = 2.5f;
    private const float NearestHook = 35;
    private const float FarthestHook = 350;
    private const float UsualRope = 190;
    private const float LetGoDistance = 18;
    private const float ShortestSwing = 0.4f;
    private const float LongestSwing = 5;
    private const float LeastLift = 0.2f;
    private const float HeightForFullLift = 110;
    private const float GoodCourse = 0.93f;

    /// <summary>Whoever is fast enough flies on until he falls this fast.</summary>
    private const float FallBeforeHook = -12;

    /// <summary>Whoever sees that he will be lower than this shortens his rope, however fast he is.</summary>
    private const float LowestFlight = 40;
    private const float SecondsSeenAhead = 1.5f;

    /// <summary>Seconds after which a hook that has not bitten has missed.</summary>
    private const float LongestReach = 0.5f;

    // Whoever stands on a ledge and sees no way ahead turns round.
    private const float StandingSpeed = 1;
    private const float LongestStand = 2;

    private readonly List<HookPoint> points = [.. EntityManager.Instance!.hookPoints];
    private readonly Gaze gaze = new(player, keys, DegreesPerSecond);
    private HookPoint? target;
    private PlayerAction hook = PlayerAction.HookRight;
    private float swinging;
    private float reaching;
    private float standing;

    /// <summary>Where it wants to get. It swings round when it has come there.</summary>
    public Vector3 Goal { get; set; }

    /// <summary>Hooked before any other as soon as a rope can reach it.</summary>
    public HookPoint? Wanted { get; set; }

    /// <summary>Sees which hook points are charged, and keeps off them.</summary>
    public bool ShunsElectricity { get; set; }

    /// <summary>What it looks at while it hangs; the way ahead when there is nothing.</summary>
    public Vector3? Watched { get; set; }

    /// <summary>Degrees between its view and what it looks at.</summary>
    public float AimError { get; private set; }

    /// <summary>Pulls while it is slower than this.</summary>
    public float WantedSpeed { get; set; } = 60;

    private Vector3 Place => player.Position;

    private Vector3 Velocity => player.rigidbody!.Velocity;

    /// <summary>It keeps to hook points in there, and hooks at once, however fast it is, when it is about to fly out.</summary>
    public Bounds? Home { get; set; }

    /// <summary>Call it once a frame.</summary>
    public void Play()
    {
        if (player.isHooked)
            Swing();
        else
            Aim();
    }

    private bool IsLeaving => Home is { } home && !home.Contains(Place + Velocity * SecondsSeenAhead);

    private bool IsSinking => Velocity.Y < 0 && Place.Y + Velocity.Y * SecondsSeenAhead < LowestFlight;

    public void LetGo()
    {
        keys.Release(hook);
        keys.Release(PlayerAction.Pull);
        target = null;
        reaching = 0;
    }

    private void Swing()
    {
        swinging += player.Clock.DeltaTime;
        keys.Hold(PlayerAction.Pull, Velocity.Length() < WantedSpeed || IsSinking ? 1 : 0);
        AimError = gaze.LookAt(Watched ?? Place + Way * 100);
        if (target is not null && !IsTimeToLetGo(target.Position - Place))
            return;
        LetGo();
        hook = hook == PlayerAction.HookRight ? PlayerAction.HookLeft : PlayerAction.HookRight;
    }

    /// <summary>The way to fly when the rope is gone: towards the goal, and upwards the more the lower it is.</summary>
    private Vector3 Way
    {
        get
        {
            var ahead = Maths.NormalizeSafely((Goal - Place) with { Y = 0 });
            float lift = Math.Clamp((Goal.Y - Place.Y) / HeightForFullLift, LeastLift, 1);
            return Maths.NormalizeSafely(ahead + new Vector3(0, lift, 0));
        }
    }

    private bool IsTimeToLetGo(Vector3 toHook)
    {
        if (toHook.Length() < LetGoDistance || swinging > LongestSwing || IsShunned(target!))
            return true;
        var course = Maths.NormalizeSafely(Velocity);
        bool isPast = Vector3.Dot(toHook, Goal - Place) < 0;
        return Velocity.Y > 0 && swinging > ShortestSwing && (Vector3.Dot(course, Way) > GoodCourse || isPast);
    }

    private void Aim()
    {
        swinging = 0;
        standing = Velocity.Length() < StandingSpeed ? standing + player.Clock.DeltaTime : 0;
        if (Wanted is not null && IsInReach(Wanted))
            target = Wanted;
        else if (target is null || Rate(target) <= 0)
            target = Choose();
        if (target is null || (target != Wanted && Velocity.Length() > WantedSpeed && Velocity.Y > FallBeforeHook && !IsLeaving))
        {
            gaze.LookAt(Place + Way * 100);
            return;
        }
        bool isAimed = gaze.LookAt(target.Position) < AimedWell;
        reaching = isAimed ? reaching + player.Clock.UnscaledDeltaTime : 0;
        if (reaching > LongestReach)
            LetGo();
        else
            keys.Hold(hook, isAimed ? 1 : 0);
    }

    private HookPoint? Choose()
    {
        HookPoint? best = null;
        float most = 0;
        foreach (var point in points)
        {
            float value = Rate(point);
            if (value <= most || !CanSee(point))
                continue;
            most = value;
            best = point;
        }
        return best;
    }

    private bool IsShunned(HookPoint point) => (ShunsElectricity && point.electrified) || (Home is { } home && !home.Contains(point.Position));

    private bool IsInReach(HookPoint point) =>
        Vector3.Distance(point.Position, Place) is > LetGoDistance and < FarthestHook && CanSee(point);

    private bool CanSee(HookPoint point) =>
        !player.World.Physics.Linecast(player.hmdTransform.Position, point.Position, out _, Gaze.Opaque);

    // The way ahead counts most, then height; what lies below or behind is no use.
    private float Rate(HookPoint point)
    {
        var way = point.Position - (Place + Velocity * 0.3f);
        float distance = way.Length();
        bool isHigher = way.Y >= 4;
        if (distance is < NearestHook or > FarthestHook || IsShunned(point) || (!isHigher && standing <= LongestStand))
            return 0;
        // Whoever has come to rest on the highest roof takes what hangs below it.
        if (standing > LongestStand)
            return (isHigher ? 2 : 1) - distance / FarthestHook;
        float ahead = Vector3.Dot(way, Maths.NormalizeSafely(Goal - Place)) / distance;
        return ahead <= 0.1f ? 0 : 1 + ahead * 2 + way.Y / distance - distance / UsualRope;
    }
}
