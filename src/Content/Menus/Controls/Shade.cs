namespace Vorax.Content.Menus;

/// <summary>Darkens the whole view behind a dialog.</summary>
internal sealed class Shade : Appearing
{
    /// <summary>Metres, more than the widest view.</summary>
    private const float Size = 20;

    private static readonly Color Dark = MenuColors.DeepGlass.WithAlpha(0.72f);

    public static Shade Add(GameObject dialog) => Add<Shade>(dialog, "Shade", Vector2.Zero);

    protected override void Draw(Canvas canvas) => canvas.Box(Rect.Around(Vector2.Zero, Size, Size), Dark);
}
