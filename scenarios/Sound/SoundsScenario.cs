/*
 * Judges the game's sounds in two ways: from their samples, and as the running engine plays them.
 * Build fetches all clips, measures each take and runs the checks that need no playing. Script
 * then plays one trial after another: cost of posting, a crowd of voices, the announcer in a
 * fight, and the music. Measure leaves its results in groups, silent and clipping, which Finish
 * turns into checks, so Finish has nothing to judge unless Build ran before.
 */
using System.Reflection;
using Vorax.Content.Sounds;
using Vorax.Engine.Synthesis;

namespace Vorax.Scenarios;

/// <summary>Makes every sound, measures it and, given a folder, keeps it as a wave file.</summary>
public sealed partial class SoundsScenario : Scenario
{
    /// <summary>
    /// Share of full scale, reached from a sample of 32736 upwards, either way from zero.
    /// </summary>
    private const float Clipping = 0.999f;
    /// <summary>
    /// In dB, compared with the loudness after the cue's own volume is added.
    /// </summary>
    private const float TooQuiet = -45;
    /// <summary>
    /// Greatest distance in dB between the loudest and the quietest take of one group.
    /// </summary>
    private const float WidestGroup = 6;
    private const float LeastUnderstood = 0.85f;

    /// <summary>Below this pitch a laptop's loudspeakers give little, and so much, in dB, may go missing with it.</summary>
    private const float LaptopFrom = 350;
    /// <summary>
    /// A ratio of energies: at 4 dB about 40 percent of the energy is left.
    /// </summary>
    private const float MostMissing = 4;

    /// <summary>What a player must not miss.</summary>
    private static readonly string[] Vital =
        ["Player_UI_Play_Take_Damage", "UI_Player_Hit_Burn", "Player_UI_Enemy_Melee_Collide", "Player_UI_Cant_Grapple_No_Energy", "UI_Ammunition_Depleted"];

    /// <summary>
    /// Sets both the number of sources in Crowd and how many its cue allows at once. The message of
    /// the mixer check spells out 60, so change both together.
    /// </summary>
    private const int Voices = 60;
    /// <summary>
    /// Limits only how many of the closest pairs are printed; the check for mistakable sounds
    /// counts them all.
    /// </summary>
    private const int ClosestShown = 8;

    /// <summary>
    /// Quietest and loudest take of each group so far, in dB, widened by Measure.
    /// </summary>
    private readonly Dictionary<SoundGroup, (float Least, float Most)> groups = [];
    private int silent;
    private int clipping;

    public override string Name => "sounds";

    public override string About => "length, peak and loudness of every sound; run it with a folder to get wave files";

    public override float Seconds => 7200;

    public override bool MeasuresSpeed => true;

    private static IEnumerable<SoundCue> Cues => SoundBanks.All.SelectMany(static bank => bank.Events);

    public override void Build()
    {
        // Only fetching the clips runs in parallel. Measure stays in a plain loop because it
        // changes groups and the two counters without a lock.
        Parallel.ForEach(Cues.SelectMany(static what => what.Clips), static clip => clip.Get());
        foreach (var what in Cues)
            Measure(what);
        FindUnanswered();
        ListenOnLaptop();
        FindMistakable();
    }

    /// <summary>
    /// The worst take decides, so one take with too much bass fails the whole cue.
    /// </summary>
    private void ListenOnLaptop()
    {
        foreach (var what in Cues.Where(static what => Vital.Contains(what.Name)))
        {
            float missing = what.Clips.Max(static clip => MissingOnLaptop(clip.Get()));
            Figure($"{what.Name}_missing_on_laptop", missing, "dB");
            Check($"{what.Name}_heard_on_laptop", missing < MostMissing, $"{missing:0.0} dB of it lie below {LaptopFrom} Hz");
        }
    }

    /// <summary>
    /// Takes away the low part of the sound twice, each time with a simple smoothing filter, and
    /// compares the energy before and after. Nothing lost gives 0 dB; half the energy lost gives 3
    /// dB.
    /// </summary>
    private static float MissingOnLaptop(Pcm sound)
    {
        // How far the smoothed value moves towards each new sample: about 0.049 at 44100 samples a
        // second. It depends on the rate, so that the limit stays at the same pitch for all
        // sounds.
        float share = 1 - MathF.Exp(-MathF.Tau * LaptopFrom / sound.Rate);
        var (low, lower) = (0f, 0f);
        var (whole, heard) = (0.0, 0.0);
        foreach (short sample in sound.Samples)
        {
            low += (sample - low) * share;
            float high = sample - low;
            lower += (high - lower) * share;
            whole += (double)sample * sample;
            heard += (double)(high - lower) * (high - lower);
        }
        // Pure silence gives 0/0 and so NaN, which Max passes over if another take gives a number.
        return (float)(10 * Math.Log10(whole / heard));
    }

    /// <summary>
    /// Gathers the event names found in the code of three assemblies, each once, and asks the sound
    /// system whether it knows them. Nothing is played.
    /// </summary>
    private void FindUnanswered()
    {
        Assembly[] programs = [typeof(World).Assembly, typeof(AudioManager).Assembly, typeof(SoundBanks).Assembly];
        string[] posted = [.. programs.SelectMany(PostedNames.In).Distinct()];
        string[] unanswered = [.. posted.Where(name => !World.Sound.Knows(name)).Order()];
        foreach (string name in unanswered)
            Console.WriteLine($"no sound answers to {name}");
        Figure("posted", posted.Length, "events");
        Figure("unanswered", unanswered.Length, "events");
        Check("all_answered", unanswered.Length == 0, "code posts events that no bank knows");
    }

    /// <summary>
    /// Each recorder is disposed before the next trial begins; only the crowd is recorded for
    /// headphones.
    /// </summary>
    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Run(Hail());
        using (var headphones = new Recorder(World, forHeadphones: true))
            yield return Wait.Run(Crowd(headphones));
        using (var recorder = new Recorder(World))
            yield return Wait.Run(Announcements(recorder));
        yield return Wait.Run(ListenToMusic());
    }

    // The announcer tells what matters while everything else is loud.
    private IEnumerator<Wait> Announcements(Recorder recorder)
    {
        // Without the recogniser the trial is left out: there is neither figure nor check, and the
        // scenario goes on.
        if (!Recogniser.IsInstalled)
        {
            Console.WriteLine($"nobody hears the announcer's words: install {Recogniser.Packages}");
            yield break;
        }
        var trial = new AnnouncerTrial(World, recorder);
        yield return Wait.Run(trial.Speak(IsShort ? 4 : 1));
        float understood = trial.Understood();
        Figure("voices_understood", understood, "of the words");
        Check("announcer_understood", understood >= LeastUnderstood, $"in a fight only {understood:0.00} of his words are heard");
    }

    // Posting and following sounds must leave no garbage behind.
    private IEnumerator<Wait> Hail()
    {
        var hail = World.Create("Hail").Add<Hailstorm>();
        // The first three seconds let pools fill and code warm up; only the next three are
        // measured.
        yield return Wait.Seconds(3);
        var meter = Measure();
        yield return Wait.Seconds(3);
        var cost = meter.Read();
        Figure("frame_garbage", cost.Bytes, "bytes");
        Figure("frame_cost", cost.Milliseconds, "ms");
        Check("no_garbage", cost.Bytes < 16, "posting sounds must not allocate, but for the pool that grows now and then");
        hail.Object.Destroy();
        World.Sound.StopAll();
        yield return Wait.Seconds(0.5f);
    }

    // As many sounds as a fight could ever post, all around the head.
    private IEnumerator<Wait> Crowd(Recorder recorder)
    {
        // The clips come from a real cue, but looped, so that the voices last through the whole
        // measurement. AtOnce equals the number of sources, and Near equals their distance from
        // the centre.
        var crowd = new SoundCue("Crowd", new SoundGroup("Crowd"))
        {
            Clips = Cues.First(static what => what.Name == "Enemy_Play_Missile_Emitter").Clips,
            Loops = true,
            Near = 20,
            AtOnce = Voices,
        };
        for (int i = 0; i < Voices; i++)
        {
            var source = World.Create($"Source {i}");
            source.Position = World.Random.OnUnitSphere * 20;
            World.Sound.Play(crowd, source);
        }
        // Lets the sources start before the recorder counts, so that their start does not weigh on
        // the cost.
        yield return Wait.Seconds(0.2f);
        recorder.Start();
        yield return Wait.Seconds(5);
        Figure("mixer", 100 * recorder.Cost, "percent of a core");
        Check("mixer_is_cheap", recorder.Cost < 0.1, "60 sounds at once must cost less than a tenth of a core");
        World.Sound.StopAll();
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// A group from -20 to -15 dB has a spread of 5 and passes; one with a single take has a spread
    /// of 0.
    /// </summary>
    public override void Finish()
    {
        foreach (var (group, range) in groups)
        {
            float spread = range.Most - range.Least;
            Figure($"spread_{group}", spread, "dB");
            Check($"even_{group}", spread <= WidestGroup, $"from {range.Least:0.0} to {range.Most:0.0} dB");
        }
        Check("none_silent", silent == 0, $"{silent} sounds cannot be heard");
        Check("none_clipping", clipping == 0, $"{clipping} sounds touch the ceiling");
    }

    private void Measure(SoundCue what)
    {
        // Turns the volume factor into dB to be added below: 1 gives 0 dB, 0.5 about -6 dB. The
        // peak is judged without it, so turning a cue down does not hide a clipped clip.
        float volume = 20 * MathF.Log10(what.Volume);
        var clips = what.Clips;
        for (int take = 0; take < clips.Length; take++)
        {
            var sound = clips[take].Get();
            // Dividing first makes the sample a float, so -32768 gives 1; the absolute value of
            // that short would overflow. A clip without samples makes Max throw.
            float peak = sound.Samples.Max(static sample => MathF.Abs(sample / 32768f));
            float loudness = Loudness.Of(sound) + volume;
            Console.WriteLine(
                $"sound {what.Group,-12} {what.Name,-44} take {take} {sound.Seconds,6:0.00} s  "
                + $"peak {20 * MathF.Log10(peak),5:0.0} dB  loudness {loudness,5:0.0} dB");
            silent += loudness < TooQuiet ? 1 : 0;
            clipping += peak >= Clipping ? 1 : 0;
            // The first take of a group starts the range at its own loudness; a default of zeros
            // would stretch it up to 0 dB.
            var (least, most) = groups.GetValueOrDefault(what.Group, (loudness, loudness));
            groups[what.Group] = (Math.Min(least, loudness), Math.Max(most, loudness));
            if (Folder is not null)
                WaveFile.Save(sound, Path.Combine(Folder, $"{what.Name}-{take}.wav"));
        }
    }

    /// <summary>
    /// Posts four events and changes one parameter in every frame. The names sit in a static array,
    /// so the loop itself allocates nothing that would spoil the measurement.
    /// </summary>
    private sealed class Hailstorm : Component
    {
        private static readonly string[] Names =
            ["Player_UI_Play_Pistol_Shot", "Environment_Play_Enemy_Impact", "Player_UI_Play_Rope_Click", "Enemy_Play_Small_Enemy_Destroy"];

        protected override void OnFrame()
        {
            foreach (string name in Names)
                World.Sound.Post(name, Object);
            World.Sound.SetParameter("Tighten", Clock.FrameNumber % 100, Object);
        }
    }
}
