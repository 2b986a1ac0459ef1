namespace Vorax.Content.Hud;

/// <summary>A small sign that says what an arc beside it stands for.</summary>
internal sealed class HudSign : HudPart
{
    private const float Size = 22;
    private const float Rest = 0.7f;

    private static readonly Color Shade = Color.Black.WithAlpha(0.6f);

    private Icon icon = null!;

    public static void Add(GameObject parent, Icon icon, Vector2 place)
    {
        var sign = new GameObject("Sign", parent).Add<HudSign>();
        (sign.icon, sign.Place) = (icon, place);
    }

    protected override void Draw(Canvas canvas)
    {
        canvas.Icon(icon, Vector2.Zero, Size, Shade, TextWeight.Heavy * 1.6f);
        canvas.Icon(icon, Vector2.Zero, Size, MatchColors.Ink.WithAlpha(Rest));
    }
}
