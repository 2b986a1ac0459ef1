/*
 * Draws one moment of a film around the canvas origin, with its row of keys beneath. Draw wraps
 * the time into the film's length, takes the frame for it, and paints lanterns, tokens, enemies,
 * ledge, rope and figure through Place, which turns film units into canvas units. Nothing is
 * remembered between calls: whether a token is taken or an enemy dead is worked out from the film
 * each time, so any moment can be drawn by itself.
 */
using Vorax.Content.Match;

namespace Vorax.Content.Training;

/// <summary>Draws a film with its keys below: each lights up while it is pressed.</summary>
internal static class FilmScreen
{
    private const float KeyHeight = 34;
    private const float KeyGap = 12;
    private const float Fade = 0.25f;
    private const float Reach = 9;
    private const float Thickness = 2.5f;
    private const float Overlap = 14;
    private const float FigureHeight = 48;

    private static readonly TextStyle KeyStyle = new(20, MenuColors.Ink) { Align = TextAlign.Center, Anchor = TextAnchor.Middle };

    /// <param name="canvas">Moved to the middle of the place for the film.</param>
    /// <param name="film">What to show.</param>
    /// <param name="seconds">Since it came up.</param>
    /// <param name="width">It may take.</param>
    public static void Draw(Canvas canvas, Film film, float seconds, float width)
    {
        // Starts over at the end: 8 seconds into a film of 3.4 show the moment 1.2.
        float now = seconds % film.Length;
        // Fades in and out over a quarter of a second, to hide the jump of the loop: 0.1 after the
        // start gives 0.4. The keys are drawn before the fade is set and stay at full strength.
        float alpha = Math.Clamp(Math.Min(now, film.Length - now) / Fade, 0, 1);
        float scale = width / Film.Size.X;
        DrawKeys(canvas, film, now, new Vector2(0, Film.Size.Y * scale / 2 + KeyHeight * 0.75f));
        using var faded = canvas.Fade(alpha);
        using var screen = canvas.Clip(Rect.Around(Vector2.Zero, width + Overlap * 2, Film.Size.Y * scale + Overlap * 2));
        var frame = film.At(now);
        foreach (var cue in film.Cues)
        {
            // Marks of a zip that are also enemies are left out, as DrawEnemy paints those.
            if (cue.Action is PlayerAction.HookRight || (cue.Action == PlayerAction.Zip && !film.Enemies.Contains(cue.Mark)))
                canvas.Hexagon(Place(cue.Mark), 7, HookColors.Light.Lit(cue.IsAt(now) ? 2.2f : 1));
        }
        foreach (var token in film.Tokens)
        {
            // TimeNear gives float.MaxValue if the figure never comes within reach, so such a
            // token stays to the end.
            if (now < film.TimeNear(token, Reach))
                canvas.Ring(Place(token), 8, 3, Pickups.Treasure);
        }
        foreach (var enemy in film.Enemies)
            DrawEnemy(canvas, film, now, enemy);
        var ledge = Place(film.At(0).Body) + new Vector2(0, FigureHeight);
        canvas.Line(ledge - new Vector2(24, 0), ledge + new Vector2(10, 0), 6, MenuColors.Faint.WithAlpha(0.6f));
        if (frame.Hook is { } hook)
            canvas.Line(Place(frame.Body), Place(hook), Thickness, HookColors.Light);
        // Without a rope the figure hangs upright: up is negative here, because y grows downwards
        // on the canvas.
        DrawFigure(canvas, Place(frame.Body), frame.Hook is { } held ? Vector2.Normalize(Place(held) - Place(frame.Body)) : -Vector2.UnitY);

        // Film places count from the lower left corner, canvas places from the middle. At a width
        // of 420 the scale is 4.2, and (12, 20) becomes (-159.6, 12.6).
        Vector2 Place(Vector2 at) => new Vector2(at.X - Film.Size.X / 2, Film.Size.Y / 2 - at.Y) * scale;

        void DrawEnemy(Canvas canvas, Film film, float now, Vector2 enemy)
        {
            // An enemy dies when the figure comes close, unless a Fire cue has exactly its place
            // as mark. Then it dies as that cue ends.
            float death = Math.Min(film.TimeNear(enemy, Reach / 2), float.MaxValue);
            foreach (var cue in film.Cues)
            {
                if (cue.Action != PlayerAction.Fire || cue.Mark != enemy)
                    continue;
                death = cue.To;
                if (cue.IsAt(now))
                    DrawShots(canvas, Place(frame.Body), Place(enemy), now);
            }
            // Negative while the enemy lives. For half a second after, a ring grows from 9 to 39
            // and fades to nothing.
            float burst = now - death;
            if (burst < 0)
                canvas.Hexagon(Place(enemy), 9, EnemyPalette.Coral, line: 4);
            else if (burst < Fade * 2)
                canvas.Ring(Place(enemy), 9 + burst * 60, 3, EnemyPalette.Amber.WithAlpha(1 - burst / Fade / 2));
        }
    }

    private static void DrawShots(Canvas canvas, Vector2 from, Vector2 to, float now)
    {
        var way = to - from;
        // Four streaks fly in each second, and the front end stops at the target.
        float flown = now * 4 % 1;
        canvas.Line(from + way * flown, from + way * Math.Min(1, flown + 0.14f), 3, PlayerColors.Heat.Lit(2));
    }

    // Arm, head, body and two legs that trail behind.
    private static void DrawFigure(Canvas canvas, Vector2 hand, Vector2 up)
    {
        var side = new Vector2(-up.Y, up.X);
        canvas.Line(hand, hand - up * 15, 4, MenuColors.Ink);
        canvas.Circle(hand - up * 11 + side * 6, 5.5f, MenuColors.Ink);
        canvas.Line(hand - up * 17, hand - up * 30, 8, MenuColors.Ink);
        canvas.Line(hand - up * 30, hand - up * 43 + side * 4, 4, MenuColors.Ink);
        canvas.Line(hand - up * 30, hand - up * 42 - side * 4, 4, MenuColors.Ink);
    }

    private static void DrawKeys(Canvas canvas, Film film, float now, Vector2 middle)
    {
        var actions = World.Current.Actions;
        // Begins one gap short, because the loop adds a gap after each key: two keys of 34 give
        // 80, which is 34 + 12 + 34.
        float all = -KeyGap;
        foreach (var action in film.Actions)
            all += WidthOf(actions, action) + KeyGap;
        float x = middle.X - all / 2;
        foreach (var action in film.Actions)
        {
            bool isDown = film.Cues.Any(cue => cue.Action == action && cue.IsAt(now));
            float width = WidthOf(actions, action);
            var area = Rect.Around(new Vector2(x + width / 2, middle.Y + (isDown ? 2 : 0)), width, KeyHeight);
            canvas.Box(area, isDown ? MenuColors.Light.WithAlpha(0.85f) : MenuColors.Glass.WithAlpha(0.9f), corner: 8);
            canvas.Frame(area, 2, MenuColors.Light.WithAlpha(isDown ? 1 : 0.5f), corner: 8);
            canvas.Text(actions.NameOf(action), area.Center, KeyStyle with { Color = isDown ? MenuColors.DeepGlass : MenuColors.Ink });
            x += width + KeyGap;
        }
    }

    private static float WidthOf(PlayerActions actions, PlayerAction action) =>
        Math.Max(KeyHeight, TextMetrics.Measure(actions.NameOf(action), KeyStyle).X + 20);
}
