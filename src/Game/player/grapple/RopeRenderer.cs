namespace Vorax.Player;

/// <summary>
/// Draws one rope between a gun and its hook. It flies out in coils, sags while it is loose, straightens when it holds and
/// glows as it tightens. A zip runs along it as a bright pulse.
/// </summary>
public sealed class RopeRenderer : Component, IPoolable
{
    private const float CoilInFlight = 0.25f;

    /// <summary>Seconds in which the rope shoots out to a hook that is there at once.</summary>
    private const float ShootOut = 0.07f;

    // Shares of the way that are left after a second.
    private const float CoilLeft = 1e-9f;
    private const float SlackLeft = 1e-8f;
    private const float TensionLeft = 1e-6f;

    /// <summary>Sag of a rope that holds nothing, as a share of its length.</summary>
    private const float SlackWhenLoose = 0.05f;

    /// <summary>A rope that holds glows at least this much; a hand that pulls with all its might reaches the rest.</summary>
    private const float GlowWhenTaut = 0.2f;
    private const float FullPull = 0.42f;
    private const float PluckOnBite = 0.4f;
    private const float PluckOnZip = 0.8f;

    public float zipEffectDuration = 0.25f;

    /// <summary>How bright the zip makes the rope, by the share of its time that has passed.</summary>
    public Curve zipEffectProgressCurve = Curve.EaseInOut(0, 1, 1, 0);

    /// <summary>Metres across.</summary>
    public float ropeXYScalingFactor = 0.035f;
    public Template? electricityParticleSystemPrefab;
    public RopeLine line = null!;

    private Routine? zipEffectCoroutine;
    private float zipGlow;
    private float age;

    public GameObject? startTransform { get; set; }

    public GameObject? endTransform { get; set; }

    public Vector3 ropeVector { get; private set; }

    /// <summary>How hard the hand pulls, 0 to 1.</summary>
    public float tension { get; private set; }

    /// <summary>The rope holds the body at this moment.</summary>
    public bool isTaut { get; set; }

    public void Initialize()
    {
        tension = 0;
        zipGlow = 0;
        isTaut = false;
        age = 0;
        line.Tension = 0;
        line.Slack = SlackWhenLoose;
        line.Coil = CoilInFlight;
        line.WidthFactor = ropeXYScalingFactor;
    }

    public void Cleanup()
    {
        zipEffectCoroutine?.Stop();
        startTransform = null;
        endTransform = null;
    }

    public void Unload() { }

    public void SetStartEndTransforms(GameObject startTransform, GameObject endTransform)
    {
        this.startTransform = startTransform;
        this.endTransform = endTransform;
    }

    public void SetStartEnd(Vector3 start, Vector3 end)
    {
        Position = start;
        ropeVector = end - start;
        UpdateRope();
    }

    public void SetTension(float newTension) => tension = newTension;

    /// <summary>The hook has bitten and the rope rings.</summary>
    public void Pluck() => line.Pluck(PluckOnBite);

    // Late, when hand and hook have found their places.
    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (startTransform.Exists() && endTransform.Exists())
            SetStartEnd(startTransform.Position, endTransform.Position);
    }

    private void UpdateRope()
    {
        float seconds = Clock.UnscaledDeltaTime;
        age += seconds;
        line.From = Position;
        line.To = Position + ropeVector * Math.Min(1, age / ShootOut);
        line.Slack = Maths.Ease(line.Slack, isTaut ? 0 : SlackWhenLoose, SlackLeft, seconds);
        float goal = isTaut ? Maths.Lerp(GlowWhenTaut, 1, tension / FullPull) : 0;
        line.Tension = Math.Max(zipGlow, Maths.Ease(line.Tension, goal, TensionLeft, seconds));
        if (isTaut || zipGlow > 0)
            line.Coil = Maths.Ease(line.Coil, 0, CoilLeft, seconds);
    }

    public void PlayZipEffect()
    {
        zipEffectCoroutine?.Stop();
        zipEffectCoroutine = StartRoutine(ShowZip());
        line.Pluck(PluckOnZip);
        Follow();
        var sparks = SimplePool.Spawn(electricityParticleSystemPrefab, Position, Maths.LookRotation(ropeVector));
        if (sparks is not null)
            sparks.LocalScale = new Vector3(1, 1, ropeVector.Length());
    }

    private IEnumerator<Wait> ShowZip()
    {
        for (float progress = 0; progress < 1; progress += Clock.DeltaTime / zipEffectDuration)
        {
            zipGlow = zipEffectProgressCurve.Evaluate(progress);
            yield return Wait.Frame;
        }
        zipGlow = 0;
    }
}
