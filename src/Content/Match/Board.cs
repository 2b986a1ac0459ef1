using Vorax.Content.Menus;

namespace Vorax.Content.Match;

/// <summary>Boards that stand in the world before the player, and what is written on them.</summary>
internal static class Board
{
    private const float UsualRoom = 2.2f;
    private const float TwoLines = 2.6f;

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

    /// <summary>A text, placed in metres from the middle of its board. What is wider than its room breaks into two lines.</summary>
    public static TextRenderer Write(GameObject board, string name, Vector2 place, TextStyle style, float room = UsualRoom) =>
        MenuText.Write(board, name, place, style, new Vector2(room, style.Size * TwoLines)).Text;

    /// <summary>A text by its id, in the player's language.</summary>
    public static TextLocalizationController WriteText(GameObject board, string id, Vector2 place, TextStyle style, float room = UsualRoom)
    {
        var words = Write(board, id, place, style, room).Object.Add<TextLocalizationController>();
        words.localizableString = new LocalizableString(id);
        return words;
    }

    public static UIButton AddButton(GameObject board, string textId, Vector2 place, float width)
    {
        CellButton.Add(board, textId, place, new Vector2(width, 0.22f), out var button);
        return button;
    }

    /// <summary>The glass that a board is.</summary>
    internal sealed class Backdrop : Component
    {
        public Color Accent;

        protected override void OnLateFrame()
        {
            var sheet = Get<CanvasPanel>()!;
            using var metres = sheet.Canvas.Move(sheet.Canvas.Center, 1 / sheet.MetresPerUnit);
            GlassPanel.DrawPane(sheet.Canvas, sheet.Size, Accent);
        }
    }
}
