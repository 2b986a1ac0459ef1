namespace Vorax.Scenarios;

/// <summary>What a machine's frames cost, and what it sends and hears, since the last reset.</summary>
internal sealed class Expense
{
    private const double LongestFluent = 1 / 60.0;

    private const int FramesOfSpan = 80;

    private double began;
    private long bytesBefore;
    private long bytes;
    private long frames;
    private long bytesOfSpan;
    private Samples spans = new();

    /// <summary>Processor time of each frame.</summary>
    public Samples Milliseconds { get; private set; } = new();

    /// <summary>Seconds by which frames took longer than those of a fluent game.</summary>
    public double Overrun { get; private set; }

    /// <summary>Bytes that a frame leaves to the garbage collector.</summary>
    public double Garbage => bytes / (double)Math.Max(1, frames);

    /// <summary>
    /// The same of the span in the middle. Now and then a pool or a list grows and keeps what it has made: that is no litter.
    /// </summary>
    public double UsualGarbage => spans.Within(0.5);

    /// <summary>Bytes of all messages that it sent.</summary>
    public long Sent { get; private set; }

    public long Heard { get; private set; }

    public void Reset()
    {
        (Milliseconds, spans) = (new Samples(), new Samples());
        bytesOfSpan = bytes = frames = Sent = Heard = 0;
        Overrun = 0;
    }

    public void ListenTo(NetworkManager session)
    {
        session.MessageSent += size => Sent += size;
        session.MessageReceived += size => Heard += size;
    }

    public void Begin()
    {
        bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        began = ThreadTime.Milliseconds;
    }

    public void End()
    {
        double took = ThreadTime.Milliseconds - began;
        bytes += GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        frames++;
        if (frames % FramesOfSpan == 0)
        {
            spans.Add((bytes - bytesOfSpan) / (double)FramesOfSpan);
            bytesOfSpan = bytes;
        }
        Milliseconds.Add(took);
        Overrun += Math.Max(0, took / 1000 - LongestFluent);
    }
}
