using System.Numerics;
using Vorax.Engine;

namespace Vorax.Content.Match;

/// <summary>A button on a board: it lights up under the pointer and gives way when pressed.</summary>
internal sealed class BoardButton : Component
{
    private const float Height = 0.2f;
    private const float Quickness = 14;

    private UIButton button = null!;
    private CanvasPanel sheet = null!;
    private TextRenderer label = null!;
    private float light;
    private float depth;

    public static UIButton Add(GameObject board, string textId, Vector2 place, float width)
    {
        var root = new GameObject(textId, board) { LocalPosition = new Vector3(place, 0), Layer = Layers.UI };
        var look = root.Add<BoardButton>();
        look.sheet = root.Add<CanvasPanel>();
        look.sheet.Size = new Vector2(width, Height);
        look.sheet.IsOnTop = true;
        var area = root.Add<BoxCollider>();
        area.IsTrigger = true;
        area.Size = new Vector3(width, Height, 0.02f);
        look.label = Board.WriteText(root, textId, Vector2.Zero, new TextStyle(0.085f, Board.Ink) { Align = TextAlign.Center, Tracking = 0.06f })
            .Object.Get<TextRenderer>()!;
        var animator = root.Add<Animator>();
        animator.KeepStateWhileDisabled = true;
        animator.Begin("isFocused", 0);
        look.button = root.Add<UIButton>();
        look.button.onVisible.Add(root.SetActive);
        return look.button;
    }

    protected override void OnLateFrame()
    {
        var state = button.buttonState;
        bool isFocused = Get<Animator>()!.GetBool(AnimatorHashes.IsFocused);
        float step = Math.Min(1, Clock.UnscaledDeltaTime * Quickness);
        light += ((state >= UIButton.ButtonStates.Hovered ? 1 : isFocused ? 0.45f : 0) - light) * step;
        depth += ((state == UIButton.ButtonStates.Down ? 1 : 0) - depth) * step;

        float alpha = state == UIButton.ButtonStates.Disabled ? 0.3f : 1;
        var canvas = sheet.Canvas;
        var area = new Rect(0, 0, canvas.Width, Canvas.Height).Inset(90 + 60 * depth);
        var fill = Color.Lerp(Board.Accent.WithAlpha(0.08f), Board.Accent.WithAlpha(0.55f), light);
        canvas.Box(area, Paint.Across(fill, fill.WithAlpha(fill.A * 0.4f)), corner: 200, slant: 0.25f);
        canvas.Frame(area, 28, Board.Accent.WithAlpha((0.35f + 0.65f * light) * alpha), corner: 200, slant: 0.25f);
        label.Alpha = alpha;
        label.Object.LocalScale = new Vector3(1 - 0.05f * depth);
    }
}
