/*
 * Sets up a trigger in the shape of a loudspeaker, with a solid-looking frame, a glowing membrane
 * and a halo. The picture and the effect are apart: the meshes only show, while a box collider
 * notices who comes and BounceSpeaker does the throwing. Radius sizes the frame, the membrane and
 * the box together.
 */
namespace Vorax.Content.Hazards;

/// <summary>A loudspeaker as large as a room that lies on its back in the air: whoever falls onto it is thrown up again.</summary>
public static class BounceSpeakerTemplate
{
    private const float Radius = 9;

    /// <summary>
    /// Dividing by 8 and then doubling puts the rings 4 metres apart, and they run outwards at 4 *
    /// 1.1 = 4.4 metres a second. The sixth power leaves a narrow bright front with a dark tail
    /// behind it. At the rim, 8.7 metres out, the last factor is still about 0.55, so it does not
    /// turn negative.
    /// </summary>
    private static readonly Shader ConeShader = new("Bounce speaker")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        IsLit = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                // Rings that run out from the middle, with the beat.
                float away = length(p.local.xz) / 8.0;
                float ring = fract(away * 2.0 - _GameTime * 1.1);
                s.emission = _BaseColor.rgb * (0.12 + pow(ring, 6.0) * (1.2 - away * 0.6));
                s.fog = 0.3;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Material Metal = new(Shaders.Lit, "Bounce speaker");
    private static readonly Material Membrane = new Material(ConeShader).With(Shaders.BaseColor, HookColors.Light.Lit(3));
    private static readonly Material Glow = Halo.Of(HookColors.Light.Lit(0.8f), 26, 0.02f, isBehind: true, reach: 150);

    private static readonly Mesh Frame = new MeshBuilder()
        .Paint(PlayerColors.Metal).Lathe(new(0, -5, 0), new(0, 0.6f, 0), 12, new(0, 0), new(4, 0), new(Radius + 0.6f, 0.75f), new(Radius + 0.6f, 1), new(Radius - 0.4f, 1))
        .Paint(PlayerColors.Trim).Torus(new(0, 0.5f, 0), Vector3.UnitY, Radius, 0.5f, 24, 5)
        .Build("Bounce speaker");

    /// <summary>
    /// Falls from the rim at height 0.5 to -1.25 at radius 3, then rises again to a dome in the
    /// middle.
    /// </summary>
    private static readonly Mesh Cone = new MeshBuilder()
        .Lathe(new(0, 0.5f, 0), new(0, -2, 0), 24, new(Radius - 0.3f, 0), new(3, 0.7f), new(2.4f, 0.35f), new(0, 0.2f))
        .Build("Membrane");

    public static readonly Template Template = new("Bounce speaker", root =>
    {
        root.Layer = Layers.Trigger;
        root.Add<MeshRenderer>().Show(Frame, Metal);
        new GameObject("Membrane", root).Add<MeshRenderer>().Show(Cone, Membrane);
        Halo.AddTo(root, Glow);
        var touch = root.Add<BoxCollider>();
        // 14.4 metres wide, so its sides lie 7.2 from the middle, within the rim, while its
        // corners reach about 10.2. It spans 2 metres above and below the origin.
        touch.Size = new Vector3(Radius * 1.6f, 4, Radius * 1.6f);
        touch.IsTrigger = true;
        var speaker = root.Add<BounceSpeaker>();
        speaker.bouncePower = 75;
        speaker.bounceRechargeTime = 8;
        speaker.floatingHeight = 3;
    });
}
