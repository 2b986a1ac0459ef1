/*
 * Each late frame puts the colours that the clip moves into one block of values and pushes it to
 * both renderers, while the base class spawns orbs and explosions and ends the scene.
 */
namespace Vorax.Bosses;

/// <summary>How the brain of the maw dies, in its bubble.</summary>
public sealed class MawBossDeathExplosion : BossDeathExplosion
{
    private static readonly ValueName EmissionName = "_EmissionColorOverlay";
    private static readonly ValueName BubbleTopName = "_FresnelColorTop";
    private static readonly ValueName BubbleBottomName = "_FresnelColorBottom";

    // Moved by the clip.
    public Color emissionOverlayColor;
    public Color bubbleTopColor;
    public Color bubbleBottomColor;

    private readonly ValueBlock values = new();

    public MeshRenderer? brainMeshRenderer { get; set; }

    public MeshRenderer? bubbleMeshRenderer { get; set; }

    /// <summary>
    /// Orbs and explosions appear on a sphere this far from the object's position, instead of the
    /// base's 10.
    /// </summary>
    protected override float Radius => 17;

    public override void Cleanup()
    {
        base.Cleanup();
        // The scene goes back to a pool, so a renderer kept here could still be coloured during
        // the next use.
        brainMeshRenderer = null;
        bubbleMeshRenderer = null;
    }

    protected override void OnLateFrame()
    {
        values.Clear();
        values.Set(EmissionName, emissionOverlayColor);
        values.Set(BubbleBottomName, bubbleBottomColor);
        values.Set(BubbleTopName, bubbleTopColor);
        brainMeshRenderer.OrNone()?.Push(values);
        bubbleMeshRenderer.OrNone()?.Push(values);
    }
}
