namespace Vorax.Player;

/// <summary>How a grapple gun guesses what its player aims at: near things, small angles and some layers win.</summary>
public static class AimAssist
{
    /// <summary>Targets that score no more than this are ignored.</summary>
    public const float LeastScore = 0.01f;

    /// <summary>Degrees between the aim and what it may still find at a distance.</summary>
    public static float ConeAt(GrappleGunData data, float distance) => data.grappleAimAssistAngleCurve.Evaluate(distance);

    /// <summary>Radius at the end of a range of the cone that a gun has at its full reach.</summary>
    public static float WidestRadius(GrappleGunData data, float reach, float range) =>
        MathF.Tan(ConeAt(data, reach) * Maths.DegreesToRadians) * range;

    public static float GetAimAssistScore(GrappleGunData data, float angle, float coneAngle, float distance, float range, GameObject hitObject) =>
        (1 - angle / coneAngle) * data.aimAssistAngleWeight
        + (1 - distance / range) * data.aimAssistDistanceWeight
        + (Layers.Has(data.grappleAimAssistLayers, hitObject.Layer) ? data.aimAssistLayerWeight : 0);

    /// <summary>Whether nothing else of the mask stands before a collider's point.</summary>
    public static bool CanSee(Physics physics, Vector3 from, Vector3 point, Collider wanted, int layerMask) =>
        !physics.Linecast(from, point, out var between, layerMask) || between.Collider == wanted;
}
