using System.Numerics;
using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>
/// Points at enemies and pickups that are out of the player's central view: on a circle before his eyes, on the side where
/// they are. A pointer grows as the thing comes nearer, and flashes once it is close.
/// </summary>
public sealed class PointOfInterestIndicatorManager : Component
{
    private const float CircleAhead = 0.75f;
    private const float CircleRadius = 0.35f;
    private const float DangerZone = 40;

    private static readonly ValueName ColorName = "_Color";

    public Template? botIndicatorPrefab;
    public Template? projectileIndicatorPrefab;
    public Template? pickupIndicatorPrefab;
    public ColorGradient dangerZoneFlashGradient = new(Color.White, Color.White);
    public float dangerZoneFlashDuration = 0.3f;
    public Curve dangerZoneScaleCurve = Curve.Constant(1);
    public float dangerZoneScaleDuration = 0.6f;

    private readonly List<PointOfInterestIndicator> poiIndicators = [];
    private readonly ValueBlock values = new();
    private string currentMissileBpmState = "";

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
            {
                Point(indicator, indicator.pointOfInterest, eye);
                continue;
            }
            SimplePool.Despawn(indicator.Object);
            poiIndicators.RemoveAt(i);
        }
        UpdateMissileBpmState(eye);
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
        poiIndicators.Add(indicator);
    }

    public Template? IndicatorForType(PointOfInterest.PointOfInterestType type) => type switch
    {
        PointOfInterest.PointOfInterestType.Bot => botIndicatorPrefab,
        PointOfInterest.PointOfInterestType.Projectile => projectileIndicatorPrefab,
        PointOfInterest.PointOfInterestType.Pickup => pickupIndicatorPrefab,
        _ => null,
    };

    /// <summary>The nearer a missile, the faster the music.</summary>
    private void UpdateMissileBpmState(Camera eye)
    {
        float nearest = float.PositiveInfinity;
        foreach (var indicator in poiIndicators)
        {
            if (indicator.pointOfInterest is { type: PointOfInterest.PointOfInterestType.Projectile } missile)
                nearest = Math.Min(nearest, Vector3.Distance(eye.Position, missile.Position));
        }
        string state = nearest switch
        {
            < 50 => "Eightx",
            < 100 => "Fourx",
            < float.PositiveInfinity => "Twox",
            _ => "No_Missile",
        };
        if (state == currentMissileBpmState)
            return;
        currentMissileBpmState = state;
        World.Sound.SetState("Missile_BPM", state);
    }

    private void Notice(GrappleEnemy enemy) => AddPointOfInterest(enemy.Get<PointOfInterest>());

    private void Notice(Pickup pickup) => AddPointOfInterest(pickup.Get<PointOfInterest>());

    private void Point(PointOfInterestIndicator indicator, PointOfInterest target, Camera eye)
    {
        var forward = eye.Object.Forward;
        var way = target.Position - eye.Position;
        // A pause has the view to itself.
        bool isNeeded = !TimeManager.isPaused && target.isStanding && !IsInCentralView(way, forward);
        indicator.Object.SetActive(isNeeded);
        if (!isNeeded)
            return;
        var middle = eye.Position + forward * CircleAhead;
        var side = Maths.NormalizeSafely(Maths.ProjectOnPlane(target.Position - middle, forward));
        indicator.Object.SetPose(middle + side * CircleRadius, Maths.LookRotation(side, -forward));
        // One that was born at the eye has no way to come nearer.
        float share = indicator.initialDistanceSquared > 0 ? way.LengthSquared() / indicator.initialDistanceSquared : 0;
        indicator.Object.LocalScale = new Vector3(1 - Math.Clamp(share, 0, 1));
        Flash(indicator, way.Length());
    }

    private static bool IsInCentralView(Vector3 way, Vector3 forward)
    {
        float ahead = Vector3.Dot(way, forward);
        return ahead > 0 && (way * (CircleAhead / ahead) - forward * CircleAhead).Length() < CircleRadius;
    }

    private void Flash(PointOfInterestIndicator indicator, float distance)
    {
        bool isClose = distance < DangerZone;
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
