namespace Vorax.Content.Hud;

/// <summary>Ink in the player's eyes: blots that leave him half blind for some seconds, until they run off. Nothing is ever seen through one.</summary>
internal sealed class InkOnEyes : HudPart
{
    private const int Blots = 17;
    private const float Seconds = 4.5f;

    /// <summary>Share of the time for which nothing clears up.</summary>
    private const float Thick = 0.35f;
    private const float Run = 260;

    /// <summary>By which the thickest blot runs off later than the thinnest, and how far it slides meanwhile.</summary>
    private const float Patience = 0.3f;
    private const float Slide = 420;

    /// <summary>In radii of the blot.</summary>
    private const float Trail = 2.6f;
    private const float SecondsToSpread = 0.12f;
    private const int Lobes = 6;

    private static readonly Color Ink = Color.Hex("#0B0926");
    private static readonly Color Rim = Color.Hex("#3A2BB8").WithAlpha(0.5f);

    private readonly Blot[] blots = new Blot[Blots];
    private readonly Rng looks = new(5);
    private GrapplePlayer player = null!;
    private double since = double.NegativeInfinity;

    private readonly record struct Blot(Vector2 Place, float Radius, float Speed, float Delay);

    private float Age => (float)(Clock.Time - since) / Seconds;

    // No ink on what is to be read: in a pause it would stay there.
    protected override float Shown => player.state == GrapplePlayer.PlayerState.Play && Age is >= 0 and < 1 ? 1 : 0;

    public static void Add(GameObject hud, GrapplePlayer player)
    {
        var ink = new GameObject("Ink", hud).Add<InkOnEyes>();
        ink.player = player;
        player.onPlayerBlinded.Add(ink.Splash);
        player.onReset.Add(ink.WipeOff);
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

    private void WipeOff() => since = double.NegativeInfinity;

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
        float begins = Thick + Patience * (1 - blot.Speed);
        float gone = Math.Clamp((Age - begins) / (1 - Patience * blot.Speed - begins), 0, 1);
        float left = 1 - gone * gone;
        if (left <= 0)
            return;
        margin *= left;
        float radius = blot.Radius * left * Math.Min(1, age * Seconds / SecondsToSpread);
        var place = blot.Place + new Vector2(0, Slide * gone * gone);
        canvas.Circle(place, radius + margin, paint);
        // It hangs down from a blot that stands, and trails behind one that runs.
        float hangs = radius * 0.6f + Run * blot.Speed * age * age;
        float runs = Math.Min(1, gone * 2);
        var tail = place + new Vector2(0, Maths.Lerp(hangs, -Trail * radius, runs));
        canvas.Line(place, tail, radius * 0.35f * (1 - 0.6f * runs) + margin * 2, paint);
        canvas.Circle(tail, radius * 0.25f * (1 - runs) + margin, paint);
        for (int i = 0; i < Lobes; i++)
        {
            // Never two alike, though no chance is drawn while it runs.
            float wild = 0.5f + 0.5f * MathF.Sin(blot.Radius * 3.7f + i * 2.9f);
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Lobes + blot.Speed * 5 + wild * 0.7f);
            var way = new Vector2(cos, sin) * radius;
            canvas.Circle(place + way * (0.62f + 0.2f * wild), radius * (0.34f + 0.22f * wild) + margin, paint);
            // What flew off.
            canvas.Circle(place + way * (1.35f + 0.5f * wild), radius * 0.13f * wild + margin / 2, paint);
        }
    }
}
