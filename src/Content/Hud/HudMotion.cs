namespace Vorax.Content.Hud;

/// <summary>The animations of the HUD: what its parameters make of it.</summary>
internal static class HudMotion
{
    private const float FadeTime = 0.25f;
    private const float GlowTime = 0.9f;
    private const float PulseTime = 0.6f;
    private const float LineTime = 2.4f;

    public static void AddTo(GameObject hud, HudPresence presence)
    {
        var animator = hud.Add<Animator>();
        AddStates(animator, presence);
        AddLine(animator, presence);
        AddGlow(animator, "Slowmo Increased", Animated.Float(0, glow => presence.SlowMotionGlow = glow));
        AddGlow(animator, "Zip Increased", Animated.Float(0, glow => presence.ZipGlow = glow));
        AddTime(animator, presence);
        AddSwitch(animator, "Slowmo Allowed", Animated.Switch(true, has => presence.HasSlowMotion = has));
        AddSwitch(animator, "Zip Allowed", Animated.Switch(true, has => presence.HasZips = has));
    }

    private static void AddStates(Animator animator, HudPresence presence)
    {
        var figures = Animated.Float(0, shown => presence.Figures = shown);
        var hidden = animator.Base.State("Disabled");
        var enabled = animator.Base.State("Enabled", new Clip(FadeTime).Move(figures, static _ => 1));
        var lineOnly = animator.Base.State("OverlayOnly");
        animator.Base.FromAny(hidden, FadeTime).When("State", 0);
        animator.Base.FromAny(enabled, FadeTime).When("State", 1);
        animator.Base.FromAny(lineOnly, FadeTime).When("State", 2);
    }

    // It comes quickly, stays to be read, and goes.
    private static void AddLine(Animator animator, HudPresence presence)
    {
        var shown = Animated.Float(0, value => presence.Overlay = value);
        var layer = animator.AddLayer();
        var away = layer.State("Away");
        var note = layer.State("Note", new Clip(LineTime).Move(shown, Curve.Through((0, 0), (0.12f, 1), (LineTime - 0.5f, 1), (LineTime, 0))));
        var held = layer.State("Held", new Clip(0.1f).Move(shown, static _ => 1));
        layer.FromAny(note).On("Overlay Notify");
        note.To(held).When("Overlay Active").After();
        note.To(away);
        away.To(held, FadeTime).When("Overlay Active");
        held.To(away, FadeTime).WhenNot("Overlay Active");
    }

    private static void AddGlow(Animator animator, string trigger, Animated<float> glow)
    {
        var layer = animator.AddLayer();
        var calm = layer.State("Calm");
        var glowing = layer.State("Glow", new Clip(GlowTime).Move(glow, Curve.Linear(0, 1, GlowTime, 0)));
        layer.FromAny(glowing).On(trigger);
        glowing.To(calm);
    }

    private static void AddTime(Animator animator, HudPresence presence)
    {
        var pulse = Animated.Float(0, value => presence.TimePulse = value);
        var danger = Animated.Float(0, value => presence.TimeDanger = value);
        var beat = Curve.Linear(0, 1, PulseTime, 0);
        var layer = animator.AddLayer();
        var calm = layer.State("Calm");
        var warning = layer.State("Pulse", new Clip(PulseTime).Move(pulse, beat));
        var critical = layer.State("Pulse Critical", new Clip(1).Move(pulse, beat).Move(danger, static _ => 1));
        layer.FromAny(warning).On("Pulse");
        layer.FromAny(critical).On("Pulse Critical");
        warning.To(calm);
        critical.To(calm);
    }

    private static void AddSwitch(Animator animator, string flag, Animated<bool> value)
    {
        var layer = animator.AddLayer();
        var on = layer.State("On");
        var off = layer.State("Off", new Clip(0.1f).Move(value, static _ => false));
        animator.Begin(flag, 1);
        on.To(off).WhenNot(flag);
        off.To(on).When(flag);
    }
}
