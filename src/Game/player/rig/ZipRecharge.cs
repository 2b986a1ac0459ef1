namespace Vorax.Player;

/// <summary>Zips that were used come back one after the other.</summary>
public sealed class ZipRecharge
{
    public const int Most = 3;

    private const float SecondsPerZip = 7;

    private float waited;

    public void Reset() => waited = 0;

    /// <summary>Lets time pass while a zip is missing. True when one has come back.</summary>
    public bool Advance(float seconds)
    {
        waited += seconds;
        if (waited < SecondsPerZip)
            return false;
        waited = 0;
        return true;
    }
}
