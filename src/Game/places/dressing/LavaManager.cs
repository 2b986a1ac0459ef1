/*
 * Turns one angle into its cosine and sine and sets both as shader globals each frame, so a
 * changed rotationRadians shows without further calls.
 */
namespace Vorax.Places;

/// <summary>Tells the shaders which way lava flows.</summary>
public sealed class LavaManager : Component
{
    private static readonly ValueName Cosine = "_LavaCosRotation";
    private static readonly ValueName Sine = "_LavaSinRotation";

    public float rotationRadians = 0.95f;

    protected override void OnFrame()
    {
        var (sin, cos) = MathF.SinCos(rotationRadians);
        World.Drawing.Globals.Set(Cosine, cos);
        World.Drawing.Globals.Set(Sine, sin);
    }
}
