/*
 * Keeps calls until game time reaches them. Add takes an entry from a stock and returns a handle,
 * Run makes what is due and puts finished entries back. An entry without an owner is cancelled,
 * and its use count tells an old handle that the entry now serves another call.
 */
namespace Vorax.Engine;

/// <summary>Handle of a call that was asked for; cancelling it later than its time is harmless.</summary>
public readonly struct DelayedCall
{
    private readonly DelayedCalls.Entry? entry;
    private readonly int use;

    internal DelayedCall(DelayedCalls.Entry entry)
    {
        this.entry = entry;
        use = entry.Use;
    }

    /// <summary>
    /// False for a default handle, for an entry in use again and for an owner that is gone.
    /// </summary>
    public bool IsWaiting => entry is not null && entry.Use == use && entry.Owner.Exists();

    public void Cancel()
    {
        // The entry stays in the list until DropDone, so cancelling from within a call does not
        // shift what Run is walking through.
        if (IsWaiting)
            entry!.Owner = null;
    }
}

/// <summary>Calls to be made once or again and again in game time. Entries are used anew.</summary>
internal sealed class DelayedCalls
{
    /// <summary>
    /// Run takes any interval below zero as once; zero repeats at every run.
    /// </summary>
    public const float Once = -1;

    /// <summary>Calls that wait at once in a large fight.</summary>
    private const int Prepared = 256;

    private readonly World world;
    private readonly List<Entry> waiting = new(Prepared);
    private readonly Stack<Entry> free = new(Prepared);

    public DelayedCalls(World world)
    {
        this.world = world;
        for (int i = 0; i < Prepared; i++)
            free.Push(new Entry());
    }

    internal sealed class Entry
    {
        public int Use;
        public Component? Owner;
        public Action? Call;
        public double DueAt;
        public float Interval;
    }

    public DelayedCall Add(Component owner, Action call, float delay, float interval)
    {
        if (!free.TryPop(out var entry))
            entry = new Entry();
        entry.Use++;
        entry.Owner = owner;
        entry.Call = call;
        entry.DueAt = world.Clock.Time + delay;
        entry.Interval = interval;
        waiting.Add(entry);
        return new DelayedCall(entry);
    }

    public void CancelBelow(GameObject root)
    {
        foreach (var entry in waiting)
        {
            if (entry.Owner is not null && entry.Owner.Object.IsBelow(root))
                entry.Owner = null;
        }
    }

    public void Run()
    {
        // Calls added by other calls wait for the next run, even with no delay, so they cannot
        // keep this one going forever.
        int end = waiting.Count;
        for (int i = 0; i < end; i++)
        {
            if (waiting[i].Owner is { IsDestroyed: false } owner && waiting[i].DueAt <= world.Clock.Time)
                Make(waiting[i], owner);
        }
        DropDone();
    }

    private void Make(Entry entry, Component owner)
    {
        int use = entry.Use;
        // Settled before the call, so that the call finds its handle spent or can cancel its own
        // repetition. The next time counts from when it was due: due at 10 with an interval of 0.5
        // and run at 10.2, it comes again at 10.5.
        if (entry.Interval < 0)
            entry.Owner = null;
        else
            entry.DueAt += entry.Interval;
        try
        {
            entry.Call!();
        }
        catch (Exception fault)
        {
            // A call that failed is not repeated; the count keeps this from cancelling another
            // call that took over the entry.
            if (entry.Use == use)
                entry.Owner = null;
            world.Report(fault, owner);
        }
    }

    /// <summary>
    /// Moves what still waits to the front in its old order. Finished entries let go of owner and
    /// call, so the stock keeps neither alive.
    /// </summary>
    private void DropDone()
    {
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            var entry = waiting[i];
            if (entry.Owner.Exists())
            {
                waiting[kept++] = entry;
                continue;
            }
            entry.Owner = null;
            entry.Call = null;
            free.Push(entry);
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }
}
