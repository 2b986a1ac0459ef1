namespace Vorax.Engine;

/// <summary>
/// A rope between two places. Slack it hangs and sways; as it tightens it straightens, thins and begins to shine, and it
/// rings like a string when it is struck.
/// </summary>
public sealed class RopeLine : Ribbon
{
    private const int Points = 72;
    private const float SwayPerSecond = 2.2f;
    private const float RingPerSecond = 60;
    private const float RingFade = 5;
    private const float ThinnestShare = 0.55f;
    private const float Turns = 6;
    private const float CoilPerSecond = 18;

    // Seconds after which sway and coils stand as they stood: 11 and 90 whole turns.
    private const float Round = 5 * MathF.Tau;

    private float phase;
    private float ring;
    private float ringTime;

    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    /// <summary>0 hangs loose, 1 is as tight as it gets.</summary>
    public float Tension { get; set; }

    /// <summary>Sag of a loose rope, as a share of its length.</summary>
    public float Slack { get; set; } = 0.12f;

    /// <summary>Radius of the coils that a rope still has while it flies out, in metres. Bring it to 0 when the hook bites.</summary>
    public float Coil { get; set; }

    /// <summary>Colour that it shines in under full tension; up to half it keeps its own and only grows brighter.</summary>
    public Color TightColor { get; set; } = Color.White;

    public override int PointCount => Points;

    /// <summary>Strikes it: the middle swings out by so many metres and rings off.</summary>
    public void Pluck(float metres)
    {
        ring = metres;
        ringTime = 0;
    }

    public override void Write(Span<RibbonPoint> into)
    {
        var way = To - From;
        float length = way.Length();
        var turn = Maths.LookRotation(way, Vector3.UnitY);
        var right = Vector3.Transform(Vector3.UnitX, turn);
        var up = Vector3.Transform(Vector3.UnitY, turn);
        float tight = Math.Clamp(Tension, 0, 1);
        float loose = (1 - tight) * (1 - tight);
        float swing = ring * MathF.Exp(-RingFade * ringTime) * MathF.Sin(RingPerSecond * ringTime);
        for (int i = 0; i < Points; i++)
        {
            float share = i / (Points - 1f);
            float belly = 4 * share * (1 - share);
            float along = share * length;
            var place = From + way * share;
            place -= Vector3.UnitY * (belly * length * Slack * loose);
            place += right * (belly * (swing + loose * length * Slack * 0.25f * MathF.Sin(phase * SwayPerSecond + share * 5)));
            if (Coil > 0)
            {
                var (sin, cos) = MathF.SinCos(share * Turns * MathF.Tau - phase * CoilPerSecond);
                place += (right * cos + up * sin) * (Coil * MathF.Sqrt(belly));
            }
            into[i] = new RibbonPoint
            {
                Position = place,
                Width = WidthFactor * Width.Evaluate(share) * Maths.Lerp(1, ThinnestShare, tight),
                Color = Color.Lerp(Colors.Evaluate(share).Lit(1 + tight), TightColor, tight * tight * tight),
                Along = along,
            };
        }
    }

    protected override void OnLateFrame()
    {
        phase = Maths.Repeat(phase + Clock.DeltaTime, Round);
        ringTime += Clock.DeltaTime;
    }
}
