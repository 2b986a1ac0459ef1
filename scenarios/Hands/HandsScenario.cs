/*
 * Runs each chosen habit through the campaign on a machine of its own and then through the hub on
 * a bench with a server, and judges what befell the player. Script starts PlayAtHome and
 * PlayOnline, which give a HabitPilot the keys and let a Film watch every frame of play. Both end
 * in Tell, which prints the counts and makes the check. The words after the habit's name in Only
 * pick one of the two places.
 */
using Vorax.Content;
using Difficulty = Vorax.LevelSettings.Difficulty;

namespace Vorax.Scenarios;

/// <summary>
/// People of one habit each play the first levels and half an hour of the hub, by real keys. All other players of the scenarios fly alike:
/// these do what those never do.
/// </summary>
public sealed class HandsScenario : Scenario
{
    private const string LastLevel = "2-2";
    private const float LongestMatch = 240;
    private const float ShortMatch = 25;
    private const double SecondsInHub = 1800;
    private const double ShortVisit = 30;
    private const float RoundTrip = 0.05f;
    private const double SecondsBetweenPictures = 10;

    /// <summary>Times that something may befall somebody that he has not asked for, however short he plays.</summary>
    private const int Tolerated = 4;

    public override string Name => "hands";

    public override string About => "twelve pairs of other hands, each with one habit, in the first levels and in the hub";

    public override float Seconds => 100_000;

    public override void Build() { }

    /// <summary>"habit", "habit home" or "habit hub".</summary>
    private IReadOnlyList<Habit> Chosen => Only is null ? Habit.All : [.. Habit.All.Where(habit => Only.StartsWith(habit.Name, StringComparison.Ordinal))];

    /// <summary>
    /// Without Only the comparison is with null, so both places are played. "one-hand hub" makes
    /// this false and leaves PlaysOnline true.
    /// </summary>
    private bool PlaysAtHome => Only?.EndsWith(" hub", StringComparison.Ordinal) != true;

    private bool PlaysOnline => Only?.EndsWith(" home", StringComparison.Ordinal) != true;

    public override IEnumerator<Wait> Script()
    {
        foreach (var habit in Chosen)
        {
            if (PlaysAtHome)
                yield return Wait.Run(PlayAtHome(habit));
            if (PlaysOnline)
                yield return Wait.Run(PlayOnline(habit));
        }
    }

    /// <summary>
    /// No folder, no file: the film then gets null for its path.
    /// </summary>
    private string? FileOf(Habit habit, string place) => Folder is null ? null : Path.Combine(Folder, $"{habit.Name}-{place}.txt");

    private IEnumerator<Wait> PlayAtHome(Habit habit)
    {
        var machine = new Machine(World.Random.Range(0, int.MaxValue), habit.FrameRate, 0);
        using var end = machine.World;
        // Declared after the world, so it is disposed of before the world that it films.
        using var film = new Film(machine.World, FileOf(habit, "home"));
        Routine script;
        using (machine.World.Enter())
        {
            machine.World.Actions.source = new DeskInput(machine.Keys, machine.World.Devices);
            ScenarioRun.EarnEverything(hearsStory: false);
            machine.World.Scenes.Load(GameContent.FirstScene);
            script = ScriptRunner.Start(machine.World, PlayLevels(machine, habit, film));
        }
        double nextPicture = SecondsBetweenPictures;
        for (double now = 0; script.IsRunning;)
        {
            // The loop drives the machine itself, one frame of the habit's own rate at a time,
            // until the script of the levels has ended.
            machine.StepUntil(now += 1 / habit.FrameRate);
            // While measuring it never yields, so the whole play runs in one go. Otherwise it
            // hands back control once in 10 seconds of play, for a picture.
            if (Measures || now < nextPicture)
                continue;
            nextPicture += SecondsBetweenPictures;
            Mark($"{habit.Name} home {now:0}", machine.World);
            yield return Wait.Frame;
        }
        Tell(habit, "home", film);
    }

    private IEnumerator<Wait> PlayLevels(Machine machine, Habit habit, Film film)
    {
        var guest = new MatchGuest(machine.World, machine.Keys);
        yield return Wait.Run(guest.WaitForMenu());
        LevelSettings.difficulty = Difficulty.Normal;
        var levels = LevelManager.Instance.adventureLevels.levelList;
        // The last level is played too, hence the 1 added below. If no name matches, the index is
        // -1 and the range is empty.
        int last = levels.FindIndex(static level => level.levelName.Contains(LastLevel, StringComparison.Ordinal));
        foreach (var level in SomeOf(levels[..(last + 1)]))
        {
            yield return Wait.Run(guest.Enter(level));
            yield return Wait.Run(guest.WaitForPopup());
            film.Note($"begins {level.levelName}");
            var match = new TriedMatch { Number = 1, Longest = IsShort ? ShortMatch : LongestMatch };
            // The seat is handed over as a function, so guest.Rig is read when the match asks for
            // it and not before.
            yield return Wait.Run(match.Play(guest, machine.Keys, () => TakeSeat(guest.Rig, machine.Keys, habit, film), static _ => { }));
            film.Note($"ends {level.levelName}", match.ToString());
            yield return Wait.Run(guest.WaitForReview());
        }
    }

    private static Action TakeSeat(GrapplePlayer rig, ScriptedActions keys, Habit habit, Film film)
    {
        // Made once for each seat and kept by the returned action, since the pilot has to remember
        // ropes, target and times from frame to frame.
        var fighter = new HabitFighter(rig, keys, new HabitPilot(rig, keys, habit, who: 1), habit);
        return () =>
        {
            // The film looks before the fighter changes any keys for this frame.
            film.Watch(rig);
            fighter.Play();
        };
    }

    private IEnumerator<Wait> PlayOnline(Habit habit)
    {
        using var bench = new Bench(World.Random.Range(0, int.MaxValue));
        bench.Open();
        var machine = bench.Add(RoundTrip, loss: 0, habit.FrameRate);
        using var film = new Film(machine.World, FileOf(habit, "hub"));
        machine.World.Actions.source = new DeskInput(machine.Keys, machine.World.Devices);
        bench.Join(machine);
        bench.AwaitAll();
        // The switch is set inside the server's world, not the player's.
        using (bench.Server.World.Enter())
            GiantsBeacon.isOff = false;
        machine.Play((rig, keys) =>
        {
            // The same pilot as at home, but here an EventGuest leads it instead of a
            // HabitFighter.
            var guest = new EventGuest(rig, keys, who: 1, isNew: false, new HabitPilot(rig, keys, habit, who: 1));
            return () =>
            {
                film.Watch(rig);
                guest.Play();
            };
        });
        // In slices of 10 seconds: about 180 for the half hour, three for a short visit.
        for (double until = bench.Now + (IsShort ? ShortVisit : SecondsInHub); bench.Now < until;)
        {
            bench.Run(SecondsBetweenPictures);
            if (Measures)
                continue;
            Mark($"{habit.Name} hub {bench.Now:0}", machine.World);
            yield return Wait.Frame;
        }
        Tell(habit, "hub", film);
    }

    /// <summary>
    /// Counts are scaled to an hour: 5 times in 240 seconds print as 75. The limit for a trouble is
    /// 4 plus its hourly allowance for the time played; with 6 an hour and 1800 seconds that is 7,
    /// so the eighth time fails. Misses are not held against whoever hooks enemies.
    /// </summary>
    private void Tell(Habit habit, string place, Film film)
    {
        Console.WriteLine($"{habit.Name} {place}, {film.Seconds / 60:0.0} minutes of play, counts an hour:");
        foreach (var (what, times) in film.Counts.OrderByDescending(static count => count.Value))
            Console.WriteLine($"  {times / film.Seconds * 3600,7:0.0}  {what} ({times})");
        // Whoever throws at what flies misses often.
        var troubles = Film.Troubles
            .Where(trouble => film.Count(trouble.What) > Tolerated + trouble.MostAnHour * film.Seconds / 3600 && !(habit.HooksEnemies && trouble.What == Film.Missed))
            .Select(trouble => $"{trouble.What}: {film.Count(trouble.What)} times in {film.Seconds / 60:0.0} minutes")
            .ToArray();
        // A film without any time has no troubles either; asking for more than 0 seconds keeps
        // such a run from passing.
        Check($"{habit.Name}_{place}", film.Seconds > 0 && troubles.Length == 0, string.Join(", ", troubles));
    }
}
