using System.Numerics;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Draws one rope between a gun and its hook. It flies out in coils, sags while it is loose, straightens when it holds and
/// glows as it tightens. A zip runs along it as a bright pulse.
/// </summary>
public sealed class RopeRenderer : Component, IPoolable
{
    private const float CoilInFlight = 0.3f;

    // Shares of the way that are left after a second.
    private const float CoilLeft = 1e-6f;
    private const float TensionLeft = 1e-5f;

    /// <summary>A rope that holds looks at least this tight, even when nobody pulls.</summary>
    private const float TensionWhenTaut = 0.5f;
    private const float PluckOnBite = 0.4f;
    private const float PluckOnZip = 0.8f;

    public float zipEffectDuration = 0.25f;

    /// <summary>How bright the zip makes the rope, by the share of its time that has passed.</summary>
    public Curve zipEffectProgressCurve = Curve.EaseInOut(0, 1, 1, 0);

    /// <summary>Metres across.</summary>
    public float ropeXYScalingFactor = 0.05f;
    public Template? electricityParticleSystemPrefab;
    public RopeLine line = null!;

    private Routine? zipEffectCoroutine;
    private float zipGlow;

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
        line.Tension = 0;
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

    /// <summary>The hook has bitten: the coils run out of the rope and it rings.</summary>
    public void Tauten()
    {
        isTaut = true;
        line.Pluck(PluckOnBite);
    }

    // Late, when hand and hook have found their places.
    protected override void OnLateFrame()
    {
        if (startTransform.Exists() && endTransform.Exists())
            SetStartEnd(startTransform.Position, endTransform.Position);
    }

    private void UpdateRope()
    {
        line.From = Position;
        line.To = Position + ropeVector;
        float seconds = Clock.UnscaledDeltaTime;
        float goal = isTaut ? Maths.Lerp(TensionWhenTaut, 1, tension) : tension;
        line.Tension = Math.Max(zipGlow, Maths.Lerp(goal, line.Tension, MathF.Pow(TensionLeft, seconds)));
        if (isTaut || zipGlow > 0)
            line.Coil *= MathF.Pow(CoilLeft, seconds);
    }

    public void PlayZipEffect()
    {
        zipEffectCoroutine?.Stop();
        zipEffectCoroutine = StartRoutine(ShowZip());
        line.Pluck(PluckOnZip);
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
