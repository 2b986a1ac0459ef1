/*
 * Turns one resting colour into the full set of colours and durations that an enemy's renderers
 * need. EnemyLook calls Of when it is made, and EnemyBody hands the result to the
 * RendererColorManager.
 */
using static Vorax.Content.Style.EnemyPalette;

namespace Vorax.Content.Enemies;

/// <summary>What hits, shields and states show on an enemy. Only the colour at rest differs from kind to kind.</summary>
internal static class EnemyColors
{
    /// <summary>
    /// The outline flashes for damage and electricity end in atRest, so the outline returns to its
    /// usual colour without a jump. Their overlays end at alpha 0 in the same hue, so they fade out
    /// and leave nothing on the body. The flash for an added shield ends its outline in Shield
    /// instead, since the enemy is then shielded. A new kind needs only its own atRest here.
    /// </summary>
    public static RendererColorData Of(Color atRest) => new()
    {
        defaultOutlineMaterial = new Material(Shaders.Outline).With(Shaders.OutlineColor, atRest).With(Shaders.OutlineWidth, 4.5f),
        damageFlashOverlayGradient = new ColorGradient(White.Lit(2.5f), White.WithAlpha(0)),
        damageFlashOutlineGradient = new ColorGradient(White.Lit(4), atRest),
        damageFlashDuration = 0.12f,
        electricityFlashOverlayGradient = new ColorGradient(Electric.Lit(2), Electric.WithAlpha(0)),
        electricityFlashOutlineGradient = new ColorGradient(Electric.Lit(4), atRest),
        electricityFlashDuration = 0.25f,
        vulnerableStateOverlayGradient = new ColorGradient(Amber.WithAlpha(0), Amber.WithAlpha(0.6f)),
        vulnerableStateOutlineGradient = new ColorGradient(Amber, White.Lit(2)),
        vulnerableStateCycleDuration = 0.3f,
        transparentColor = Color.Clear,
        blackColor = atRest,
        redColor = Coral.Lit(3),
        zombieActiveTintColor = Color.White,
        zombieActiveEmissionColor = Acid,
        zombieInactiveTintColor = Color.White.Lit(0.3f),
        zombieInactiveEmissionGradient = new ColorGradient(Color.Black, Acid),
        shieldOutlineHealthGradient = new ColorGradient((0, Shield.Lit(2)), (0.7f, Shield), (1, Amber)),
        shieldAddFlashOverlayGradient = new ColorGradient(Shield.Lit(2), Shield.WithAlpha(0)),
        shieldAddFlashOutlineGradient = new ColorGradient(White.Lit(3), Shield),
        shieldAddFlashDuration = 0.3f,
        shieldDamageFlashOverlayGradient = new ColorGradient(Shield.Lit(2).WithAlpha(0.8f), Shield.WithAlpha(0)),
        shieldDamageFlashDuration = 0.15f,
        shieldDestroyFlashOverlayGradient = new ColorGradient(White.Lit(3), Shield.WithAlpha(0)),
        shieldDestroyFlashDuration = 0.25f,
    };
}
