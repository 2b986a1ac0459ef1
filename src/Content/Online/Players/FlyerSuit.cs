/*
 * Turns a player's colour number into a ready set of materials and gradients. The sixteen suits
 * are made once, eight hues over dark armour and then the same eight over light, and Of picks one
 * by the record's number. Players with the same number share one suit and its materials, so a
 * change to a material shows on all who wear it.
 */
namespace Vorax.Content.Online;

/// <summary>What a player wears, so that others know him from afar: one of eight colours, over dark armour
/// with a dark seam or over light armour with a light one.</summary>
internal sealed class FlyerSuit
{
    private const float OutlinePixels = 4;

    private static readonly Color Dark = Color.Hex("#33364F");
    private static readonly Color Bright = Color.Hex("#E9ECFA");

    // One's own light, and that of all lanterns, is missing.
    private static readonly Color[] Hues =
    [
        Color.Hex("#FF4A4A"), Color.Hex("#FFD93B"), Color.Hex("#3F8CFF"), Color.Hex("#FF66D9"),
        Color.Hex("#74F04A"), Color.Hex("#FF9130"), Color.Hex("#9A6BFF"), Color.Hex("#FFFFFF"),
    ];

    /// <summary>
    /// The hues stand here twice, so ids 3 and 11 have the same colour and differ in their armour
    /// alone.
    /// </summary>
    public static readonly PlayerColorData Colors = new()
    {
        levelColors = [Color.Hex("#C9CDE8"), Color.Hex("#8FE0A0"), Color.Hex("#7FB8FF"), Color.Hex("#C79BFF"), Color.Hex("#FFC46B"), Color.Hex("#FF7B6B")],
        uniqueColors = [.. Hues, .. Hues],
    };

    /// <summary>
    /// Serves beam and flame. The alpha of the base colour is no opacity here but the length over
    /// which the light dies: halfway along, left is 0.5 and a quarter of the light remains. The abs
    /// lets a form run along z either way, as the flame runs backwards.
    /// </summary>
    private static readonly Shader LightShader = new("Light of a player")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float left = clamp(1.0 - abs(p.local.z) / _BaseColor.a, 0.0, 1.0);
                float facing = abs(dot(p.normal, p.view));
                // Nobody is blinded by who looks at him.
                float far = smoothstep(2.0, 12.0, distance(p.position, _CameraPosition));
                s.emission = _BaseColor.rgb * left * left * facing * far;
            }
            """,
    };

    /// <summary>
    /// Must stay below the colours and the shader, which the constructor reads while this field is
    /// being set.
    /// </summary>
    private static readonly FlyerSuit[] All = [.. Enumerable.Range(0, Colors.uniqueColors.Count).Select(static id => new FlyerSuit(Colors.GetUniqueColor(id), id < Hues.Length ? Dark : Bright))];

    /// <summary>
    /// Reaches a form through Dress, as the third material after those of its two parts.
    /// </summary>
    private readonly Material seam;

    private FlyerSuit(Color color, Color armour)
    {
        Color = color;
        seam = new Material(Shaders.Outline, "Flyer's seam").With(Shaders.OutlineWidth, OutlinePixels).With(Shaders.OutlineColor, armour == Dark ? Color.Black : Color.White);
        Armour = new Material(Shaders.Lit, "Flyer's armour").With(Shaders.BaseColor, armour == Dark ? Dark : Color.Lerp(armour, color, 0.4f));
        Cloth = new Material(Shaders.Lit, "Flyer's colour").With(Shaders.BaseColor, color).With(Shaders.EmissionColor, color.Lit(0.28f).WithAlpha(0));
        Lights = PlayerMaterials.Shining(color);
        Halo = Style.Halo.Of(color.Lit(0.5f), 2, 0.014f);
        Beam = new Material(LightShader, "Flyer's beam").With(Shaders.BaseColor, color.Lit(0.55f).WithAlpha(FlyerMeshes.BeamLength));
        // Alpha 1 matches the flame's mesh, which ends at z = -1.
        Flame = new Material(LightShader, "Flyer's flame").With(Shaders.BaseColor, Color.Lerp(color, Color.White, 0.5f).Lit(14).WithAlpha(1));
        Rope = new ColorGradient(color.Lit(0.9f), color.Lit(0.9f));
        Trail = new ColorGradient(color.Lit(1.6f).WithAlpha(0.8f), color.WithAlpha(0));
    }

    public Color Color { get; }

    public Material Armour { get; }

    public Material Cloth { get; }

    public Material Lights { get; }

    public Material Halo { get; }

    public Material Beam { get; }

    public Material Flame { get; }

    public ColorGradient Rope { get; }

    public ColorGradient Trail { get; }

    /// <summary>
    /// Without a record the number is 0, the first hue over dark armour. Numbers past the last suit
    /// begin again: 19 gives suit 3.
    /// </summary>
    public static FlyerSuit Of(NetworkedPlayerData? record) => All[(record?.uniqueColorID.Value ?? 0) % All.Length];

    /// <summary>Dresses a form that has armour and cloth.</summary>
    public void Dress(MeshRenderer form) => form.SetMaterials(Armour, Cloth, seam);
}
