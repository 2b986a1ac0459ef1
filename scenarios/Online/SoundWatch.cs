using System.Runtime.InteropServices;

namespace Vorax.Scenarios;

/// <summary>
/// Finds what a server posts and none of its players hears. Nobody sits at a server: whatever sounds there is meant for them.
/// </summary>
internal sealed class SoundWatch
{
    /// <summary>Seconds by which somebody may hear it earlier, as he foretells it, or later.</summary>
    private const double Patience = 1;

    /// <summary>Seconds. Whoever begins something, and falls or does something else before that is told, is never seen to begin it.</summary>
    private const double BetweenMessages = 0.05;

    /// <summary>Metres between two that are the same thing, where it has no name of its own.</summary>
    private const float FarthestApart = 150;

    /// <summary>Sounds that each machine makes for itself, and why.</summary>
    private static readonly Dictionary<string, string> Own = new()
    {
        ["Environment_Electric_Hum"] = "the sparks of a charged lantern flicker by chance",
        ["Player_UI_Electro_Shock_Electrocuted"] = "only he hears it who hangs on that lantern",
        ["Player_UI_Stop_Electro_Shock_Electrocuted"] = "the same",
    };

    private readonly Bench bench;
    private readonly List<Sound> posted = [];
    private readonly List<Ear> ears = [];
    private readonly SortedDictionary<string, int> unheard = [];
    private readonly Dictionary<uint, double> cutShort = [];
    private int judged;
    private int lost;

    /// <summary>Whoever plays by now has to hear everything.</summary>
    public SoundWatch(Bench bench)
    {
        this.bench = bench;
        bench.Server.World.Sound.Posted += (name, on) =>
        {
            if (!Own.ContainsKey(name))
                posted.Add(new Sound(name, on, bench.Now) { Moment = TimeManager.moment });
        };
        foreach (var client in bench.Clients)
            Follow(client.World);
        bench.Stepped += Look;
    }

    /// <summary>From now on he has to hear everything, too.</summary>
    public void Follow(World client)
    {
        var ear = new Ear(bench.Now, []);
        ears.Add(ear);
        client.Sound.Posted += (name, on) => ear.Heard.Add(new Sound(name, on, bench.Now));
    }

    public void Tell(Report report, string name)
    {
        report.Figure(name, unheard.Values.Sum(), $"of {judged} sounds that the server posts for all; {lost} more were missed by some on their bad lines");
        report.Check(name, unheard.Count == 0, string.Join("; ", unheard.Select(static sound => $"{sound.Key}, {sound.Value} times")));
    }

    private void Look()
    {
        double now = bench.Now;
        Settle(posted);
        ExcuseCutShort(now);
        foreach (var ear in ears)
        {
            ear.Heard.RemoveAll(sound => now - sound.Time > 3 * Patience);
            Settle(ear.Heard);
        }
        int due = posted.Count(sound => now - sound.Time > Patience);
        for (int i = 0; i < due; i++)
            Judge(posted[i]);
        posted.RemoveRange(0, due);
    }

    private void ExcuseCutShort(double now)
    {
        for (int i = posted.Count - 1; i >= 0 && now - posted[i].Time <= BetweenMessages; i--)
        {
            var sound = posted[i];
            if (sound.Maker is not { } maker)
                continue;
            if (!maker.isAlive || (maker is GrappleEnemy { activity: var next } && next.What != sound.Does && next.Start > sound.Moment))
                posted[i] = sound with { IsCutShort = true };
        }
    }

    // Who has not heard something begin needs no end of it.
    private bool EndsWhatNobodyHeard(Sound sound) => (sound.Name.Contains("_Stop_") || sound.Name.EndsWith("_End"))
        && cutShort.TryGetValue(sound.Number, out double begun) && sound.Time - begun <= BetweenMessages;

    private void Judge(Sound sound)
    {
        if (sound.IsCutShort)
            cutShort[sound.Number] = sound.Time;
        if (sound.IsCutShort || EndsWhatNobodyHeard(sound))
            return;
        judged++;
        int listening = ears.Count(ear => sound.Time >= ear.Since);
        int missed = ears.Count(ear => sound.Time >= ear.Since && !ear.Heard.Exists(sound.IsHeardAs));
        if (missed == 0)
            return;
        if (missed < listening)
        {
            lost++;
            return;
        }
        string what = $"{sound.Name} on {sound.On}";
        unheard[what] = unheard.GetValueOrDefault(what) + 1;
    }

    private sealed record Ear(double Since, List<Sound> Heard);

    // Some sound before their thing is put in its place.
    private static void Settle(List<Sound> sounds)
    {
        foreach (ref var sound in CollectionsMarshal.AsSpan(sounds))
        {
            if (sound.Place is null)
                sound = sound with { Place = sound.Thing.OrNone()?.Position ?? Vector3.Zero };
        }
    }

    /// <param name="Number">Of a networked object; 0: it has none.</param>
    /// <param name="Maker">Who was alive as he made it.</param>
    private readonly record struct Sound(string Name, GameObject? Thing, string On, uint Number, double Time, Vector3? Place, PlayerEntity? Maker)
    {
        public bool IsCutShort { get; init; }

        /// <summary>By the clock of <see cref="Activity.Start"/>: what he begins within that frame must sound all the same.</summary>
        public double Moment { get; init; }

        public byte? Does { get; } = (Maker as GrappleEnemy)?.activity.What;

        public Sound(string name, GameObject? thing, double time)
            : this(name, thing, Describe(thing), thing?.GetInParents<NetworkIdentity>(includeInactive: true)?.NetId ?? 0, time, Place: null,
                thing?.GetInParents<PlayerEntity>(includeInactive: true) is { isAlive: true } maker ? maker : null) { }

        public bool IsHeardAs(Sound other)
        {
            if (Name != other.Name || On != other.On || Math.Abs(Time - other.Time) > Patience)
                return false;
            return Number != 0 && other.Number != 0 ? Number == other.Number : Vector3.Distance(Place!.Value, other.Place!.Value) <= FarthestApart;
        }

        private static string Describe(GameObject? thing)
        {
            while (thing is { Template: null, Parent: { } parent })
                thing = parent;
            return thing?.Template?.Name ?? "nothing";
        }
    }
}
