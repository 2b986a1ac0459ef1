namespace Vorax.Scenarios;

/// <summary>Hears which piece of music plays for somebody, and for how long that was not the one he should hear.</summary>
internal sealed class MusicEar
{
    private static readonly HashSet<string> Pieces = [.. Enum.GetNames<AudioManager.MusicEvents>()];

    private string before = "";
    private string wanted = "";
    private double mayPlayUntil;
    private double lastLook;

    public MusicEar(World world) => world.Sound.Posted += (name, _) =>
    {
        if (!Pieces.Contains(name))
            return;
        BegunAnew += name == Playing ? 1 : 0;
        Changes += name == Playing ? 0 : 1;
        Playing = name;
    };

    public string Playing { get; private set; } = "";

    public double WrongSeconds { get; private set; }

    /// <summary>The first piece that played wrongly, and instead of which.</summary>
    public string Wrong { get; private set; } = "";

    /// <summary>How often another piece began.</summary>
    public int Changes { get; private set; }

    /// <summary>Pieces that began although they played already.</summary>
    public int BegunAnew { get; private set; }

    /// <param name="piece">The one that belongs to where he is and what he fights.</param>
    /// <param name="farewell">Seconds that the one before may still have.</param>
    public void Expect(AudioManager.MusicEvents piece, double now, double farewell)
    {
        if (wanted != piece.ToString())
        {
            (before, wanted) = (wanted, piece.ToString());
            mayPlayUntil = before.Length > 0 ? now + farewell : now;
        }
        double since = lastLook > 0 ? now - lastLook : 0;
        lastLook = now;
        if (Playing == wanted || (Playing == before && now < mayPlayUntil))
            return;
        WrongSeconds += since;
        Wrong = Wrong.Length > 0 ? Wrong : $"{Playing} instead of {wanted}";
    }
}
