/*
 * Lets sixteen clients talk over lossy lines and compares what was said with what came to others'
 * ears. Meet invites them and gives each a role by his place in the list; Talk lets one or several
 * speak, and the Judge methods weigh clarity, delay, direction and bandwidth. Each Person holds a
 * SpokenFile as microphone, a SpeechTap on his line and, if he is a listener, Ears, all timed by
 * the bench's clock. After that come wishes, a change of devices, a flood and a real microphone,
 * in an order that matters, as they share people and counters.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using Vorax.Content.Online;
using Vorax.Engine.Desktop;

namespace Vorax.Scenarios;

/// <summary>Sixteen players fly about and talk. What is heard of it, how late, and by whom?</summary>
public sealed partial class TalkScenario : Scenario
{
    private const float LostShare = 0.02f;
    private const float ShortestWay = 0.02f;
    private const float LongestWay = 0.2f;
    private const double Most = 0.99;

    /// <summary>As many as speak at once.</summary>
    private const int Speakers = 4;
    private const int PeopleInRow = 4;
    /// <summary>
    /// Metres between neighbours in a row, and between rows.
    /// </summary>
    private const float Apart = 2.2f;
    private const int Listeners = 4;

    /// <summary>Seconds until a wish has come to the server and what was on its way has passed.</summary>
    private const double UntilKnown = 1;

    private const int SecondsOfMicrophone = 3;

    /// <summary>
    /// One for each speaker, so that voices heard at once can be told apart by what they say.
    /// </summary>
    private static readonly string[] Lines = ["story_zone2_2", "story_zone1_3", "story_end_3", "story_start_6"];

    /// <summary>
    /// The order gives the roles: 0 to 3 speak, 4 to 7 listen, 8 to 12 have the wishes below, and
    /// the last one remembers. Adding anybody in between shifts them all.
    /// </summary>
    private readonly List<Person> people = [];
    /// <summary>
    /// Gathered over all talks, alone and at once, and judged once at the end.
    /// </summary>
    private readonly Samples delays = new();
    private Bench bench = null!;

    public override string Name => "talk";

    public override string About => "sixteen players talk while they fly: how late and how clearly they are heard, and by whom";

    public override float Seconds => 60;

    private Person Muting => people[Speakers + Listeners];

    private Person Deaf => people[Speakers + Listeners + 1];

    /// <summary>Speaks although his microphone is off.</summary>
    private Person Silent => people[Speakers + Listeners + 2];

    /// <summary>Speaks without holding the key.</summary>
    private Person KeyUp => people[Speakers + Listeners + 3];

    /// <summary>Is always heard, and has nothing but a fan beside him.</summary>
    private Person Humming => people[Speakers + Listeners + 4];

    /// <summary>Muted somebody on an earlier visit.</summary>
    private Person Remembering => people[^1];

    public override void Build()
    {
        if (!Measures)
            BuildStage();
    }

    /// <summary>
    /// There is no bench yet if the scenario ends before Meet or BuildStage.
    /// </summary>
    public override void Finish() => bench?.Dispose();

    public override IEnumerator<Wait> Script()
    {
        if (!Measures)
        {
            yield return Wait.Run(Show());
            yield break;
        }
        Meet();
        yield return Wait.Frame;
        // The short form hears only the first speaker alone, but still all four together.
        foreach (int speaker in IsShort ? [0] : Enumerable.Range(0, Speakers))
        {
            Talk(people[speaker]);
            yield return Wait.Frame;
        }
        // From here on only the talk of all four counts for garbage and server time.
        foreach (var machine in bench.Clients.Append(bench.Server))
            machine.Expense.Reset();
        Talk([.. people.Take(Speakers)]);
        // The worst among speakers and listeners, not their mean, so one wasteful machine cannot
        // hide.
        double garbage = people.Take(Speakers + Listeners).Max(static person => person.Machine.Expense.UsualGarbage);
        Figure("frame_garbage", garbage, "bytes at most while four speak, for who speaks and who hears them");
        Check("little_garbage", garbage <= 16, $"{garbage:0} bytes");
        double frame = bench.Server.Expense.Milliseconds.Within(Most);
        Figure("server_frame", frame, "ms");
        Check("server_is_fast", IsShort || frame <= 6, $"{frame:0.0} ms");
        Figure("mouth_to_ear", delays.Within(Most) * 1000, $"ms on top of the way there, of {delays.Count} seconds of speech");
        // More than ten samples are asked for, so that a few lucky ones cannot pass. Each is a
        // window of one second, and windows begin every half second.
        Check("is_heard_soon", delays.Count > 10 && delays.Within(Most) <= 0.15, $"{delays.Within(Most) * 1000:0} ms");
        // Has to come before Flood, which sends speech through KeyUp's line and would count here
        // as a leak.
        JudgeWishes();
        ChangeDevices();
        Flood();
        TryMicrophone();
        int faults = bench.Server.World.Faults + bench.Clients.Sum(static client => client.World.Faults);
        Check("faults", faults == 0, $"{faults} on all machines");
    }

    private void Meet()
    {
        bench = new Bench(World.Random.Range(0, int.MaxValue), isArena: true);
        bench.Open();
        // Starts at 1 to leave one seat free for the guest who comes with a mute.
        for (int i = 1; i < Bench.MostClients; i++)
            Invite();
        bench.RunUntil(ArePlaying, 20);
        // The others have to be playing by now, for the first one's identity is read from his
        // player.
        Invite(mutes: people[0].Identity);
        Check("all_play", bench.RunUntil(ArePlaying, 20), $"{bench.Server.Session.PlayerCount} players");
        Gather();
        bench.Run(2);
        // All hold the key, but the first has his microphone always on, so both ways to speak are
        // tried.
        for (int i = 0; i < Speakers; i++)
            people[i].Choose(i == 0 ? GameSettings.TalkModes.Always : GameSettings.TalkModes.WhileHeld, holds: true);
        // These three each lack one thing: Silent holds the key with talk off, KeyUp has talk on
        // but no key held, and Humming is always on with only noise to send.
        Silent.Choose(GameSettings.TalkModes.Off, holds: true);
        KeyUp.Choose(GameSettings.TalkModes.WhileHeld, holds: false);
        Humming.Choose(GameSettings.TalkModes.Always, holds: false);
        Humming.Say(SpokenFile.Noise(60));
        bench.Run(UntilKnown);
        Muting.Mute(people[0]);
        Deaf.HearNobody();
        bench.Run(UntilKnown);
        // What came before the wishes were known is no leak, so counting starts afresh here.
        foreach (var person in people)
            person.Tap.Forget();
    }

    // The arena begins far from everybody, where nobody is heard.
    private void Gather()
    {
        var middle = people[0].Place;
        // Four to a row: person 5 stands 2.2 m aside and 2.2 m ahead of the first, person 15 6.6 m
        // each way, about 9.3 m off.
        for (int i = 1; i < people.Count; i++)
            people[i].Place = middle + new Vector3(i % PeopleInRow, 0, i / PeopleInRow) * Apart;
    }

    private bool ArePlaying() => people.TrueForAll(static person => Bench.IsPlaying(person.Machine.World));

    private void Invite(params ulong[] mutes)
    {
        int number = people.Count;
        // Seven shares no divisor with sixteen, so each number gets a round trip of its own and
        // neighbours in the list differ widely. Numbers 0, 1, 2 and 3 get 0.02, 0.104, 0.188 and
        // 0.08 s.
        float roundTrip = Maths.Lerp(ShortestWay, LongestWay, number * 7 % Bench.MostClients / (Bench.MostClients - 1f));
        // Built before Join, because Person puts his tap in where the line is made.
        var person = new Person(bench, bench.Add(roundTrip, LostShare), roundTrip);
        people.Add(person);
        if (number is >= Speakers and < Speakers + Listeners)
            person.Listen();
        // Written to his saved data before he joins, as if left from an earlier visit; Muting does
        // it during play instead.
        using (person.Machine.World.Enter())
            PersistentData.data.mutedPlayers.AddRange(mutes);
        // Only for those whose speech is compared. Without it their bench time would run ahead of
        // the packing of sound.
        if (number < Speakers + Listeners)
            person.Machine.World.Create("Patience").Add<PatientListener>();
        bench.Join(person.Machine);
        // The bots fly without shooting, so nobody falls silent by being shot.
        person.Machine.Play((player, keys) => new DuelBot(player, keys, number) { Shoots = false }.Play);
    }

    private void Talk(params Person[] speaking)
    {
        var lines = Lines[..speaking.Length].Select(static line => SpokenFile.Read(line)).ToArray();
        // Leaves only this talk in the ears, for Judge tries every voice in there and PlaceOf
        // takes the last.
        foreach (var person in people)
            person.Ears?.Heard.Clear();
        // Asked before anybody speaks, to show later that it was speech that turned the game down.
        bool isQuiet = !people[Speakers].StepsBack;
        for (int i = 0; i < speaking.Length; i++)
            speaking[i].Say(lines[i]);
        // These two are given words as well; a line without them would prove nothing about leaks.
        Silent.Say(lines[0]);
        KeyUp.Say(lines[0]);
        double began = bench.Now;
        long bytes = people[Speakers].Tap.Bytes;
        if (speaking is [var single])
        {
            // Long enough for the voice to have arrived, and the places are judged while he still
            // speaks.
            bench.Run(2);
            JudgePlaces(single);
            JudgeDucking(single, isQuiet);
        }
        bench.RunUntil(() => speaking.All(static person => person.Speech!.IsOver), 20);
        // Taken before the quiet second below, which would thin it out. 48000 bytes in 4 s from
        // four speakers make 3000 bytes/s for each.
        double rate = (people[Speakers].Tap.Bytes - bytes) / (bench.Now - began) / speaking.Length;
        // Lets the last words arrive and be heard to their end.
        bench.Run(1);
        Judge(speaking, rate);
    }

    private void Judge(Person[] speaking, double rate)
    {
        string name = speaking.Length == 1 ? $"_{people.IndexOf(speaking[0]) + 1}" : "_at_once";
        var clarity = new Samples();
        foreach (var listener in people.Where(static person => person.Ears is not null))
        {
            foreach (var speaker in speaking)
            {
                // Ears do not know whose voice is whose, so each one heard is compared with this
                // speaker's recording and the most certain match is taken. Both beginnings are in
                // bench time, so their difference is a true lag.
                var likeness = listener.Ears!.Heard.Where(static one => one.Samples.Length > 0).Select(one => new Likeness(
                    speaker.Speech!.Speech.Samples, SpeechFormat.Rate, one.Samples, Pcm.StandardRate, one.Began - speaker.Speech.Began))
                    .MaxBy(static one => one.Certainty);
                // A listener who heard nothing of him counts as having understood nothing.
                clarity.Add(likeness?.Understood ?? 0);
                // Half of each round trip is the way itself and is taken off. From person 0 (0.02
                // s) to person 4 (0.164 s) that is 0.092 s, so a delay of 0.2 s leaves 0.108 s.
                foreach (double delay in likeness?.Delays ?? [])
                    delays.Add(delay - (speaker.RoundTrip + listener.RoundTrip) / 2);
            }
        }
        // Alone he has to come through more clearly than among four.
        double least = speaking.Length == 1 ? 0.9 : 0.8;
        Figure("understood" + name, clarity.Within(0), "correlation at least, in the worst band for the worst ears");
        Check("is_understood" + name, clarity.Within(0) >= least, $"{clarity.Within(0):0.00}");
        Figure("talk_bytes" + name, rate / 1000, "kB/s from each speaker to a listener");
        // Zero fails too: it means that no speech came.
        Check("talk_is_slim" + name, rate is > 0 and <= 4000, $"{rate:0} bytes/s");
    }

    // From where his body is on the listener's screen; the nearest hears him best.
    private void JudgePlaces(Person speaker)
    {
        var heard = people.Where(static person => person.Ears is not null).Select(listener => listener.PlaceOf(speaker)).OrderBy(static place => place.Distance).ToList();
        double widest = heard.Max(static place => place.Degrees);
        string name = $"_{people.IndexOf(speaker) + 1}";
        Figure("heard_beside" + name, widest, "degrees from where he flies, at most");
        // Goes from the nearest to the farthest; volume may rise by no more than 0.02 from one to
        // the next.
        bool isOrdered = heard.Zip(heard.Skip(1)).All(static pair => pair.First.Volume >= pair.Second.Volume - 0.02);
        Check("is_heard_from_there" + name, widest < 10 && isOrdered, $"{widest:0} degrees; {string.Join(", ", heard.Select(static place => $"{place.Volume:0.00} at {place.Distance:0} m"))}");
    }

    // The game steps back for whom one hears, and for nobody else.
    private void JudgeDucking(Person speaker, bool wasQuiet)
    {
        bool stepBack = people.Where(static person => person.Ears is not null).All(static person => person.StepsBack);
        // Three things together: quiet before, turned down for all with ears, and untouched for
        // Deaf, who hears nobody.
        Check($"sounds_step_back_{people.IndexOf(speaker) + 1}", wasQuiet && stepBack && !Deaf.StepsBack, $"before {!wasQuiet}, then {stepBack}, for who hears nobody {Deaf.StepsBack}");
    }

    private void JudgeWishes()
    {
        // Counted on the lines, so speech that came and was merely not played is a leak as well.
        int leaks = Muting.Tap.CountOf(people[0].Record) + Remembering.Tap.CountOf(people[0].Record) + Deaf.Tap.Count + Silent.Tap.Sent + KeyUp.Tap.Sent + Humming.Tap.Sent;
        Figure("leaks", leaks, "packets that nobody wanted to hear or to send");
        // Both who muted one must still have received others, or a line that is dead would pass.
        Check("nothing_leaks", leaks == 0 && Muting.Tap.Count > 0 && Remembering.Tap.Count > 0, $"{leaks}; {Muting.Tap.Count} and {Remembering.Tap.Count} of others came to who muted one");
        Check("microphones_are_closed", !Silent.Speech!.IsOpen && !KeyUp.Speech!.IsOpen, "one listens although nobody speaks");
    }

    // Loudspeakers and microphone go and others come, in the middle of a word.
    private void ChangeDevices()
    {
        var (speaker, listener) = (people[1], people[Speakers]);
        speaker.Say(SpokenFile.Read(Lines[0]));
        bench.Run(1);
        // Both go while he is in the middle of his line, and the game runs half a second without
        // them.
        speaker.Machine.World.Microphone = null;
        listener.Machine.World.Sound.Output = null;
        bench.Run(0.5);
        // New ears begin with nothing heard, so the sum below holds only what came after the
        // change.
        listener.Listen();
        speaker.Say(SpokenFile.Read(Lines[1]));
        bench.Run(2);
        // Half a second of the two may be lost to the way and to starting anew.
        double heard = listener.Ears!.Heard.Sum(static one => one.Samples.Length) / (double)Pcm.StandardRate;
        Check("devices_may_change", heard > 1.5, $"{heard:0.0} s were heard of 2 s on new loudspeakers");
    }

    // Four times as much as speech needs.
    private void Flood()
    {
        const int Seconds = 4;
        // He holds no key, so his own game sends nothing, and what arrives from him is the flood.
        var flooder = KeyUp;
        var listener = people[Speakers];
        int before = listener.Tap.CountOf(flooder.Record);
        ushort number = 0;
        double next = bench.Now;
        // The condition is never met: it serves to send something at each step until the four
        // seconds are over.
        bench.RunUntil(() =>
        {
            // Catches up with the clock, so the rate stays the same however long a step is.
            for (; next < bench.Now; next += 1.0 / (4 * SpeechFormat.PacketsPerSecond))
                flooder.Machine.Session.ServerConnection!.Send(new SpeechMessage(0, number++, new byte[60]), isReliable: false);
            return false;
        }, Seconds);
        int passed = listener.Tap.CountOf(flooder.Record) - before;
        Figure("flood_passed", passed / (double)Seconds, "packets a second of 200");
        // Some must pass, but no more than the normal rate and 30 % on top, which is about a third
        // of what was sent.
        Check("floods_are_refused", passed > 0 && passed < 1.3 * Seconds * SpeechFormat.PacketsPerSecond, $"{passed}");
    }

    // The system's own way in, with a file in place of the device.
    private void TryMicrophone()
    {
        string file = Path.GetTempFileName();
        var line = SpokenFile.Read(Lines[0], Pcm.StandardRate);
        File.WriteAllBytes(file, MemoryMarshal.AsBytes(line.Samples.AsSpan()));
        // Both hints have to be set before the microphone opens. SDL's disk driver then reads the
        // raw samples of the file as if they were recorded.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_INPUT_FILE", file);
        var heard = new short[SecondsOfMicrophone * SpeechFormat.Rate];
        int count = 0;
        using (var microphone = new Microphone { IsOpen = true })
        {
            // Measured in real time, since the device does not follow the bench. Twice the length
            // is allowed before it gives up.
            for (var clock = Stopwatch.StartNew(); count < heard.Length && clock.Elapsed.TotalSeconds < 2 * SecondsOfMicrophone;)
            {
                count += microphone.Read(heard.AsSpan(count));
                Thread.Sleep(5);
            }
        }
        // Only after the block above has closed the microphone that reads from it.
        File.Delete(file);
        // Compares two seconds of the line with three that were recorded; the spare one holds what
        // came late, as Likeness looks for delays of up to 0.6 s.
        var likeness = new Likeness(line.Samples.AsSpan(0, (SecondsOfMicrophone - 1) * line.Rate), line.Rate, heard, SpeechFormat.Rate, lag: 0);
        Figure("microphone", likeness.Understood, "correlation with what it was given");
        Check("microphone_hears", count == heard.Length && likeness.Understood > 0.95, $"{count} samples, {likeness.Understood:0.00}");
    }

    /// <summary>A client with a mouth, and ears if somebody compares what they hear.</summary>
    private sealed class Person
    {
        private readonly Bench bench;
        /// <summary>
        /// Bench time at which this machine was added; Now adds the machine's own clock to it.
        /// </summary>
        private readonly double began;

        public Person(Bench bench, Machine machine, float roundTrip)
        {
            (this.bench, Machine, RoundTrip, began) = (bench, machine, roundTrip, bench.Now);
            var choice = machine.World.Shared<Lobby.LinkChoice>();
            // Kept before it is replaced, for the new maker calls it. A new line gets a new tap,
            // and Tap is not there until the first is made.
            var make = choice.Make!;
            choice.Make = () => Tap = new SpeechTap(make());
        }

        public Machine Machine { get; }

        public float RoundTrip { get; }

        public SpeechTap Tap { get; private set; } = null!;

        public Ears? Ears { get; private set; }

        public SpokenFile? Speech { get; private set; }

        /// <summary>
        /// Network number of his player, the same by which SpeechTap counts speakers. He has to be
        /// playing.
        /// </summary>
        public uint Record => Player.Identity!.NetId;

        public ulong Identity => Player.networkedPlayerData.platformUserID;

        private NetworkedPlayer Player
        {
            get
            {
                // The manager is looked up for the world whose turn it is, so it has to be his.
                using var turn = Machine.World.Enter();
                return EntityManager.Instance!.networkedPlayer!;
            }
        }

        public Vector3 Place
        {
            get
            {
                using var turn = Machine.World.Enter();
                return EntityManager.Instance!.player!.Position;
            }
            set
            {
                using var turn = Machine.World.Enter();
                EntityManager.Instance!.player!.Object.SetPose(value, Quaternion.Identity);
            }
        }

        public bool StepsBack => Machine.World.Sound.Parameter(VoipManager.Duck) > 0;

        /// <summary>
        /// Puts all machines on one time line, without which beginnings on two of them could not be
        /// compared.
        /// </summary>
        private double Now => began + Machine.World.Clock.UnscaledTime;

        /// <summary>Where somebody is on this screen, how loud he is heard, and how far beside that place.</summary>
        public (float Distance, float Volume, double Degrees) PlaceOf(Person speaker)
        {
            // Read before taking the turn here, because it takes one in the speaker's world.
            uint record = speaker.Record;
            using var turn = Machine.World.Enter();
            // The speaker's body as this machine shows it, not where he is on his own.
            var way = Machine.World.Network!.Find(record)!.Get<NetworkedPlayer>()!.avatar!.Position - Machine.World.Drawing.MainCamera!.Position;
            // Turned into the camera's view, to be compared with the direction of the voice.
            var local = Vector3.Transform(way, Quaternion.Inverse(Machine.World.Drawing.MainCamera.Rotation));
            // The latest voice is his only while he speaks alone, as in JudgePlaces.
            var shape = Ears!.Heard[^1].Shape;
            double alike = Vector3.Dot(Vector3.Normalize(local), Vector3.Normalize(shape.Direction));
            // Rounding can push the product slightly past 1, where Acos gives no number.
            return (way.Length(), shape.Volume, Math.Acos(Math.Clamp(alike, -1, 1)) * 180 / Math.PI);
        }

        public void Listen() => Machine.World.Sound.Output = Ears = new Ears(() => Now);

        public void Say(Pcm speech) => Machine.World.Microphone = Speech = new SpokenFile(speech, () => Now);

        public void Choose(GameSettings.TalkModes mode, bool holds)
        {
            using var turn = Machine.World.Enter();
            GameSettingsManager.talkMode = mode;
            if (holds)
                Machine.Keys.Hold(PlayerAction.Talk);
        }

        public void HearNobody()
        {
            using var turn = Machine.World.Enter();
            GameSettingsManager.hearsPlayers = false;
        }

        /// <summary>As the list of players does it.</summary>
        public void Mute(Person other)
        {
            // Read first, as in PlaceOf, since it takes a turn in the other's world.
            uint record = other.Record;
            using var turn = Machine.World.Enter();
            VoiceChatController.Instance!.voiceComms.Find(record)!.IsMuted = true;
        }
    }
}
