namespace Vorax.Engine;

/// <summary>The thread that makes streamed sound, apart from all others: loading a scene must not hold the music up.</summary>
internal static class Musician
{
    private static readonly Lock Gate = new();
    private static readonly AutoResetEvent Wanted = new(false);
    private static readonly List<SoundStream> Streams = [];
    private static bool isThere;

    public static void Join(SoundStream stream)
    {
        lock (Gate)
        {
            Streams.Add(stream);
            if (!isThere)
                new Thread(Play) { IsBackground = true, Priority = ThreadPriority.AboveNormal, Name = "Musician" }.Start();
            isThere = true;
        }
        Wake();
    }

    public static void Leave(SoundStream stream)
    {
        lock (Gate)
            Streams.Remove(stream);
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
        for (int turn = 0; At(turn) is { } stream; turn++)
            hasPlayed |= Work(stream);
        return hasPlayed;
    }

    private static SoundStream? At(int turn)
    {
        lock (Gate)
            return turn < Streams.Count ? Streams[turn] : null;
    }

    private static bool Work(SoundStream stream)
    {
        try
        {
            return stream.Work();
        }
        catch (Exception fault)
        {
            Log.Error($"Music broke off: {fault}");
            stream.Fail();
            return false;
        }
    }
}
