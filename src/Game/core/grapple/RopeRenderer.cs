using System.Numerics;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Draws one rope between a gun and its hook. It flies out in coils, sags while it is loose, straightens when it holds and
/// glows as it tightens. A zip runs along it as a bright pulse.
/// </summary>
public sealed class RopeRenderer : Component, IPoolable
{
    // Coils unroll this fast once the hook has bitten.
    private const float CoilFade = 14;
    private const float CoilInFlight = 0.35f;
    private const float PluckOnBite = 0.5f;

    /// <summary>A rope that holds looks at least this tight, even when nobody pulls.</summary>
    private const float TensionWhenTaut = 0.55f;
    private const float TensionPerSecond = 9;

    public float zipEffectDuration = 0.25f;
    public Curve zipEffectProgressCurve = Curve.EaseInOut(0, 1, 1, 0);

    /// <summary>Metres across.</summary>
    public float ropeXYScalingFactor = 0.05f;
    public Template? electricityParticleSystemPrefab;
    public RopeLine line = null!;

    private Routine? zipEffectCoroutine;
    private float shownTension;
    private float zipGlow;

    public GameObject? startTransform { get; set; }

    public GameObject? endTransform { get; set; }

    public Vector3 ropeVector { get; private set; }

    /// <summary>How hard the hand pulls, 0 to 1.</summary>
    public float tension { get; private set; }

    /// <summary>The rope holds the body at this moment.</summary>
    public bool isTaut { get; set; }

    /// <summary>The hook still flies.</summary>
    public bool isFlying { get; private set; }
}
