namespace Vorax.Content.Weapons;

/// <summary>A weapon takes shape in the hand out of light before it is there.</summary>
internal static class SwitchEffect
{
    private const float Time = 0.28f;

    private static readonly Curve Growth = Curve.Through((0, 0.1f), (Time * 0.6f, 1.12f), (Time, 1));

    /// <summary>Light in slices that run along the shape, brighter at its edges.</summary>
    private static readonly Shader OutOfLight = new("Weapon of light")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float edge = 1.0 - abs(dot(p.normal, p.view));
                float slice = 0.5 + 0.5 * sin(p.local.z * 420.0 + _Time.x * 60.0);
                s.emission = _BaseColor.rgb * (0.15 + edge * edge + 0.35 * slice);
            }
            """,
    };

    /// <param name="gun">Any gun of the hand: all point the same way.</param>
    public static WeaponSwitchVFX AddTo(GameObject gun, InputManager.Hand side)
    {
        var root = new GameObject("Weapon switch", gun);
        root.SetActive(false);
        var shapes = new GameObject("Shapes", root);
        var effect = root.Add<WeaponSwitchVFX>();
        effect.hand = side;
        effect.weaponObjects = [.. Enum.GetNames<PlayerHand.HandObjects>().Select(name => new GameObject(name, shapes))];
        foreach (var weapon in WeaponCatalogue.All)
        {
            var light = new Material(OutOfLight).With(Shaders.BaseColor, weapon.Color.Lit(1.8f));
            effect.weaponObjects[(int)weapon.Place].Add<MeshRenderer>().Show(weapon.Body, light);
        }

        effect.animator = root.Add<Animator>();
        effect.animator.Base.State("Take shape", new Clip(Time)
            .Move(Animated.Scale(shapes), static time => new Vector3(Growth.Evaluate(time)))
            .Move(Animated.Rotation(shapes), static time => Maths.Euler(0, 0, 160 * (1 - time / Time)))
            .Call(0, effect.TriggerHapticsLow)
            .Call(Time * 0.35f, effect.TriggerHapticsMedium)
            .Call(Time * 0.7f, effect.TriggerHapticsHigh)
            .CallAtEnd(effect.CompleteAnimation));
        return effect;
    }
}
