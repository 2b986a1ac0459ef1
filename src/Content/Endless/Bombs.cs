using System.Globalization;
using Vorax.Content.Hud;
using Vorax.Content.Match;

namespace Vorax.Content.Endless;

/// <summary>What clears the sky in levels without an end: the stock beside the zips, and the wave of light.</summary>
internal static class Bombs
{
    private static readonly ValueName Tint = "_Tint";

    /// <summary>A shell of facets that glint as they run away, with a bright belt where one looks.</summary>
    private static readonly Shader WaveShader = new("Bomb wave")
    {
        Values = [new ShaderValue(Tint, Vector4.One)],
        IsLit = false,
        HasFog = false,
        CastsShadow = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float seed = fract(sin(dot(floor(p.normal * 40.0), vec3(12.9, 78.2, 37.7))) * 43758.5);
                float belt = exp(-abs(normalize(p.local).y) * 7.0);
                // Near the eye it would hide all that matters.
                float way = length(p.position - _CameraPosition);
                float shown = smoothstep(700.0, 60.0, way) * smoothstep(2.0, 40.0, way);
                s.emission = _Tint.rgb * ((0.04 + pow(seed, 6.0) * 0.35 + belt * 0.5) * shown);
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Shell = new MeshBuilder().Sphere(Vector3.Zero, 1, 4).Build("Bomb wave");

    private static readonly Template Wave = new("Bomb wave", static root =>
        root.Add<MeshRenderer>().Show(Shell, new Material(WaveShader).With(Tint, HookColors.Zip.Lit(2))));

    /// <summary>A part of each arena without end.</summary>
    public static readonly Template Template = new("Bombs", static root =>
    {
        var stock = HudText.Add(root, "Stock", HudPart.Anchors.Middle, new Vector2(112, 140), 26, MatchColors.Light);
        stock.Sign = Icons.Bomb;
        stock.Hop = 0.5f;
        var bombs = root.Add<BombAbility>();
        bombs.wavePrefab = Wave;
        bombs.onBombCountChanged.Add(count => stock.Text = count.ToString(CultureInfo.InvariantCulture));
    });
}
