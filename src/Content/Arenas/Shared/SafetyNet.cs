namespace Vorax.Content.Arenas;

/// <summary>
/// A net over the ground of a whole arena, for levels in which people learn to fly. It throws back whoever falls into it, high
/// enough to find the next hook point, and hurts enough to make falling no habit. Only those who come near see it; a ring
/// of light runs out from where it was hit.
/// </summary>
internal sealed class SafetyNet : Component
{
    /// <summary>Up to the decks again: 70 metres a second for a body of 50 kilogrammes.</summary>
    private const float Throw = 3500;
    private const float Height = 14;
    private const float HalfWidth = 340;

    /// <summary>Thick, so that the fastest fall ends in it.</summary>
    private const float Depth = 8;

    private const float LyingHeight = 4;
    private const float RestingSpeed = 2;
    private const float LongestRest = 1.5f;
    private const float FarthestLantern = 150;
    private const float TowardsMiddle = 0.5f;

    /// <summary>Seconds until the ring of light has gone out.</summary>
    private const float RingTime = 2.5f;

    /// <summary>For the very first flights.</summary>
    public static readonly Template Soft = new("Safety net", static root => Build(root, sting: 0.25f));

    /// <summary>For who should know better by now.</summary>
    public static readonly Template Rough = new("Rough safety net", static root => Build(root, sting: 0.75f));

    /// <summary>Where the net was hit, and seconds since.</summary>
    private static readonly ValueName Hit = "_Hit";

    private static readonly Shader NetShader = new("Safety net")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One), new ShaderValue(Hit, new Vector4(0, 0, 0, RingTime))],
        Blend = Blend.Additive,
        Sides = Sides.Both,
        Surface = """
            const float Mesh = 11.0;
            const vec2 Rows = vec2(1.0, 1.7320508);

            // From a place to the middle of its cell in a honeycomb.
            vec2 intoCell(vec2 at)
            {
                vec2 one = mod(at, Rows) - Rows * 0.5;
                vec2 other = mod(at - Rows * 0.5, Rows) - Rows * 0.5;
                return dot(one, one) < dot(other, other) ? one : other;
            }

            void surface(in Point p, inout Surface s)
            {
                vec2 at = p.position.xz / Mesh;
                vec2 cell = abs(intoCell(at));
                float toRope = 0.5 - max(dot(cell, Rows * 0.5), cell.x);
                float pixel = length(fwidth(at)) * 0.7;
                float rope = 1.0 - smoothstep(0.012, 0.012 + pixel + 0.008, toRope);
                // Far away all cells run together.
                rope *= 1.0 / (1.0 + pixel * 9.0);

                float away = distance(p.position, _CameraPosition);
                float near = 1.0 - smoothstep(25.0, 190.0, away);
                float ring = abs(distance(p.position.xz, _Hit.xz) - _Hit.w * 95.0);
                float wave = exp(-ring * 0.07) * exp(-_Hit.w * 1.7);
                s.emission = _BaseColor.rgb * (rope * (near * near * 0.8 + wave * 5.0) + wave * 0.35);
                s.fog = 0.5;
            }
            """,
    };

    private static readonly Material Rope = new Material(NetShader).With(Shaders.BaseColor, HookColors.Light);

    private static readonly Mesh Square = new MeshBuilder()
        .Face(new(-HalfWidth, 0, -HalfWidth), new(-HalfWidth, 0, HalfWidth), new(HalfWidth, 0, HalfWidth), new(HalfWidth, 0, -HalfWidth))
        .Build("Safety net");

    private readonly ValueBlock values = new();
    private MeshRenderer shown = null!;
    private Vector3 place;
    private float age = RingTime;
    private float restingTime;

    private static void Build(GameObject root, float sting)
    {
        root.Layer = Layers.ArenaBounds;
        var collider = root.Add<BoxCollider>();
        collider.Size = new Vector3(HalfWidth * 2, Depth, HalfWidth * 2);
        collider.Center = new Vector3(0, Height - Depth / 2, 0);
        var net = root.Add<SafetyNet>();
        net.shown = new GameObject("Ropes", root) { LocalPosition = new Vector3(0, Height, 0) }.Add<MeshRenderer>().Show(Square, Rope);
        var surface = root.Add<ReboundSurface>();
        surface.reboundForce = Throw;
        surface.reboundDamage = sting;
        surface.onReboundPlayer.Add(net.Answer);
    }

    // One may come to rest in a corner of the net, or between dunes from which no lantern can be seen.
    private void LiftWhoeverLies()
    {
        if (EntityManager.Instance?.player.OrNone() is not { rigidbody: { Kinematic: false } body, isHooked: false } player)
            return;
        restingTime = player.speed < RestingSpeed ? restingTime + Clock.DeltaTime : 0;
        if (restingTime < LongestRest)
            return;
        restingTime = 0;
        if (player.Position.Y > Height + LyingHeight && SeesLantern(player))
            return;
        var toMiddle = Maths.NormalizeSafely(new Vector3(-player.Position.X, 0, -player.Position.Z));
        body.Push((Vector3.UnitY + toMiddle * TowardsMiddle) * Throw, PushKind.Impulse);
        Answer();
    }

    private bool SeesLantern(GrapplePlayer player)
    {
        foreach (var lantern in EntityManager.Instance!.hookPoints)
        {
            if (Vector3.Distance(lantern.Position, player.Position) < FarthestLantern
                && !World.Physics.Linecast(player.hmdTransform.Position, lantern.Position, out _, Layers.Mask(Layers.Environment)))
                return true;
        }
        return false;
    }

    private void Answer()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        place = player.Position;
        age = 0;
        World.Sound.Post("Player_UI_Electro_Platform_Bounce", player.Object);
    }

    protected override void OnFrame()
    {
        LiftWhoeverLies();
        if (age >= RingTime)
            return;
        age = Math.Min(RingTime, age + Clock.DeltaTime);
        values.Set(Hit, new Vector4(place, age));
        shown.Push(values);
    }
}
