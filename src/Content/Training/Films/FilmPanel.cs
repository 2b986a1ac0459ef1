using Vorax.Content.Menus;

namespace Vorax.Content.Training;

/// <summary>A film on a menu.</summary>
internal sealed class FilmPanel : Appearing
{
    /// <summary>In units of the HUD, for which films are drawn.</summary>
    private const float DrawnWidth = 420;

    private Film film = null!;
    private float width;

    public static FilmPanel Add(GameObject parent, string name, Vector2 place, float width, Film film)
    {
        var panel = Add<FilmPanel>(parent, name, place);
        (panel.film, panel.width) = (film, width);
        return panel;
    }

    protected override void Draw(Canvas canvas)
    {
        using var units = canvas.Move(Vector2.Zero, scale: width / DrawnWidth);
        FilmScreen.Draw(canvas, film, (float)Clock.UnscaledTime, DrawnWidth);
    }
}
