namespace Vorax.UI;

/// <summary>
/// Points at enemies and pickups that are out of the picture: on a circle before the player's eyes, on the side where they
/// are. What lies in one direction shares a pointer, which tells of the nearest. When only a few enemies are left, or none can
/// be seen, they are marked in the picture as well, so that nobody searches for them.
/// </summary>
public sealed class PointOfInterestIndicatorManager : Component
{
    private const float CircleAhead = 0.75f;
    private const float CircleRadius = 0.35f;
    private const float DangerZone = 40;

    /// <summary>Size of a pointer to something far away, beside one to something near.</summary>
    private const float LeastSize = 0.6f;

    /// <summary>Degrees around the circle that have room for one pointer of a kind.</summary>
    private const float Crowding = 32;

    /// <summary>Of that, what a pointer that is there already makes do with: at the limit it would flicker.</summary>
    private const float KeptRoom = 0.6f;

    /// <summary>A pointer stays with what it points at until something is nearer by this much.</summary>
    private const float Loyalty = 0.8f;

    /// <summary>So many enemies are few, and no more are marked in the picture.</summary>
    private const int Few = 5;

    /// <summary>Farther away nobody tells an enemy from the background.</summary>
    private const float FarthestSeen = 170;

    /// <summary>Seconds without an enemy in sight after which the picture marks those behind things.</summary>
    private const float Patience = 0.5f;

    /// <summary>A crowd behind one tower is not asked for one by one.</summary>
    private const int MostGlances = 4;

    /// <summary>Between such a mark and what it marks, one metre before the eye, and metres above an enemy's middle.</summary>
    private const float MarkAbove = 0.035f;
    private const float EnemyHeight = 2.5f;

    /// <summary>Metres at the distance of the circle: nearer marks would cover each other.</summary>
    private const float Clutter = 0.07f;

    /// <summary>Things that want a pointer when much happens; there may be more.</summary>
    private const int MostAtOnce = 256;

    /// <summary>Share of the picture at its edges in which things are easily overlooked.</summary>
    private const float Edge = 0.04f;

    private static readonly ValueName ColorName = "_Color";
    private static readonly float CrowdingCosine = MathF.Cos(Crowding * Maths.DegreesToRadians);
    private static readonly float KeptCosine = MathF.Cos(Crowding * KeptRoom * Maths.DegreesToRadians);

    public Template? botIndicatorPrefab;
    public Template? projectileIndicatorPrefab;
    public Template? pickupIndicatorPrefab;
    public Template? playerIndicatorPrefab;

    /// <summary>Only so many have a pointer at a time, the nearest first; goals come on top.</summary>
    public int mostPointers = int.MaxValue;

    /// <summary>What is farther away is none of the player's business, unless it says so itself.</summary>
    public float maxScaleDistance = float.PositiveInfinity;

    public ColorGradient dangerZoneFlashGradient = new(Color.White, Color.White);
    public float dangerZoneFlashDuration = 0.3f;
    public Curve dangerZoneScaleCurve = Curve.Constant(1);
    public float dangerZoneScaleDuration = 0.6f;

    /// <summary>From near to far.</summary>
    private readonly List<PointOfInterestIndicator> poiIndicators = new(MostAtOnce);
    private readonly ValueBlock values = new();
    private float unseenFor;
    private int marks;
    private int pointers;

    /// <summary>All there are, shown or not.</summary>
    public IReadOnlyList<PointOfInterestIndicator> indicators => poiIndicators;

    private static Camera? PlayerCamera => EntityManager.Instance?.player.OrNone()?.hmdCamera;

    protected override void OnStart()
    {
        if (EntityManager.Instance is not { } registry)
            return;
        registry.OnEnemyRegistered += Notice;
        registry.OnPickupRegistered += Notice;
    }

    protected override void OnDestroy()
    {
        if (EntityManager.Instance is { } registry)
        {
            registry.OnEnemyRegistered -= Notice;
            registry.OnPickupRegistered -= Notice;
        }
        foreach (var indicator in poiIndicators)
            SimplePool.Despawn(indicator.Object);
    }

    // After the view has found its place for this frame.
    protected override void OnLateFrame()
    {
        if (PlayerCamera is not { } eye)
            return;
        for (int i = poiIndicators.Count - 1; i >= 0; i--)
        {
            var indicator = poiIndicators[i];
            if (indicator.pointOfInterest.Exists() && indicator.pointOfInterest.Object.Active)
                continue;
            SimplePool.Despawn(indicator.Object);
            poiIndicators.RemoveAt(i);
        }
        int enemies = Measure(eye);
        SortByDistance();
        unseenFor = SeesEnemy(eye) ? 0 : unseenFor + Clock.UnscaledDeltaTime;
        marks = enemies <= Few || unseenFor > Patience ? Few : 0;
        pointers = 0;
        for (int i = 0; i < poiIndicators.Count; i++)
            Point(i, eye);
    }

    public void AddPointOfInterest(PointOfInterest? pointOfInterest)
    {
        if (pointOfInterest is null || IndicatorForType(pointOfInterest.type) is not { } template || PlayerCamera is not { } eye)
            return;
        if (SimplePool.Spawn(template, Vector3.Zero, Quaternion.Identity)?.Get<PointOfInterestIndicator>() is not { } indicator)
            return;
        indicator.pointOfInterest = pointOfInterest;
        indicator.initialDistanceSquared = Vector3.DistanceSquared(eye.Position, pointOfInterest.Position);
        indicator.poiInDangerZone = false;
        indicator.Object.SetActive(false);
        poiIndicators.Add(indicator);
    }

    /// <summary>What pointed at the one points at the other from now on.</summary>
    public void Pass(PointOfInterest? from, PointOfInterest? to)
    {
        foreach (var indicator in poiIndicators)
        {
            if (indicator.pointOfInterest == from)
                indicator.pointOfInterest = to;
        }
    }

    public Template? IndicatorForType(PointOfInterest.PointOfInterestType type) => type switch
    {
        PointOfInterest.PointOfInterestType.Bot => botIndicatorPrefab,
        PointOfInterest.PointOfInterestType.Projectile => projectileIndicatorPrefab,
        PointOfInterest.PointOfInterestType.Pickup => pickupIndicatorPrefab,
        PointOfInterest.PointOfInterestType.Player => playerIndicatorPrefab,
        _ => null,
    };

    private void Notice(GrappleEnemy enemy) => AddPointOfInterest(enemy.Get<PointOfInterest>());

    private void Notice(Pickup pickup) => AddPointOfInterest(pickup.Get<PointOfInterest>());

    /// <returns>How many enemies there are to be found.</returns>
    private int Measure(Camera eye)
    {
        var forward = eye.Object.Forward;
        var middle = eye.Position + forward * CircleAhead;
        int enemies = 0;
        foreach (var indicator in poiIndicators)
        {
            var target = indicator.pointOfInterest!;
            indicator.distance = Vector3.Distance(target.Position, eye.Position);
            indicator.Side = Maths.NormalizeSafely(Maths.ProjectOnPlane(target.Position - middle, forward));
            if (target is { type: PointOfInterest.PointOfInterestType.Bot, isStanding: true } && indicator.distance < FarthestFor(target))
                enemies++;
        }
        return enemies;
    }

    // Hardly anything changes its place from one frame to the next.
    private void SortByDistance()
    {
        for (int i = 1; i < poiIndicators.Count; i++)
        {
            var indicator = poiIndicators[i];
            float rank = RankOf(indicator);
            int place = i;
            for (; place > 0 && RankOf(poiIndicators[place - 1]) > rank; place--)
                poiIndicators[place] = poiIndicators[place - 1];
            poiIndicators[place] = indicator;
        }
    }

    private float FarthestFor(PointOfInterest target) => target.maxScaleDistance < 0 ? maxScaleDistance : target.maxScaleDistance;

    private static float RankOf(PointOfInterestIndicator indicator) =>
        indicator.Object.ActiveSelf ? indicator.distance * Loyalty : indicator.distance;

    private bool SeesEnemy(Camera eye)
    {
        int glances = 0;
        foreach (var indicator in poiIndicators)
        {
            var target = indicator.pointOfInterest!;
            if (indicator.distance > FarthestSeen || glances == MostGlances)
                return false;
            if (target is not { type: PointOfInterest.PointOfInterestType.Bot, isStanding: true } || !IsInPicture(eye, target.Position))
                continue;
            if (!World.Physics.Linecast(eye.Position, target.Position, out _, Layers.Mask(Layers.Environment)))
                return true;
            glances++;
        }
        return false;
    }

    private void Point(int index, Camera eye)
    {
        var indicator = poiIndicators[index];
        var target = indicator.pointOfInterest!;
        // A pause has the view to itself.
        float farthest = FarthestFor(target);
        bool isWanted = !PauseMenuController.holdsView && target.isStanding && indicator.distance < farthest && (target.isGoal || pointers < mostPointers);
        indicator.IsInPicture = isWanted && IsInPicture(eye, target.Position);
        if (indicator.IsInPicture)
            isWanted = target.type == PointOfInterest.PointOfInterestType.Bot && marks-- > 0;
        else if (isWanted)
            isWanted = !HasPointerBefore(index);
        if (isWanted && indicator.IsInPicture)
        {
            PlaceAbove(indicator, target.Position, eye);
            isWanted = !IsCoveredBefore(index);
        }
        else if (isWanted)
        {
            PlaceOnCircle(indicator, eye);
        }
        indicator.Object.SetActive(isWanted);
        if (!isWanted)
            return;
        pointers += target.isGoal ? 0 : 1;
        // One that was born at the eye has no way to come nearer.
        float share = indicator.initialDistanceSquared > 0 ? indicator.distance * indicator.distance / indicator.initialDistanceSquared : 0;
        float size = Maths.Lerp(1, LeastSize, Math.Clamp(share, 0, 1));
        if (float.IsFinite(farthest))
            size = 1 - indicator.distance * indicator.distance / (farthest * farthest);
        indicator.Object.LocalScale = new Vector3(size);
        Flash(indicator);
    }

    private static bool IsInPicture(Camera eye, Vector3 place)
    {
        var inView = eye.WorldToViewport(place);
        return inView.Z > 0 && inView.X is > Edge and < 1 - Edge && inView.Y is > Edge and < 1 - Edge;
    }

    /// <summary>Whether something nearer of the same kind already has a pointer in that direction.</summary>
    private bool HasPointerBefore(int index)
    {
        var indicator = poiIndicators[index];
        float limit = indicator.Object.ActiveSelf ? KeptCosine : CrowdingCosine;
        for (int i = 0; i < index; i++)
        {
            var nearer = poiIndicators[i];
            if (nearer is { IsInPicture: false, Object.ActiveSelf: true }
                && nearer.pointOfInterest!.type == indicator.pointOfInterest!.type
                && Vector3.Dot(nearer.Side, indicator.Side) > limit)
                return true;
        }
        return false;
    }

    private bool IsCoveredBefore(int index)
    {
        var place = poiIndicators[index].Position;
        for (int i = 0; i < index; i++)
        {
            if (poiIndicators[i].Object.ActiveSelf && Vector3.DistanceSquared(poiIndicators[i].Position, place) < Clutter * Clutter)
                return true;
        }
        return false;
    }

    private static void PlaceOnCircle(PointOfInterestIndicator indicator, Camera eye)
    {
        var forward = eye.Object.Forward;
        indicator.Object.SetPose(
            eye.Position + forward * CircleAhead + indicator.Side * CircleRadius, Maths.LookRotation(indicator.Side, -forward));
    }

    private static void PlaceAbove(PointOfInterestIndicator indicator, Vector3 target, Camera eye)
    {
        var (forward, up) = (eye.Object.Forward, eye.Object.Up);
        var way = target - eye.Position;
        var before = eye.Position + way * (CircleAhead / Vector3.Dot(way, forward));
        float above = MarkAbove + EnemyHeight / Math.Max(indicator.distance, 1);
        indicator.Object.SetPose(before + up * (above * CircleAhead), Maths.LookRotation(-up, -forward));
    }

    private void Flash(PointOfInterestIndicator indicator)
    {
        bool isClose = indicator.distance < DangerZone;
        if (isClose && !indicator.poiInDangerZone)
            indicator.dangerZoneAnimationStartTime = Clock.Time;
        indicator.poiInDangerZone = isClose;
        float since = (float)(Clock.Time - indicator.dangerZoneAnimationStartTime);
        var color = isClose ? dangerZoneFlashGradient.Evaluate(since / dangerZoneFlashDuration % 1) : Color.White;
        float size = isClose ? dangerZoneScaleCurve.Evaluate(since / dangerZoneScaleDuration % 1) : 1;
        indicator.meshRenderer.Object.LocalScale = new Vector3(size);
        values.Set(ColorName, color);
        indicator.meshRenderer.Push(values);
    }
}
