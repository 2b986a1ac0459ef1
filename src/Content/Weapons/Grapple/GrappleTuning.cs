namespace Vorax.Content.Weapons;

/// <summary>How the player's hooks and zips behave in every level.</summary>
internal static class GrappleTuning
{
    private static readonly int Solid = Layers.Mask(Layers.Default, Layers.Obstacle, Layers.Environment, Layers.HookPoint, Layers.Enemy);

    public static readonly GrappleGunData Data = new()
    {
        grappleLayerMask = Solid,
        zipLayerMask = Solid,
        reticleLayerMask = Solid | Layers.Mask(Layers.Shield, Layers.UI),
        grappleAimAssistLayers = Layers.Mask(Layers.HookPoint, Layers.Enemy),
        hookPrefab = HookAndRope.Hook,
        ropePrefab = HookAndRope.Rope,
        blinkReticlePrefab = AimMarks.Zip,
        grappleAimAssistObjectPrefab = AimMarks.Hook,
    };
}
