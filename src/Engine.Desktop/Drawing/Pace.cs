namespace Vorax.Engine.Desktop;

/// <summary>
/// Chooses the detail with which pictures come in time. A machine that is too slow first loses the smooth edges, which cost
/// the most where a processor draws, and then draws the world smaller; one that is fast enough never leaves the finest.
/// </summary>
internal sealed class Pace
{
    /// <summary>Milliseconds that drawing the world may take.</summary>
    private const double Longest = 20;

    /// <summary>Finer again only when it would take clearly less, or the picture would change to and fro.</summary>
    private const double Comfortable = 0.75 * Longest;

    /// <summary>Whatever takes longer is a hitch, such as a shader that is new to the driver; it says little about the next picture.</summary>
    private const double Hitch = 5 * Longest;

    private const double ShareOfLast = 0.1;
    private const int PicturesUntilCoarser = 12;
    private const int PicturesUntilFiner = 180;

    private static readonly Detail[] Steps =
    [
        Detail.Finest, At(1), At(0.85f), At(0.72f), At(0.6f), At(0.5f),
    ];

    private int step;
    private double usual;
    private int pictures;

    public Detail Detail => Steps[step];

    /// <summary>Learns what a picture of the present detail took.</summary>
    public void Learn(double milliseconds)
    {
        double took = Math.Min(milliseconds, Hitch);
        usual = pictures++ == 0 ? took : usual + (took - usual) * ShareOfLast;
        if (pictures >= PicturesUntilCoarser && usual > Longest && step < Steps.Length - 1)
            Take(CoarserStep());
        else if (pictures >= PicturesUntilFiner && step > 0 && Expected(step - 1) < Comfortable)
            Take(step - 1);
    }

    // Where it is far too slow, several steps at once: the player sees one change instead of many.
    private int CoarserStep()
    {
        int coarser = step + 1;
        while (coarser < Steps.Length - 1 && Expected(coarser) > Longest)
            coarser++;
        return coarser;
    }

    private double Expected(int other) => usual * Steps[other].Work / Steps[step].Work;

    private void Take(int other)
    {
        step = other;
        pictures = 0;
    }

    private static Detail At(float size) => new(size, IsSmooth: false, size * size);
}
