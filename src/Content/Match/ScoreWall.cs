using Vorax.Content.Hud;

namespace Vorax.Content.Match;

/// <summary>A screen high above the arena with the figures of the match. It keeps turning to the player.</summary>
internal sealed class ScoreWall : Component
{
    /// <summary>Faster than anybody flies round it, or he would read it from behind.</summary>
    private const float DegreesPerSecond = 150;
    private const float Unrolling = 0.5f;

    /// <summary>Metres from the player within which it makes itself small, so that it never stands in his way.</summary>
    private const float MakesWayFrom = 90;
    private const float GoneAt = 35;
    private const float Smallest = 0.001f;

    /// <summary>Seconds in which it is gone for news, and back again.</summary>
    private const float MakesWayIn = 0.25f;

    private static readonly Vector2 Size = new(44, 15);
    private static readonly TextStyle Large = new(7, MenuColors.Ink.Lit(1.6f)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
    private static readonly TextStyle Small = Large with { Size = 3.2f, Color = MenuColors.Gold.Lit(1.6f) };

    /// <summary>From its corners to what carries it.</summary>
    private static readonly Mesh Yoke = new MeshBuilder().Paint(MenuColors.Faint.Lit(0.4f))
        .Tube([new(-Size.X * 0.4f, Size.Y * 0.47f, 0), new(0, 9.4f, 0), new(Size.X * 0.4f, Size.Y * 0.47f, 0)], 0.18f, 5).Build("Yoke");

    public static readonly Template Template = new("Score wall", Build);

    private bool makesWay;
    private float hidden;

    protected override void OnStart() => Get<WallUI>()!.Show();

    protected override void OnFrame()
    {
        if (EntityManager.Instance?.player.OrNone() is not { } player)
            return;
        float distance = Vector3.Distance(Position, player.Position);
        float news = World.Shared<HudPresence>().Overlay;
        // Until they are gone: whoever looks past it would see it come and go all the time.
        makesWay = news > 0 && (makesWay || NewsLine.Covers(player.hmdCamera.WorldToViewport(Position)));
        hidden = Maths.MoveTowards(hidden, makesWay ? news : 0, Clock.DeltaTime / MakesWayIn);
        float size = Maths.InverseLerp(GoneAt, MakesWayFrom, distance) * (1 - hidden);
        Object.LocalScale = new Vector3(Math.Max(Smallest, size));
        var away = (Position - player.Position) with { Y = 0 };
        if (away.LengthSquared() > 1)
            Rotation = Maths.RotateTowards(Rotation, Maths.LookRotation(away), DegreesPerSecond * Clock.DeltaTime);
    }

    private static void Build(GameObject root)
    {
        root.Add<ScoreWall>();
        root.Add<Animator>().Base.State("Unrolling", new Clip(Unrolling)
            .Move(Animated.Scale(root), static seconds => new Vector3(1, Maths.SmoothStep(0.01f, 1, seconds / Unrolling), 1)));
        var figures = root.Add<WallUI>();
        figures.background = new GameObject("Pane", root);
        figures.background.Add<CanvasPanel>().Size = Size;
        figures.background.Add<Pane>();
        figures.background.Add<MeshRenderer>().Show(Yoke, new Material(Shaders.Lit));
        figures.pointsText = Write("Points", new Vector2(0, 1.2f), Large);
        figures.shardText = Write("Multiplier", new Vector2(0, -4.6f), Small);
        figures.wavesText = Write("Waves", new Vector2(-15, -4.6f), Small with { Color = MenuColors.Faint });
        figures.timeText = Write("Time", new Vector2(15, -4.6f), Small with { Color = MenuColors.Faint });

        TextRenderer Write(string name, Vector2 place, TextStyle style)
        {
            var text = new GameObject(name, root) { LocalPosition = new Vector3(place, -0.1f) }.Add<TextRenderer>();
            text.Style = style;
            return text;
        }
    }

    private sealed class Pane : Component
    {
        protected override void OnLateFrame()
        {
            var sheet = Get<CanvasPanel>()!;
            var canvas = sheet.Canvas;
            var area = new Rect(0, 0, canvas.Width, Canvas.Height).Inset(20);
            canvas.Box(area, Paint.Down(MenuColors.Glass.WithAlpha(0.72f), MenuColors.DeepGlass.WithAlpha(0.85f)), corner: 60);
            canvas.Frame(area, 14, Paint.Down(MenuColors.Light.Lit(1.8f), MenuColors.Light.WithAlpha(0.2f)), corner: 60);
        }
    }
}
