using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Menus;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>A screen high above the arena with the figures of the match. It keeps turning to the player.</summary>
internal sealed class ScoreWall : Component
{
    private const float DegreesPerSecond = 40;

    /// <summary>Metres from the player within which it makes itself small, so that it never stands in his way.</summary>
    private const float MakesWayFrom = 90;
    private const float GoneAt = 35;
    private const float Smallest = 0.001f;

    private static readonly Vector2 Size = new(44, 15);
    private static readonly TextStyle Large = new(7, MenuColors.Ink.Lit(1.6f)) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };
    private static readonly TextStyle Small = Large with { Size = 3.2f, Color = MenuColors.Gold.Lit(1.6f) };

    public static readonly Template Template = new("Score wall", Build);

    /// <summary>Lets the drone bring the wall to its place once play has begun.</summary>
    public static void AddTo(DroneWithScreen drone, GameObject match, Vector3 place)
    {
        drone.prefabScoreboardPopup = Template;
        drone.scoreboardUITransform = new GameObject("Place of the score wall", match) { LocalPosition = place };
        var animator = drone.Object.Add<Animator>();
        var waiting = animator.Base.State("Waiting");
        var flying = animator.Base.State("Flying", new Clip(2).Call(1, drone.NotifyReachedArenaPosition).CallAtEnd(drone.NotifyFinishedRotating));
        waiting.To(flying).When("MoveToArenaPosition");
        flying.To(waiting).WhenNot("MoveToArenaPosition");
    }

    protected override void OnStart() => Get<WallUI>()!.Show();

    protected override void OnFrame()
    {
        if (EntityManager.Instance.OrNone()?.player.OrNone() is not { } player)
            return;
        float distance = Vector3.Distance(Position, player.Position);
        Object.LocalScale = new Vector3(Math.Max(Smallest, Maths.InverseLerp(GoneAt, MakesWayFrom, distance)));
        var away = (Position - player.Position) with { Y = 0 };
        if (away.LengthSquared() > 1)
            Rotation = Maths.RotateTowards(Rotation, Maths.LookRotation(away), DegreesPerSecond * Clock.DeltaTime);
    }

    private static void Build(GameObject root)
    {
        root.Add<ScoreWall>();
        var figures = root.Add<WallUI>();
        figures.background = new GameObject("Pane", root);
        figures.background.Add<CanvasPanel>().Size = Size;
        figures.background.Add<Pane>();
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
