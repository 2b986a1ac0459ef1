namespace Vorax.Content.Hud;

/// <summary>The health of a boss below the figures of the match: a skull, pips on both sides, and what still guards him.</summary>
public static class BossBar
{
    /// <summary>Units of the canvas for each unit of the bar.</summary>
    private const float Unit = 100;
    private const float FromTop = 162;

    /// <summary>Markers hang below the row, so that neither hides the other.</summary>
    private const float MarkerDrop = 46;
    private const float BadgeRadius = 36;
    private const float MarkerRadius = 21;

    private static readonly Vector2 PipSize = new(11, 26);

    private static readonly Color Glass = Color.Black.WithAlpha(0.5f);
    private static readonly ColorTriple Dark = new(MatchColors.Ink.WithAlpha(0.16f), Glass, MatchColors.Ink.WithAlpha(0.3f));
    private static readonly ColorTriple Guarded = new(MatchColors.Ink.WithAlpha(0.72f), Glass, MatchColors.Ink);
    private static readonly ColorTriple Burning = new(MatchColors.Danger, Glass, MatchColors.Danger.Lit(1.4f));
    private static readonly ColorTriple Guarding = new(MatchColors.Gold, Glass, MatchColors.Gold);
    private static readonly ColorTriple Flash = new(Color.White.Lit(2), Color.White, Color.White.Lit(2));

    private static readonly Curve Pop = Curve.Through((0, 0), (0.25f, 1.35f), (0.45f, 0.92f), (0.6f, 1), (1, 1));
    private static readonly Curve Hit = Curve.Through((0, 1), (0.2f, 1.8f), (1, 1));
    private static readonly Curve Break = Curve.Through((0, 1), (0.1f, 1.9f), (0.5f, 1), (1, 1));

    private static readonly Template Pip = new("Boss pip", static root =>
    {
        var pip = root.Add<BossHealthBarPip>();
        pip.scaleControlTransform = new GameObject("Size", root);
        pip.inactiveColors = Dark;
        pip.activeColors = Burning;
        pip.damageColors = Flash;
        pip.guardedColors = Guarded;
        pip.spawnAnimationDuration = 0.5f;
        pip.spawnDestroyScaleCurveX = pip.spawnDestroyScaleCurveY = Pop;
        pip.damageScaleCurveX = pip.damageScaleCurveY = Hit;
        pip.forwardNudgeCurve = Curve.Through((0, 0), (0.3f, 0.08f), (1, 0));
        root.Add<PipPicture>().Show(pip);
    });

    private static readonly Template Marker = new("Boss weak point", static root =>
    {
        var marker = root.Add<BossWeakPointMarker>();
        marker.inactiveColors = Dark;
        marker.activeColors = Guarding;
        marker.damageColors = Flash;
        marker.spawnScaleCurve = Pop;
        marker.damageScaleCurve = Break;
        var picture = root.Add<SkullPicture>();
        picture.Show(marker);
        picture.Radius = MarkerRadius;
        picture.Drop = MarkerDrop;
        (marker.bossSkullMeshRenderer, marker.bossSkullDeadMeshRenderer) = picture.AddSkulls(Icons.Target);
    });

    /// <summary>To be added to the scene of a match. It is hidden until a boss shows his health.</summary>
    public static void Add(GameObject match)
    {
        var root = new GameObject("Boss health", match);
        var bar = root.Add<BossHealthBarHUD>();
        (bar.pipPrefabL, bar.pipPrefabR, bar.weakPointPrefab) = (Pip, Pip, Marker);
        var badge = bar.centerBossBadge = new GameObject("Badge", root).Add<BossHealthBarBadge>();
        badge.inactiveColors = Dark;
        badge.activeColors = Burning;
        badge.spawnScaleCurve = Pop;
        var picture = badge.Object.Add<SkullPicture>();
        picture.Show(badge);
        picture.Radius = BadgeRadius;
        (badge.bossSkullMeshRenderer, badge.bossSkullDeadMeshRenderer) = picture.AddSkulls(Icons.Skull);
    }

    /// <summary>Draws what the animations of a piece have made of its object.</summary>
    private abstract class Picture : HudPart
    {
        protected readonly Tint inner = new();
        protected readonly Tint middle = new();
        protected readonly Tint outer = new();

        public float Drop;

        public void Show<T>(BossHealthBarElement<T> piece) where T : struct, Enum =>
            (piece.innerMeshRenderer, piece.middleMeshRenderer, piece.outerMeshRenderer) = (inner, middle, outer);

        protected override void OnStart()
        {
            Anchor = Anchors.Top;
            Place = new Vector2(Object.LocalPosition.X * Unit, FromTop + Drop);
        }

        protected sealed class Tint : IColorElement
        {
            public Color color { get; set; }
        }
    }

    private sealed class PipPicture : Picture
    {
        private const float Slant = 0.22f;

        protected override void Draw(Canvas canvas)
        {
            var sized = Object.Children[0];
            var size = PipSize * new Vector2(sized.LocalScale.X, sized.LocalScale.Y);
            if (size.X < 0.5f)
                return;
            KeepRoom(canvas, PipSize.X, PipSize.Y);
            float slant = Place.X < 0 ? Slant : -Slant;
            var middlePoint = new Vector2(0, -sized.LocalPosition.Z * Unit);
            canvas.Box(Rect.Around(middlePoint, size.X + 5, size.Y + 5), middle.color, corner: 2, slant);
            canvas.Box(Rect.Around(middlePoint, size.X, size.Y), inner.color, corner: 1, slant);
        }
    }

    private sealed class SkullPicture : Picture
    {
        private Icon alive = null!;

        public float Radius;

        public (GameObject Alive, GameObject Dead) AddSkulls(Icon sign)
        {
            alive = sign;
            return (new GameObject("Alive", Object), new GameObject("Dead", Object));
        }

        protected override void Draw(Canvas canvas)
        {
            float size = Object.LocalScale.X;
            if (size < 0.02f)
                return;
            KeepRoom(canvas, 2 * Radius, 2 * Radius);
            using var grown = canvas.Move(Vector2.Zero, scale: size);
            canvas.Hexagon(Vector2.Zero, Radius, middle.color, corner: 3);
            canvas.Hexagon(Vector2.Zero, Radius, outer.color, line: 3, corner: 3);
            canvas.Icon(Object.Children[0].ActiveSelf ? alive : Icons.Close, Vector2.Zero, Radius, inner.color, TextWeight.Bold);
        }
    }
}
