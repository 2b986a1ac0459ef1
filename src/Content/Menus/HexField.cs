namespace Vorax.Content.Menus;

/// <summary>A veil of hexagons behind the menu. It shines where the pointer is, and every press sends a ring through it.</summary>
internal sealed class HexField : Component
{
    private const float RingSpeed = 4.5f;
    private const float PointerLeft = 0.0005f;
    private const float FadeTime = 0.4f;

    private static readonly Vector2 Size = new(11, 6.5f);
    private static readonly ValueName PointerName = "_MenuPointer";
    private static readonly ValueName RingName = "_MenuRing";

    private static readonly Shader Veil = new("Menu veil")
    {
        Values = [("_MenuPointer", Vector4.Zero), ("_MenuRing", Vector4.Zero), new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        IgnoresDepth = true,
        Blend = Blend.Additive,
        Surface = """
            // From the nearest edge: x; y and z name the cell.
            vec3 cellAt(vec2 place)
            {
                const vec2 step = vec2(1.0, 1.7320508);
                vec4 middles = floor(vec4(place, place - vec2(0.5, 0.8660254)) / step.xyxy) + 0.5;
                vec4 ways = vec4(place - middles.xy * step, place - (middles.zw + 0.5) * step);
                bool isFirst = dot(ways.xy, ways.xy) < dot(ways.zw, ways.zw);
                vec2 way = abs(isFirst ? ways.xy : ways.zw);
                float edge = 0.5 - max(dot(way, vec2(0.5, 0.8660254)), way.x);
                return vec3(edge, isFirst ? middles.xy : middles.zw + 7.5);
            }

            void surface(in Point p, inout Surface s)
            {
                vec3 cell = cellAt(p.local.xy * 2.6);
                float line = smoothstep(0.035, 0.0, cell.x);
                float chance = fract(sin(dot(cell.yz, vec2(12.9898, 78.233))) * 43758.5453);
                float breath = 0.5 + 0.5 * sin(_Time.y * (0.3 + chance) + chance * 40.0);
                float near = exp(-1.6 * length(p.local.xy - _MenuPointer.xy));
                float ring = exp(-abs(length(p.local.xy - _MenuRing.xy) - _MenuRing.z) * 5.0) * _MenuRing.w;
                float rim = smoothstep(5.6, 1.5, length(p.local.xy * vec2(1.0, 1.5)));
                float fill = step(0.86, chance) * breath * 0.05 + near * 0.035 + ring * 0.1 * chance;
                s.emission = _BaseColor.rgb * (line * (0.02 + 0.24 * near + 0.5 * ring) + fill) * rim;
                s.accent = 1.0;
            }
            """,
    };

    private static readonly Mesh Sheet = new MeshBuilder()
        .Face(new(-Size.X / 2, -Size.Y / 2, 0), new(-Size.X / 2, Size.Y / 2, 0), new(Size.X / 2, Size.Y / 2, 0), new(Size.X / 2, -Size.Y / 2, 0))
        .Build("Menu veil");

    private readonly ValueBlock values = new();
    private MeshRenderer sheet = null!;
    private Vector2 pointer;
    private Vector2 ringMiddle;
    private float ringAge = 10;
    private float shown;

    public bool IsWanted = true;

    public static HexField Add(GameObject parent, float behind) =>
        new GameObject("Veil", parent) { LocalPosition = new Vector3(0, 0, behind) }.Add<HexField>();

    protected override void OnCreate() => sheet = Object.Add<MeshRenderer>().Show(Sheet, new Material(Veil));

    protected override void OnLateFrame()
    {
        shown = Maths.MoveTowards(shown, IsWanted ? 1 : 0, Clock.UnscaledDeltaTime / FadeTime);
        sheet.Enabled = shown > 0;
        if (shown <= 0 || World.Drawing.MainCamera is not { } eye)
            return;
        pointer = Maths.Ease(pointer, PlaceOfPointer(eye), PointerLeft, Clock.UnscaledDeltaTime);
        ringAge += Clock.UnscaledDeltaTime;
        if (World.Actions[PlayerAction.MenuPoint].Released || World.Actions[PlayerAction.MenuConfirm].Released)
            (ringMiddle, ringAge) = (pointer, 0);
        values.Set(Shaders.BaseColor, MenuColors.Light * shown);
        values.Set(PointerName, new Vector4(pointer, 0, 0));
        values.Set(RingName, new Vector4(ringMiddle, ringAge * RingSpeed, Math.Max(0, 1 - ringAge)));
        sheet.Push(values);
    }

    // With keys and gamepad it is where the focus is.
    private Vector2 PlaceOfPointer(Camera eye)
    {
        var through = eye.ViewportToWorld((World.Actions.pointer + Vector2.One) / 2, 1);
        if (World.Shared<UIElements>() is { showsFocus: true, hovered: { } focused })
            through = focused.Position;
        var from = Object.InverseTransformPoint(eye.Position);
        var way = Object.InverseTransformPoint(through) - from;
        var place = from - way * (from.Z / (way.Z == 0 ? 1 : way.Z));
        return new Vector2(place.X, place.Y);
    }
}
