namespace Vorax.Engine.Desktop;

/// <summary>
/// Chooses the detail with which pictures come in time. A machine that is too slow first loses the smooth edges, which cost
/// the most where a processor draws, and then draws the world smaller; one that is fast enough never leaves the finest.
/// </summary>
public sealed class Pace
{
    /// <summary>Milliseconds that the pixels of the world may take where frames come late.</summary>
    private const double Longest = 13;

    /// <summary>Milliseconds between two frames that nobody minds. Cards that save power take all the time that there is.</summary>
    private const double InTime = 1000 / 45.0;

    /// <summary>Milliseconds below which a picture, if it stays there for a while, may be finer: near the limit it would change to and fro.</summary>
    private const double Comfortable = 0.75 * Longest;

    private const int PicturesUntilFiner = 180;

    /// <summary>Pictures of which the median counts, so that a single slow one changes nothing.</summary>
    private const int Remembered = 15;

    private static readonly Detail[] Steps =
        [Detail.Finest, At(1), At(0.85f), At(0.72f), At(0.6f), At(0.5f), At(0.42f), At(0.35f), At(0.3f), At(0.25f)];

    /// <summary>About what a processor of several cores can draw in time.</summary>
    private const int StepOfProcessors = 4;

    private readonly double[] last = new double[Remembered];
    private int pictures;
    private int comfortable;
    private int step;

    /// <param name="drawsWithProcessor">No graphics card helps: the finest pictures would come late for sure.</param>
    public Pace(bool drawsWithProcessor = false) => step = drawsWithProcessor ? StepOfProcessors : 0;

    public Detail Detail => Steps[step];

    /// <summary>Share of the window's width and height at which nothing more is taken away.</summary>
    public float Smallest { get; set; }

    /// <summary>Learns what a picture of the present detail took, in milliseconds.</summary>
    /// <param name="pixels">The driver's work on its pixels.</param>
    /// <param name="frame">From one frame to the next.</param>
    public void Learn(double pixels, double frame)
    {
        last[pictures++ % Remembered] = frame > InTime ? pixels : Math.Min(pixels, Longest);
        if (pictures < Remembered)
            return;
        double usual = Usual();
        if (usual > Longest && CanBeCoarser(step))
            Take(CoarserStep(usual));
        else if (step == 0 || Expected(usual, step - 1) > Comfortable)
            comfortable = 0;
        else if (++comfortable >= PicturesUntilFiner)
            Take(step - 1);
    }

    private double Usual()
    {
        Span<double> sorted = stackalloc double[Remembered];
        last.CopyTo(sorted);
        sorted.Sort();
        return sorted[Remembered / 2];
    }

    // Where it is far too slow, several steps at once: the player sees one change instead of many.
    private int CoarserStep(double usual)
    {
        int coarser = step + 1;
        while (CanBeCoarser(coarser) && Expected(usual, coarser) > Longest)
            coarser++;
        return coarser;
    }

    private bool CanBeCoarser(int than) => than < Steps.Length - 1 && Steps[than].Size > Smallest;

    private double Expected(double usual, int other) => usual * Steps[other].Work / Steps[step].Work;

    private void Take(int other)
    {
        step = other;
        pictures = 0;
        comfortable = 0;
    }

    private static Detail At(float size) => new(size, IsSmooth: false, size * size);
}
