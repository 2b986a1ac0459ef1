using System.Runtime.InteropServices;

namespace Vorax.Campaign;

/// <summary>What a run of the benchmark tells: the machine, how finely it drew, and the frame times of each level.</summary>
public sealed class BenchmarkReport
{
    public const string FileName = "Benchmark.json";

    public string system = RuntimeInformation.OSDescription;
    public int processors = Environment.ProcessorCount;
    public string graphics = "";
    public int width;
    public int height;
    public int antialiasing;
    public List<FrameTimes> levels = [];

    internal FrameTimes Begin(LevelData level)
    {
        var times = new FrameTimes(level.levelName);
        levels.Add(times);
        return times;
    }

    /// <summary>Beside the player's progress; a later run takes its place.</summary>
    internal void Save(World world)
    {
        var drawing = world.Drawing;
        (graphics, antialiasing) = (drawing.Device, drawing.Antialiasing);
        (width, height) = drawing.Pixels;
        world.Storage.Write(FileName, Records.ToJson(this));
    }
}
