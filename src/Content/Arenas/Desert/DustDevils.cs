using static Vorax.Content.Arenas.DesertColors;

namespace Vorax.Content.Arenas;

/// <summary>
/// Whirls of dust that wander along the horizon. Nobody gets near them: each is a flat board that always faces the eye, with pictures of a
/// whirl that turns, and shaded by the shapes that belong to them.
/// </summary>
internal static class DustDevils
{
    private const int Pictures = 9;
    private const int PictureSize = 96;
    private const float Width = 130;
    private const float Height = 330;

    private static readonly ValueName Picture = "_ImposterBaseTex";
    private static readonly ValueName Shape = "_ImposterWorldNormalDepthTex";
    private static readonly ValueName Ramp = "_Ramp";

    /// <summary>Degrees and metres from the middle.</summary>
    private static readonly (float Angle, float Away, float Size)[] Places = [(28, 640, 0.7f), (42, 900, 1), (331, 720, 0.8f), (122, 680, 0.8f), (278, 820, 1)];

    private static readonly Shader Board = new("Dust devil")
    {
        Textures = [Picture, Shape, Ramp],
        Blend = Blend.Alpha,
        Sides = Sides.Both,
        Vertex = """
            void vertex(inout Vertex v)
            {
                vec3 way = _CameraPosition - v.origin;
                vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), way));
                v.position = v.origin + right * (v.position.x - v.origin.x) + vec3(0.0, v.position.y - v.origin.y, 0.0);
                v.normal = normalize(vec3(way.x, 0.0, way.z));
            }
            """,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                vec4 dust = texture(_ImposterBaseTex, p.uv);
                vec3 shape = texture(_ImposterWorldNormalDepthTex, p.uv).xyz * 2.0 - 1.0;
                vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), p.normal));
                vec3 facing = normalize(right * shape.x + vec3(0.0, shape.y, 0.0) + p.normal * shape.z);
                float light = 0.5 + 0.5 * dot(facing, _MainLightDirection);
                s.emission = texture(_Ramp, vec2(clamp(light * 0.75 + dust.r * 0.25, 0.02, 0.98), 0.5)).rgb;
                s.alpha = dust.a;
                s.fog = 0.5;
            }
            """,
    };

    private static readonly Mesh Form = new MeshBuilder()
        .Face([new(-Width, 0, 0), new(-Width, Height, 0), new(Width, Height, 0), new(Width, 0, 0)], [new(0, 0), new(0, 1), new(1, 1), new(1, 0)])
        .Build("Dust devil");

    private static readonly Lazy<(List<Texture> Pictures, List<Texture> Shapes)> Frames = new(Paint);

    public static void Build()
    {
        var ramp = RampOf(Clay.Lit(0.55f), Bone.Lit(1.25f));
        var (pictures, shapes) = Frames.Value;
        foreach (var (angle, away, size) in Places)
        {
            var whirl = new GameObject("Dust devil") { LocalPosition = Compass.At(angle, away, -10), LocalScale = new Vector3(size) };
            whirl.Add<MeshRenderer>().Show(Form, new Material(Board).With(Picture, pictures[0]).With(Shape, shapes[^1]).With(Ramp, ramp.Texture));
            // Turned to the eye it leaves its own flat box.
            whirl.Add<ForceMeshBounds>().boundsAdd = new Vector3(0, 0, Width * 2);
            var film = whirl.Add<ImpostorFlipbook>();
            (film.baseTextures, film.normalTextures, film.animationSpeed) = (pictures, shapes, 9 + size * 2);
            whirl.Enter();
        }
    }

    /// <summary>From what lies in the shade to what the sun strikes.</summary>
    private static TextureCurve RampOf(Color shade, Color sunlit)
    {
        var ramp = new TextureCurve
        {
            red = Curve.EaseInOut(0, shade.R, 1, sunlit.R), green = Curve.EaseInOut(0, shade.G, 1, sunlit.G), blue = Curve.EaseInOut(0, shade.B, 1, sunlit.B),
            resolution = 64,
        };
        ramp.Bake();
        return ramp;
    }

    // The last picture is the first one again, and the shapes run the other way round: so the film wants them.
    private static (List<Texture>, List<Texture>) Paint()
    {
        var pictures = new List<Texture>();
        var shapes = new List<Texture>();
        for (int i = 0; i < Pictures; i++)
        {
            float turn = i % (Pictures - 1) / (Pictures - 1f);
            pictures.Add(PaintedMap.Paint($"Dust devil {i}", PictureSize, repeats: false, place => DustAt(place, turn)));
            shapes.Insert(0, PaintedMap.Paint($"Dust devil's shape {i}", PictureSize, repeats: false, place => ShapeAt(place, turn)));
        }
        return (pictures, shapes);
    }

    private static Vector4 DustAt(Vector2 place, float turn)
    {
        float aside = Aside(place, turn);
        if (MathF.Abs(aside) >= 1)
            return default;
        // Bands of dust wind upwards about it; half a turn of them is behind and hidden.
        float bands = 0.5f + 0.5f * MathF.Sin((MathF.Asin(aside) / MathF.PI + turn + place.Y * 4) * MathF.Tau);
        float ends = Maths.SmoothStep(0, 1, place.Y / 0.05f) * Maths.SmoothStep(0, 1, (1 - place.Y) / 0.3f);
        float thick = MathF.Sqrt(1 - aside * aside);
        return new Vector4(bands, bands, bands, thick * (0.6f + 0.4f * bands) * ends);
    }

    private static Vector4 ShapeAt(Vector2 place, float turn)
    {
        float aside = Math.Clamp(Aside(place, turn), -1, 1);
        return new Vector4(aside * 0.5f + 0.5f, 0.5f, MathF.Sqrt(1 - aside * aside) * 0.5f + 0.5f, 1);
    }

    /// <summary>-1 to 1 from one edge of the whirl to the other: a thin foot, a wide head, and all of it sways.</summary>
    private static float Aside(Vector2 place, float turn)
    {
        float width = 0.05f + 0.3f * MathF.Pow(place.Y, 1.6f);
        float middle = 0.5f + 0.06f * MathF.Sin(place.Y * 7 + turn * MathF.Tau) * place.Y;
        return (place.X - middle) / width;
    }
}
