namespace Vorax.Content.Hud;

/// <summary>
/// Who may write where in the view. Whatever marks things in the world asks in every frame; of labels that would lie over each other
/// only the nearest is shown, and none over what stands still in the picture.
/// </summary>
internal sealed class LabelRoom
{
    private const int MostLabels = 128;

    private static readonly Comparison<Claim> NearestFirst = static (a, b) => a.Distance.CompareTo(b.Distance);

    private readonly List<Claim> claims = new(MostLabels);
    private readonly List<Claim> granted = new(MostLabels);
    private List<Rect> keeping = new(MostLabels);
    private List<Rect> kept = new(MostLabels);
    private long frame;

    private readonly record struct Claim(object Owner, Rect Place, float Distance)
    {
        public bool Meets(Claim other) => Cross(Place, other.Place);
    }

    /// <summary>Something that stands still in the picture has this place to itself. To be said in every frame.</summary>
    public void Keep(World world, Rect place)
    {
        Begin(world);
        keeping.Add(place);
    }

    /// <summary>By how much something would have to lie farther down to hide nothing that stands still.</summary>
    public float DownTo(World world, Rect place)
    {
        Begin(world);
        var free = place;
        // What it meets on its way down pushes it on.
        for (bool isFree = false; !isFree;)
        {
            isFree = true;
            foreach (var still in kept)
            {
                if (!Cross(free, still))
                    continue;
                free = free with { Y = still.Bottom };
                isFree = false;
            }
        }
        return free.Y - place.Y;
    }

    /// <summary>Whether there is room for a label, as it was asked for in the frame before.</summary>
    /// <param name="owner">One label each.</param>
    /// <param name="place">On the HUD's canvas.</param>
    /// <param name="distance">Metres to what it tells of.</param>
    public bool Ask(World world, object owner, Rect place, float distance)
    {
        Begin(world);
        claims.Add(new Claim(owner, place, distance));
        foreach (var claim in granted)
        {
            if (claim.Owner == owner)
                return true;
        }
        return false;
    }

    private void Begin(World world)
    {
        if (frame != world.Clock.FrameNumber)
            Grant();
        frame = world.Clock.FrameNumber;
    }

    private void Grant()
    {
        (kept, keeping) = (keeping, kept);
        keeping.Clear();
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
        foreach (var still in kept)
        {
            if (Cross(still, claim.Place))
                return true;
        }
        foreach (var nearer in granted)
        {
            if (nearer.Meets(claim))
                return true;
        }
        return false;
    }

    private static bool Cross(Rect one, Rect other) => one.X < other.Right && other.X < one.Right && one.Y < other.Bottom && other.Y < one.Bottom;
}
