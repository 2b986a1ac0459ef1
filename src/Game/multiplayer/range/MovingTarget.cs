namespace Vorax.Multiplayer;

/// <summary>
/// Slides to and fro and flashes when somebody hits it; nothing is left to be hurt. All machines find by the shared time where it is, so
/// each sees it where it can be hit.
/// </summary>
public sealed class MovingTarget : PlayerEntity, IBodies
{
    public const ushort Number = 1;

    /// <summary>From one end of its way to the other, which begins where it stands.</summary>
    public Vector3 endOffset;

    /// <summary>Ways in a second.</summary>
    public double speed;

    private Vector3 startPosition;

    public bool areSeenLate => false;

    private double Now => World.Network?.Time ?? Clock.Time;

    public ushort NumberOf(Collider struck) => Number;

    public PlayerEntity? Find(ushort number) => number == Number ? this : null;

    public PoseMoment? PlaceAt(double time, ushort number) => new PoseMoment(time, PlaceAt(time), Rotation);

    public Vector3 PlaceAt(double time)
    {
        double ways = time * speed;
        // A float knows only every sixteenth of a second after a week.
        double way = ways - 2 * Math.Floor(ways / 2);
        return startPosition + endOffset * (float)(way <= 1 ? way : 2 - way);
    }

    /// <summary>The first one that a ray meets at that moment; none: there is none in its way.</summary>
    public static MovingTarget? FindInRay(in Way ray, float radius)
    {
        MovingTarget? first = null;
        float least = float.PositiveInfinity;
        foreach (var target in All)
        {
            var place = target.PlaceAt(ray.Start);
            float distance = Vector3.Distance(place, ray.From);
            ray.MomentAt(place, out float beside);
            if (distance < least && beside <= radius + Sight.ReachOf(target))
                (first, least) = (target, distance);
        }
        return first;
    }

    // From no pool: it begins its life itself.
    protected override void OnStart()
    {
        startPosition = Position;
        Initialize();
        lifeCycleState = LifeCycleState.Active;
    }

    protected override void OnPhysicsStep() => rigidbody!.MovePosition(PlaceAt(Now));

    protected override void Suffer(in Blow blow) { }

    protected override void RegisterSelf() => All.Add(this);

    protected override void UnregisterSelf() => All.Remove(this);

    protected override void OnDestroy() => Cleanup();

    private static List<MovingTarget> All => World.Current.Shared<Range>().Targets;

    private sealed class Range
    {
        public readonly List<MovingTarget> Targets = [];
    }
}
