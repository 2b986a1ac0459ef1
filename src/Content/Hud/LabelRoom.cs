namespace Vorax.Content.Hud;

/// <summary>
/// Who may write where in the view. Whatever marks things in the world asks in every frame; of labels that would lie over each other
/// only the nearest is shown.
/// </summary>
internal sealed class LabelRoom
{
    private const int MostLabels = 128;

    private static readonly Comparison<Claim> NearestFirst = static (a, b) => a.Distance.CompareTo(b.Distance);

    private readonly List<Claim> claims = new(MostLabels);
    private readonly List<Claim> granted = new(MostLabels);
    private long frame;

    private readonly record struct Claim(object Owner, Rect Place, float Distance)
    {
        public bool Meets(Claim other) =>
            Place.X < other.Place.Right && other.Place.X < Place.Right && Place.Y < other.Place.Bottom && other.Place.Y < Place.Bottom;
    }

    /// <summary>Whether there is room for a label, as it was asked for in the frame before.</summary>
    /// <param name="owner">One label each.</param>
    /// <param name="place">On the HUD's canvas.</param>
    /// <param name="distance">Metres to what it tells of.</param>
    public bool Ask(World world, object owner, Rect place, float distance)
    {
        if (frame != world.Clock.FrameNumber)
            Grant();
        frame = world.Clock.FrameNumber;
        claims.Add(new Claim(owner, place, distance));
        foreach (var claim in granted)
        {
            if (claim.Owner == owner)
                return true;
        }
        return false;
    }

    private void Grant()
    {
        claims.Sort(NearestFirst);
        granted.Clear();
        foreach (var claim in claims)
        {
            if (!IsTaken(claim))
                granted.Add(claim);
        }
        claims.Clear();
    }

    private bool IsTaken(Claim claim)
    {
        foreach (var nearer in granted)
        {
            if (nearer.Meets(claim))
                return true;
        }
        return false;
    }
}
