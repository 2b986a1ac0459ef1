using System.Numerics;
using Vorax.Engine;

namespace Vorax;

/// <summary>
/// Draws one rope between a gun and its hook. It flies out in coils, sags while it is loose, straightens when it holds and
/// glows as it tightens. A zip runs along it as a bright pulse.
/// </summary>
public sealed class RopeRenderer : Component, IPoolable
{
    public float zipEffectDuration = 0.25f;
    public Curve zipEffectProgressCurve = Curve.EaseInOut(0, 1, 1, 0);

    /// <summary>Metres across.</summary>
    public float ropeXYScalingFactor = 0.05f;
    public Template? electricityParticleSystemPrefab;
    public RopeLine line = null!;


    public GameObject? startTransform { get; set; }

    public GameObject? endTransform { get; set; }

    public Vector3 ropeVector { get; private set; }

    /// <summary>How hard the hand pulls, 0 to 1.</summary>
    public float tension { get; private set; }

    /// <summary>The rope holds the body at this moment.</summary>
    public bool isTaut { get; set; }

    /// <summary>The hook still flies.</summary>
    public bool isFlying { get; private set; }

    public void SetStartEndTransforms(GameObject start, GameObject end)
    {
        startTransform = start;
        endTransform = end;
    }

    public void SetTension(float amount) => tension = Math.Clamp(amount, 0, 1);

    public void PlayZipEffect() { }

    public void Initialize() { }

    public void Cleanup() { }

    public void Unload() { }
}
