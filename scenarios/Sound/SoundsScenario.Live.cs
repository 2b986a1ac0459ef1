using System.Diagnostics;
using Vorax.Content;
using Vorax.Content.Sounds.Music;

namespace Vorax.Scenarios;

// Music as a player gets it: made on its own thread while time passes, and while levels load.
public sealed partial class SoundsScenario
{
    private const double LongestUntilBeat = 0.25;
    private const float SecondsOfLevel = 5;
    private const float LiveSeconds = 240;

    private IEnumerator<Wait> ListenLive()
    {
        using var live = new Recorder(World, isLive: true);
        foreach (string file in SomeOf([.. Songs.Files]))
            yield return Wait.Run(WaitForFirstBeat(file));
        Judge("first_beat", "s from the wish for a piece to its first sound", most: LongestUntilBeat, isSpeed: true);
        if (!IsShort)
            yield return Wait.Run(LoadLevels());
    }

    private IEnumerator<Wait> LoadLevels()
    {
        World.Scenes.Load(GameContent.FirstScene);
        yield return Wait.Seconds(SecondsOfLevel);
        int before = World.Sound.Gaps;
        double end = World.Clock.UnscaledTime + LiveSeconds;
        var levels = UsualLevels;
        for (int turn = 0; World.Clock.UnscaledTime < end; turn++)
        {
            var level = levels[turn % levels.Count];
            LevelManager.Instance.LoadLevel(level, stopAudio: false);
            AudioManager.Instance!.PlayMusic(level.music);
            yield return Wait.Seconds(SecondsOfLevel);
        }
        int gaps = World.Sound.Gaps - before;
        Figure("music_gaps", gaps, $"beats came late in {LiveSeconds / 60:0.#} minutes of loading levels");
        Check("music_gaps", gaps == 0, "the music broke off");
    }

    private IEnumerator<Wait> WaitForFirstBeat(string file)
    {
        long asked = Stopwatch.GetTimestamp();
        uint id = World.Sound.Post(Songs.EventsOf(file)[0]);
        while (World.Sound.PassageOf(id) == "")
            yield return Wait.Frame;
        double seconds = Stopwatch.GetElapsedTime(asked).TotalSeconds;
        Console.WriteLine($"music {file,-9} first beat after {seconds:0.000} s");
        Find("first_beat", seconds);
        yield return Wait.Seconds(0.7f);
    }
}
