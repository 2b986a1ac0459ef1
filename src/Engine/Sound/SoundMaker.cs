namespace Vorax.Engine;

/// <summary>Makes sounds on a few threads of low priority. What is needed now goes before what may be needed.</summary>
internal static class SoundMaker
{
    private const int MostThreads = 3;

    private static readonly Lock Gate = new();
    private static readonly HashSet<SoundClip> Asked = [];
    private static readonly Stack<SoundClip> Urgent = new();
    private static readonly Queue<SoundClip> Patient = new();
    private static int threads;

    public static void Ask(SoundClip clip, bool urgent)
    {
        lock (Gate)
        {
            if (urgent ? !Asked.Add(clip) && !Patient.Contains(clip) : !Asked.Add(clip))
                return;
            if (urgent)
                Urgent.Push(clip);
            else
                Patient.Enqueue(clip);
            if (threads >= Math.Min(MostThreads, Math.Max(1, Environment.ProcessorCount - 1)))
                return;
            threads++;
        }
        new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Sound maker" }.Start();
    }

    private static void Work()
    {
        while (true)
        {
            SoundClip? clip;
            lock (Gate)
            {
                if (!Urgent.TryPop(out clip) && !Patient.TryDequeue(out clip))
                {
                    threads--;
                    return;
                }
            }
            try
            {
                clip.Get();
            }
            catch (Exception fault)
            {
                // It stays in the list of what was asked for: a broken recipe is tried once.
                Log.Error($"A sound could not be made: {fault}");
                continue;
            }
            lock (Gate)
                Asked.Remove(clip);
        }
    }
}
