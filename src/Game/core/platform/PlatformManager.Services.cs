namespace Vorax;

// What goes on beyond this player's game.
public sealed partial class PlatformManager
{
    private const string NoAnswer = "no answer";

    /// <summary>Counts of achievements at which they unlock, by name: for the services that this machine offers by itself.</summary>
    public static Dictionary<string, ulong> achievementGoals => World.Current.Shared<Goals>().ByName;

    /// <summary>Real seconds after which nobody waits for an answer any more.</summary>
    public float longestAnswer { get; set; } = 10;

    /// <summary>Those of this machine, unless others were chosen.</summary>
    public IPlatformServices services { get; set; } = null!;

    /// <summary>
    /// Passes the answer on, once: at once where it is there, later where it takes time, and an error where none comes.
    /// Nobody hears of it when the asker is gone by then.
    /// </summary>
    public void Ask<T>(ValueTask<T> request, Action<PlatformAnswer<T>> onAnswer, Component? asker = null)
    {
        if (request.IsCompleted)
            onAnswer(Read(request));
        else
            StartRoutine(WaitForAnswer(request.AsTask(), onAnswer, asker ?? this));
    }

    private IEnumerator<Wait> WaitForAnswer<T>(Task<T> request, Action<PlatformAnswer<T>> onAnswer, Component asker)
    {
        long latest = Environment.TickCount64 + (long)(longestAnswer * 1000);
        while (!request.IsCompleted && Environment.TickCount64 < latest)
            yield return Wait.Frame;
        if (asker.Exists())
            onAnswer(request.IsCompleted ? Read(new ValueTask<T>(request)) : new PlatformAnswer<T>(default, NoAnswer));
    }

    private static PlatformAnswer<T> Read<T>(ValueTask<T> request)
    {
        try
        {
            return new PlatformAnswer<T>(request.Result, null);
        }
        catch (Exception fault)
        {
            return new PlatformAnswer<T>(default, fault.Message);
        }
    }

    protected override void OnDestroy() => (services as IDisposable)?.Dispose();

    private sealed class Goals
    {
        public readonly Dictionary<string, ulong> ByName = [];
    }
}
