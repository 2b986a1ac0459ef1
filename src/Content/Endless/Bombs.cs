using System.Globalization;
using Vorax.Content.Hud;
using Vorax.Content.Match;

namespace Vorax.Content.Endless;

/// <summary>What clears the sky in levels without an end: the stock beside the zips, and the wave of light.</summary>
internal static class Bombs
{
    private static readonly ValueName Tint = "_Tint";

    /// <summary>
    /// Rings at fixed heights on a shell that grows. Whoever is inside sees them rush from above and below to the horizon; a plain shell
    /// would seem to stand still.
    /// </summary>
    private static readonly Shader WaveShader = new("Bomb wave")
    {
        Values = [new ShaderValue(Tint, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            uniform float _SoftensFlashes;

            void surface(in Point p, inout Surface s)
            {
                float height = p.position.y / 26.0;
                float edge = fwidth(height) * 1.5;
                float away = abs(fract(height) - 0.5);
                float ring = (1.0 - smoothstep(0.03, 0.05 + edge, away)) * (1.0 - smoothstep(0.2, 0.6, edge));
                float upward = abs(normalize(p.local).y);
                // Near the eye it would hide all that matters.
                float way = length(p.position - _CameraPosition);
                float shown = smoothstep(650.0, 120.0, way) * smoothstep(10.0, 60.0, way) * mix(1.0, 0.25, _SoftensFlashes);
                s.emission = _Tint.rgb * ((0.02 + ring * (1.0 - upward) * 0.7 + exp(-upward * 14.0) * 0.35) * shown);
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Shell = new MeshBuilder().Sphere(Vector3.Zero, 1, 3).Build("Bomb wave");

    private static readonly Template Wave = new("Bomb wave", static root =>
    {
        root.Add<MeshRenderer>().Show(Shell, new Material(WaveShader).With(Tint, HookColors.Zip.Lit(2)));
        root.Add<Light>().Kind = LightKind.Glow;
        root.Add<WaveLight>();
    });

    /// <summary>Lights up whatever the wave has passed, and fades as it goes.</summary>
    private sealed class WaveLight : Component
    {
        private const float Strength = 5;
        private const float Reach = 500;

        protected override void OnLateFrame()
        {
            var light = Get<Light>()!;
            float way = Object.LocalScale.X;
            float left = Math.Max(0, 1 - way / Reach);
            light.Range = way * 1.3f;
            light.Color = HookColors.Zip.Lit(Strength * left);
            light.Enabled = left > 0 && way > 0 && GameSettingsManager.flashesActive;
        }
    }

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
