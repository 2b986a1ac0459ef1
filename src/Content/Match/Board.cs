using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>Boards that stand in the world before the player, and what is written on them.</summary>
internal static class Board
{
    public static readonly Color Ink = Color.Hex("#E8F0FF");
    public static readonly Color Faint = Color.Hex("#8FA3D6");
    public static readonly Color Accent = Color.Hex("#5CF2D6");
    public static readonly Color Loss = Color.Hex("#FF6B5E");

    private const float Opacity = 0.97f;

    private static readonly Color Top = Color.Hex("#202A57");
    private static readonly Color Bottom = Color.Hex("#0D1230");

    /// <summary>An empty board. It opens with the animation flag "isActive".</summary>
    public static GameObject Add(GameObject parent, string name, Vector2 size, Color accent)
    {
        var board = new GameObject(name, parent);
        var sheet = board.Add<CanvasPanel>();
        sheet.Size = size;
        sheet.IsOnTop = true;
        board.Add<Backdrop>().Accent = accent;
        var open = Animated.Vector(Vector3.One, scale => board.LocalScale = scale);
        var rise = Curve.Through((0, 0.82f), (0.16f, 1.03f), (0.28f, 1));
        var animator = board.Add<Animator>();
        var closed = animator.Base.State("Closed");
        closed.To(animator.Base.State("Open", new Clip(0.28f).Move(open, time => new Vector3(rise.Evaluate(time))))).When("isActive");
        return board;
    }

    /// <summary>A text, placed in metres from the middle of its board.</summary>
    public static TextRenderer Write(GameObject board, string name, Vector2 place, TextStyle style)
    {
        var text = new GameObject(name, board) { LocalPosition = new Vector3(place, 0) }.Add<TextRenderer>();
        text.IsOnTop = true;
        text.Style = style with { Anchor = TextAnchor.Middle };
        return text;
    }

    /// <summary>A text by its id, in the player's language.</summary>
    public static TextLocalizationController WriteText(GameObject board, string id, Vector2 place, TextStyle style)
    {
        var words = Write(board, id, place, style).Object.Add<TextLocalizationController>();
        words.localizableString = new LocalizableString(id);
        return words;
    }

    private sealed class Backdrop : Component
    {
        public Color Accent;

        protected override void OnLateFrame()
        {
            var canvas = Get<CanvasPanel>()!.Canvas;
            var area = new Rect(0, 0, canvas.Width, Canvas.Height).Inset(30);
            canvas.Box(area.Moved(0, 8), new Paint(Color.Black.WithAlpha(0.5f), Color.Black.WithAlpha(0.5f)) { Blur = 40 }, corner: 36);
            canvas.Box(area, Paint.Down(Top.WithAlpha(Opacity), Bottom.WithAlpha(Opacity)), corner: 36);
            canvas.Frame(area, 3, Paint.Down(Accent.WithAlpha(0.7f), Accent.WithAlpha(0.1f)), corner: 36);
        }
    }
}
