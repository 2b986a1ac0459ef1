using System.Diagnostics;
using System.Globalization;
using System.Text.Json.Serialization;

namespace Vorax.Campaign;

/// <summary>How long the frames of a level took, in milliseconds of real time.</summary>
public sealed class FrameTimes(string level)
{
    private const int PreparedFrames = 1 << 17;

    [JsonIgnore]
    private readonly List<float> frames = new(PreparedFrames);

    [JsonIgnore]
    private long last = Stopwatch.GetTimestamp();

    public string level = level;
    public int frameCount;
    public float framesPerSecond;
    public float average;
    public float median;

    /// <summary>One frame in a hundred took at least as long.</summary>
    public float slowestHundredth;
    public float slowest;

    /// <summary>A frame has ended.</summary>
    public void Add()
    {
        long now = Stopwatch.GetTimestamp();
        frames.Add((float)Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
        last = now;
    }

    /// <summary>Works out the figures of what was added so far.</summary>
    public void Sum()
    {
        if (frames.Count == 0)
            return;
        frames.Sort();
        frameCount = frames.Count;
        average = frames.Average();
        framesPerSecond = 1000 / average;
        median = frames[frameCount / 2];
        slowestHundredth = frames[frameCount * 99 / 100];
        slowest = frames[^1];
    }

    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{level}: {framesPerSecond:0.0} frames a second; a frame took {median:0.00} ms in the middle, one in a hundred {slowestHundredth:0.00}, the slowest {slowest:0.00}");
}
