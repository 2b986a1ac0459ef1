namespace Vorax.Content.Enemies;

/// <summary>The segments of snakes, small and giant.</summary>
internal static class SnakeParts
{
    private const float WeakPointSize = 1.5f;

    /// <summary>Seconds in which a segment burns white before it bursts, and until it is gone.</summary>
    private const float Burning = 0.12f;
    private const float Burst = 1.4f;

    /// <summary>Hurts whoever flies into it: it is full of spikes.</summary>
    public static Template Segment(string name, SnakeLook look) => new(name, root =>
    {
        var model = new GameObject("Model", root).Add<MeshRenderer>().Show(look.Segment, look.Skin);
        AddFlesh(root, look.Radius);
        AddBumper(root, look.Radius).reboundDamage = 1;
        AddColors(root, look.Colors, model);
    });

    /// <param name="name">Of the template.</param>
    /// <param name="look">Of the whole snake.</param>
    /// <param name="health">On Easy, Normal and Hard.</param>
    /// <param name="points">For whoever shoots it off.</param>
    /// <param name="blast">What is seen then.</param>
    public static Template WeakPoint(string name, SnakeLook look, (int Easy, int Normal, int Hard) health, int points, Template blast)
    {
        var glow = Halo.Of(look.Light.Lit(1.6f), look.Radius * 3.2f, 0.05f, isBehind: true);
        return new Template(name, root =>
        {
            var shape = new GameObject("Shape", root);
            var whole = new GameObject("Whole", shape);
            var wreck = new GameObject("Wreck", shape);
            var shown = whole.Add<MeshRenderer>().Show(look.WeakPoint, look.Skin);
            var left = wreck.Add<MeshRenderer>().Show(look.Wreck, look.Skin);
            Halo.AddTo(whole, glow);
            AddFlesh(root, look.Radius * WeakPointSize);
            AddBumper(root, look.Radius);
            AddColors(root, look.Colors, shown, left);

            var point = root.Add<SnakeSegment>();
            (point.easyModeHealth, point.healthMax, point.hardModeHealth) = health;
            point.points = points;
            point.shardDropCount = 0;
            point.destroyOnDeath = false;
            point.immuneToKillSpheres = true;
            point.canBeBlinkedTo = false;
            point.deathEffectPrefab = blast;
            point.threatIndicatorAnimator = AddMark(root, look.Radius);
            point.onInitialize.Add(() => ShowWhole(true));
            point.onDeathTakenBack.Add(() => ShowWhole(true));
            point.onDeathShown.Add(() => ShowWhole(false));

            void ShowWhole(bool isWhole)
            {
                whole.SetActive(isWhole);
                wreck.SetActive(!isWhole);
            }
        });
    }

    /// <summary>How one segment after the other goes when the snake dies.</summary>
    public static Template Bursting(string name, Color fire, float radius) => new(name, root =>
    {
        EffectLibrary.Explosion(root, fire, radius);
        var end = root.Add<SnakeBossDeathSegmentExplosion>();
        var glow = Animated.Float(0, value =>
        {
            end.overlayColor = Color.White.Lit(3).WithAlpha(value);
            end.outlineColor = fire.Lit(1 + value * 3);
            end.outlineWidth = 6 + 8 * value;
        });
        root.Add<Animator>().Base.State("Burst", new Clip(Burst)
            .Move(glow, Curve.Linear(0, 0, Burning, 1))
            .Call(Burning, end.DisableSegmentRenderers)
            .CallAtEnd(end.DestroySegment));
    });

    /// <summary>What shots and hooks hit.</summary>
    public static void AddFlesh(GameObject part, float radius)
    {
        part.SetLayerBelow(Layers.Enemy);
        part.Add<SphereCollider>().Radius = radius;
    }

    /// <summary>Throws back whoever flies into it.</summary>
    public static ReboundSurface AddBumper(GameObject part, float radius) => PlayerTouch.AddTo(part, radius * 0.9f).ThrowsBack();

    public static void AddColors(GameObject part, RendererColorData colors, params ReadOnlySpan<MeshRenderer> painted)
    {
        var painter = part.Add<RendererColorManager>();
        painter.rendererColorData = colors;
        painter.renderers.AddRange(painted);
    }

    /// <summary>Blinks when somebody shoots at what this weak point guards.</summary>
    /// <param name="root">Of the weak point.</param>
    /// <param name="radius">Of the weak point.</param>
    /// <param name="leastShare">Of the view, from however far: where many are near each other, large marks would run together.</param>
    public static Animator AddMark(GameObject root, float radius, float leastShare = 0.09f)
    {
        var mark = new GameObject("Mark", root);
        var light = new GameObject("Light", mark);
        Halo.AddTo(light, Halo.Of(Color.White.Lit(2), radius * 4.4f, leastShare));
        light.SetActive(false);
        var shown = Animated.Switch(false, light.SetActive);
        var animator = mark.Add<Animator>();
        var calm = animator.Base.State("Calm");
        var blinking = animator.Base.State("Blinking", new Clip(0.6f).Move(shown, static time => time % 0.2f < 0.1f));
        animator.Base.FromAny(blinking).On("Restart");
        animator.Base.FromAny(calm).On("Deactivate");
        blinking.To(calm);
        return animator;
    }
}
