namespace Vorax.Engine;

/// <summary>The thread that makes streamed sound and packs speech, apart from all others: loading a scene must not hold the music up.</summary>
internal static class Musician
{
    private static readonly Lock Gate = new();
    private static readonly AutoResetEvent Wanted = new(false);
    private static readonly List<ISoundWork> All = [];
    private static bool isThere;

    public static void Join(ISoundWork work)
    {
        lock (Gate)
        {
            All.Add(work);
            if (!isThere)
                new Thread(Play) { IsBackground = true, Priority = ThreadPriority.AboveNormal, Name = "Musician" }.Start();
            isThere = true;
        }
        Wake();
    }

    public static void Leave(ISoundWork work)
    {
        lock (Gate)
            All.Remove(work);
    }

    public static void Wake() => Wanted.Set();

    private static void Play()
    {
        while (true)
        {
            Wanted.WaitOne();
            while (PlayRound())
            {
            }
        }
    }

    // One beat of each: a piece that begins does not wait until another has all its beats. False: there was nothing to do.
    private static bool PlayRound()
    {
        bool hasPlayed = false;
        for (int turn = 0; At(turn) is { } work; turn++)
            hasPlayed |= Work(work);
        return hasPlayed;
    }

    private static ISoundWork? At(int turn)
    {
        lock (Gate)
            return turn < All.Count ? All[turn] : null;
    }

    private static bool Work(ISoundWork work)
    {
        try
        {
            return work.Work();
        }
        catch (Exception fault)
        {
            Log.Error($"A sound broke off: {fault}");
            work.Fail();
            return false;
        }
    }
}
