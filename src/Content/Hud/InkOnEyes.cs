namespace Vorax.Content.Hud;

/// <summary>Ink in the player's eyes: blots that run down and leave him half blind for some seconds.</summary>
internal sealed class InkOnEyes : HudPart
{
    private const int Blots = 17;
    private const float Seconds = 4.5f;

    /// <summary>Share of the time for which nothing clears up.</summary>
    private const float Thick = 0.35f;
    private const float Run = 260;
    private const float SecondsToSpread = 0.12f;
    private const int Lobes = 6;

    private static readonly Color Ink = Color.Hex("#0B0926");
    private static readonly Color Rim = Color.Hex("#3A2BB8").WithAlpha(0.5f);

    private readonly Blot[] blots = new Blot[Blots];
    private readonly Rng looks = new(5);
    private double since = double.NegativeInfinity;

    private readonly record struct Blot(Vector2 Place, float Radius, float Speed, float Delay);

    private float Age => (float)(Clock.Time - since) / Seconds;

    protected override float Shown => Age is < 0 or >= 1 ? 0 : Math.Min(1, (1 - Age) / (1 - Thick));

    public static void Add(GameObject hud, GrapplePlayer player)
    {
        var ink = new GameObject("Ink", hud).Add<InkOnEyes>();
        player.onPlayerBlinded.Add(ink.Splash);
    }

    private void Splash()
    {
        since = Clock.Time;
        for (int i = 0; i < Blots; i++)
        {
            // From the middle outwards, so that no part of the view stays clean.
            float away = 90 + 640 * MathF.Sqrt(i / (float)Blots);
            var (sin, cos) = MathF.SinCos(i * 2.4f + looks.Range(-0.5f, 0.5f));
            blots[i] = new Blot(new Vector2(cos * away * 1.3f, sin * away * 0.75f), looks.Range(70, 190), looks.Range(0.3f, 1), looks.Range(0, 0.04f));
        }
    }

    // The rims lie below all ink, so that blots flow into each other.
    protected override void Draw(Canvas canvas)
    {
        foreach (var blot in blots)
            Draw(canvas, blot, 7, new Paint(Rim, Rim) { Blur = 5 });
        foreach (var blot in blots)
            Draw(canvas, blot, 0, Ink);
    }

    private void Draw(Canvas canvas, in Blot blot, float margin, in Paint paint)
    {
        float age = Age - blot.Delay;
        if (age <= 0)
            return;
        float radius = blot.Radius * Math.Min(1, age * Seconds / SecondsToSpread);
        canvas.Circle(blot.Place, radius + margin, paint);
        var low = blot.Place + new Vector2(0, radius * 0.6f + Run * blot.Speed * age * age);
        canvas.Line(blot.Place, low, radius * 0.35f + margin * 2, paint);
        canvas.Circle(low, radius * 0.25f + margin, paint);
        for (int i = 0; i < Lobes; i++)
        {
            // Never two alike, though no chance is drawn while it runs.
            float wild = 0.5f + 0.5f * MathF.Sin(blot.Radius * 3.7f + i * 2.9f);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Lobes + blot.Speed * 5 + wild * 0.7f);
            var way = new Vector2(cos, sin) * radius;
            canvas.Circle(blot.Place + way * (0.62f + 0.2f * wild), radius * (0.34f + 0.22f * wild) + margin, paint);
            // What flew off.
            canvas.Circle(blot.Place + way * (1.35f + 0.5f * wild), radius * 0.13f * wild + margin / 2, paint);
        }
    }
}
