namespace Vorax.Content.Hud;

/// <summary>Small arrowheads around the view that point at what is out of it.</summary>
internal static class Pointers
{
    private const float Size = 0.024f;

    /// <summary>Behind its tail it says how far.</summary>
    private const float Tail = 0.036f;
    private const float LetterSize = 21;
    private const float LetterRoom = 44;

    /// <summary>What an arrow takes of the picture, whichever way it points.</summary>
    private const float Room = 40;

    private static readonly Shader OnTop = new("Pointer")
    {
        Values = [("_Color", Vector4.One), new ShaderValue(Shaders.BaseColor, Vector4.One)],
        HasFog = false,
        IgnoresDepth = true,
        Blend = Blend.Alpha,
        Sides = Sides.Both,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                s.emission = _BaseColor.rgb * _Color.rgb * p.color.rgb;
                s.alpha = _BaseColor.a;
                s.accent = 1.0;
            }
            """,
    };

    /// <summary>Its tip lies ahead; whoever looks along its head sees it flat. The dark rim keeps it in sight before a sun.</summary>
    private static readonly Mesh Arrow = new MeshBuilder()
        .Paint(Color.Black).Face(new Vector3(0, 0, 1.5f) * Size, new Vector3(1.2f, 0, -1.15f) * Size, new Vector3(0, 0, -0.55f) * Size, new Vector3(-1.2f, 0, -1.15f) * Size)
        .Paint(Color.White).Face(new Vector3(0, 0, 1) * Size, new Vector3(0.75f, 0, -0.7f) * Size, new Vector3(0, 0, -0.2f) * Size, new Vector3(-0.75f, 0, -0.7f) * Size)
        .Build("Pointer");

    public static readonly Template Enemy = Make("Enemy pointer", MatchColors.Danger);
    private static readonly Template Missile = Make("Missile pointer", MatchColors.Gold);
    public static readonly Template Pickup = Make("Pickup pointer", MatchColors.Light);
    private static readonly Template Opponent = Make("Player pointer", MatchColors.Ink);

    public static PointOfInterestIndicatorManager Add(GameObject match)
    {
        var pointers = match.Add<PointOfInterestIndicatorManager>();
        pointers.botIndicatorPrefab = Enemy;
        pointers.projectileIndicatorPrefab = Missile;
        pointers.pickupIndicatorPrefab = Pickup;
        pointers.playerIndicatorPrefab = Opponent;
        pointers.dangerZoneFlashGradient = new ColorGradient((0, Color.White.Lit(2)), (0.5f, Color.White), (1, Color.White.Lit(2)));
        pointers.dangerZoneScaleCurve = Curve.Through((0, 1.5f), (0.5f, 1.1f), (1, 1.5f));
        match.Add<Distances>().pointers = pointers;
        return pointers;
    }

    /// <summary>Keeps the pointers off what stands at the upper edge, and writes beside each one to an enemy how far away that is.</summary>
    private sealed class Distances : Component
    {
        public PointOfInterestIndicatorManager pointers = null!;

        protected override void OnLateFrame()
        {
            float shown = World.Shared<HudPresence>().Figures;
            if (shown <= 0 || World.Drawing.MainCamera is not { } eye)
                return;
            var canvas = World.Overlay.Hud;
            var style = new TextStyle(LetterSize, MatchColors.Ink.WithAlpha(0.9f * shown))
            {
                Align = TextAlign.Center, Anchor = TextAnchor.Middle, Outline = Color.Black.WithAlpha(0.75f * shown), OutlineWidth = 0.18f,
            };
            Span<char> letters = stackalloc char[8];
            for (int i = 0; i < pointers.indicators.Count; i++)
            {
                var pointer = pointers.indicators[i];
                if (!pointer.Object.ActiveSelf)
                    continue;
                StepAside(pointer, eye, canvas);
                if (pointer.pointOfInterest is not { type: PointOfInterest.PointOfInterestType.Bot })
                    continue;
                var inView = eye.WorldToViewport(pointer.Position - pointer.Object.Forward * Tail);
                var place = new Vector2(inView.X * canvas.Width, (1 - inView.Y) * Canvas.Height);
                if (!World.Shared<LabelRoom>().Ask(World, pointer, Rect.Around(place, LetterRoom, LetterSize), pointer.distance))
                    continue;
                ((int)MathF.Round(pointer.distance)).TryFormat(letters, out int count);
                canvas.Text(letters[..count], place, style);
            }
        }

        private void StepAside(PointOfInterestIndicator pointer, Camera eye, Canvas canvas)
        {
            var up = eye.Object.Up;
            float top = eye.WorldToViewport(pointer.Position).Y;
            float unitsInMetre = (eye.WorldToViewport(pointer.Position + up).Y - top) * Canvas.Height;
            var place = new Vector2(eye.WorldToViewport(pointer.Position).X * canvas.Width, (1 - top) * Canvas.Height);
            float down = World.Shared<LabelRoom>().DownTo(World, Rect.Around(place, Room, Room));
            if (down > 0)
                pointer.Object.Position -= up * (down / unitsInMetre);
        }
    }

    private static Template Make(string name, Color color) => new(name, pointer =>
    {
        var indicator = pointer.Add<PointOfInterestIndicator>();
        indicator.meshRenderer = new GameObject("Arrow", pointer).Add<MeshRenderer>()
            .Show(Arrow, new Material(OnTop).With(Shaders.BaseColor, color.WithAlpha(0.85f)));
    });
}
