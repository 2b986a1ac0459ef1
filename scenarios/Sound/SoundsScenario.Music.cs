using System.Diagnostics;
using Vorax.Content.Sounds.Music;
using Vorax.Engine;
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

// Plays every piece and measures what one hears of it.
public sealed partial class SoundsScenario
{
    private IEnumerator<Wait> ListenToMusic(Recorder recorder)
    {
        foreach (string file in Songs.Files.Where(file => Only is null || Only == file))
        {
            var score = Songs.Read(file);
            long start = Stopwatch.GetTimestamp();
            var concert = new Concert(World, recorder, score);
            yield return Wait.Run(concert.Play());
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            var heard = recorder.Sound;
            if (Folder is not null)
                WaveFile.Save(heard, Path.Combine(Folder, $"concert-{file}.wav"));
            Console.WriteLine($"music {file,-10} {heard.Seconds,6:0.0} s  made in {seconds:0.0} s  loudness {Loudness.Average(heard):0.0} dB  "
                + string.Join("  ", concert.Passages.Select(passage => $"{passage.Section} {Loudness.Average(Cut(heard, passage.Frames)):0.0}")));
        }
    }

    private static Pcm Cut(Pcm sound, Range frames) => new(sound.Samples[(2 * frames.Start.Value)..(2 * frames.End.Value)], 2);
}
