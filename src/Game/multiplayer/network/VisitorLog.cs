namespace Vorax.Multiplayer;

/// <summary>Lines about those who come and go. Whoever does so without end shall not fill the log.</summary>
public sealed class VisitorLog
{
    private const double LinesPerMinute = 120;

    private double linesLeft = LinesPerMinute;
    private double filledAt;
    private bool isSilent;

    public static void Write(string line, LogLevel level = LogLevel.Info)
    {
        var world = World.Current;
        world.Shared<VisitorLog>().Write(line, level, world.Clock.UnscaledTime);
    }

    private void Write(string line, LogLevel level, double now)
    {
        linesLeft = Math.Min(LinesPerMinute, linesLeft + (now - filledAt) / 60 * LinesPerMinute);
        filledAt = now;
        // Once silent, it speaks again when half a minute has been quiet.
        if (linesLeft >= (isSilent ? LinesPerMinute / 2 : 1))
        {
            isSilent = false;
            linesLeft--;
            Log.Write(level, line, about: null);
        }
        else if (!isSilent)
        {
            isSilent = true;
            Log.Warning("Too many come and go to name them all.");
        }
    }
}
