/*
 * Colours a surface by angle and distance about a centre in the xz plane, so the lanes bend around
 * it whatever the mesh looks like. The same web texture is read three times, and each finer
 * reading is shifted by the one before, which breaks up its repetition. Distance also sets the
 * drift, the heat and the fade at the rim. Of binds the centre, colours and texture to a new
 * material.
 */
namespace Vorax.Content.Arenas;

/// <summary>Dust that circles a dark star in thin bright lanes, faster and hotter towards it.</summary>
internal static class StreamShader
{
    private static readonly ValueName Center = "_Center";
    private static readonly ValueName Cold = "_Cold";
    private static readonly ValueName Warm = "_Warm";
    private static readonly ValueName Hot = "_Hot";
    private static readonly ValueName WebMap = "_WebMap";

    /// <summary>
    /// The angle runs from -π to π. The factor 0.9549297 is 3/π, which gives 6 repeats around, and
    /// 1.9098593 gives 12; any other factor must also give a whole number, and the same goes for a
    /// new layer. Drift falls with distance: at 1000 m the angle moves half as fast as at 500. Heat
    /// is full up to 520 m and about 0.37 at 1160.
    /// </summary>
    private static readonly Shader Shader = new("Stream")
    {
        Values =
        [
            new ShaderValue(Center, Vector4.Zero), new ShaderValue(Cold, Vector4.One), new ShaderValue(Warm, Vector4.One), new ShaderValue(Hot, Vector4.One),
        ],
        Textures = [WebMap],
        IsLit = false,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec2 off = p.position.xz - _Center.xz;
                float away = length(off);
                float angle = atan(off.x, -off.y);
                // Lanes are long around the star and narrow across. The texture repeats whole times about it: no seam.
                float turns = _Time.x * 7.0 / away;
                vec2 wide = texture(_WebMap, vec2(angle * 0.9549297 + turns, away / 1300.0)).rg;
                vec2 fine = texture(_WebMap, vec2(angle * 0.9549297 + turns * 2.0, away / 190.0 + wide.g * 0.4)).rg;
                vec2 thread = texture(_WebMap, vec2(angle * 1.9098593 + turns * 3.0, away / 61.0 + fine.g * 0.5)).rg;
                float near = smoothstep(900.0, 150.0, length(p.position - _CameraPosition));
                float lanes = smoothstep(0.66, 0.97, fine.r) * smoothstep(0.28, 0.62, wide.g);
                lanes = lanes * (0.55 + 0.45 * thread.r) + smoothstep(0.9, 1.0, thread.r) * 0.3 * near;
                float heat = exp(-max(away - 520.0, 0.0) / 640.0);
                vec3 dust = mix(_Cold.rgb * 0.14, _Warm.rgb * 0.75, min(lanes, 1.0));
                dust += _Cold.rgb * (0.3 * wide.r * wide.r * thread.g);
                s.emission = dust * (0.3 + 3.0 * heat) + _Hot.rgb * (heat * heat * (0.35 + 0.9 * lanes));
                s.emission *= smoothstep(6500.0, 3200.0, away);
                s.fog = 0.0;
            }
            """,
    };

    /// <summary>
    /// The shader reads only x and z of the centre; the height of the dust is that of the mesh.
    /// </summary>
    public static Material Of(Vector3 center, Color cold, Color warm, Color hot) => new Material(Shader)
        .With(Center, new Vector4(center, 0)).With(Cold, cold).With(Warm, warm).With(Hot, hot).With(WebMap, SeaTextures.Web);
}
