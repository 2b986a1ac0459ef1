namespace Vorax.Bosses;

/// <summary>The armour over a weak point of a tentacle: two plates that burst off when it is destroyed.</summary>
public sealed class TentacleWeakPoint : Component
{
    private const string ActiveClip = "Maw Boss_ Tentacle_ Weak Point_ Active";
    private const string ExplodeClip = "Maw Boss_ Tentacle_ Weak Point_ Explode";
    private const float SpinLimit = 20;
    private const float ScaleInPlace = 45;
    private const float ScaleInFlight = 112.5f;
    private const float LeastPush = 12;
    private const float MostPush = 15;
    private const float PushRadius = 15;
    private const float MostTwist = 450;

    private static readonly Vector3 PlatePlace = new(0, -0.11f, 0);
    private static readonly Quaternion LeftTurn = Maths.Euler(-90, 0, -180);
    private static readonly Quaternion RightTurn = Maths.Euler(-90, 0, 0);

    public ClipPlayer? _animation;
    public Body? _segmentCoveringRigidbodyL;
    public Body? _segmentCoveringRigidbodyR;
    public GameObject? _segment;
    public GameObject? _segmentDestroyed;
    public GameObject? _explosion;

    /// <summary>Size of the plates while they fly; they vanish at 0.</summary>
    public Curve _segmentScaleCurve = Curve.Linear(0, 1, 1, 0);
    public float _segmentDisappearDuration = 1;

    private double _explodeTime;

    public void Reset() => _animation?.Play(ActiveClip);

    public void PlayExplode()
    {
        _explodeTime = Clock.Time;
        _animation?.Play(ExplodeClip);
        ThrowOff(_segmentCoveringRigidbodyL, -0.5f);
        ThrowOff(_segmentCoveringRigidbodyR, 0.5f);
    }

    protected override void OnEnable()
    {
        _explodeTime = 0;
        _animation?.Rewind();
        _segment?.SetActive(true);
        _segmentDestroyed?.SetActive(false);
        _explosion?.SetActive(false);
        PutBack(_segmentCoveringRigidbodyL, LeftTurn);
        PutBack(_segmentCoveringRigidbodyR, RightTurn);
    }

    protected override void OnFrame()
    {
        if (_explodeTime <= 0)
            return;
        float scale = _segmentScaleCurve.Evaluate((float)(Clock.Time - _explodeTime) / _segmentDisappearDuration);
        Shrink(_segmentCoveringRigidbodyL, scale);
        Shrink(_segmentCoveringRigidbodyR, scale);
        if (scale <= 0)
            _explodeTime = 0;
    }

    // Nobody would make them vanish any more.
    protected override void OnDisable()
    {
        _segmentCoveringRigidbodyL.OrNone()?.Object.SetActive(false);
        _segmentCoveringRigidbodyR.OrNone()?.Object.SetActive(false);
    }

    // In flight they belong to nobody, and would outlive the tentacle.
    protected override void OnDestroy()
    {
        _segmentCoveringRigidbodyL.OrNone()?.Object.Destroy();
        _segmentCoveringRigidbodyR.OrNone()?.Object.Destroy();
    }

    private void PutBack(Body? plate, Quaternion turn)
    {
        if (!plate.Exists())
            return;
        plate.Object.SetActive(false);
        plate.Velocity = Vector3.Zero;
        plate.AngularVelocity = Vector3.Zero;
        plate.Kinematic = true;
        plate.SpinLimit = SpinLimit;
        plate.Object.SetParent(Object);
        plate.Object.SetLocalPose(PlatePlace, turn);
        plate.Object.LocalScale = new Vector3(ScaleInPlace);
    }

    private void ThrowOff(Body? plate, float side)
    {
        if (!plate.Exists())
            return;
        var chance = World.Random;
        var from = new Vector3(chance.Range(-0.15f, 0.15f), 2.5f + chance.Range(-0.25f, 0.25f), side + chance.Range(-0.1f, 0.1f));
        plate.Object.SetParent(null);
        plate.Object.SetActive(true);
        plate.Kinematic = false;
        plate.PushAway(Object.TransformPoint(from), chance.Range(LeastPush, MostPush), PushRadius, PushKind.Impulse);
        plate.Twist(new Vector3(Twist(chance), Twist(chance), Twist(chance)), PushKind.Impulse);
    }

    private static float Twist(Rng chance) => chance.Range(-MostTwist, MostTwist);

    private static void Shrink(Body? plate, float scale)
    {
        if (!plate.Exists())
            return;
        plate.Object.LocalScale = new Vector3(ScaleInFlight * Math.Max(scale, 0));
        if (scale <= 0)
            plate.Object.SetActive(false);
    }
}
