namespace Vorax.Engine;

/// <summary>
/// Sounds by name. The game posts an event on an object and goes on; what is heard, how loud and for how long stands in
/// the banks. Nothing here fails: an unknown name starts nothing. End notices come in time even when nobody can hear.
/// </summary>
public sealed partial class SoundEngine
{
    /// <summary>What <see cref="Post"/> returns when nothing started.</summary>
    public const uint Nothing = 0;

    /// <summary>As many sounds as a fight has at once find everything they need ready.</summary>
    private const int Prepared = 128;

    private readonly World world;
    private readonly Dictionary<string, SoundBank> banks = [];
    private readonly Dictionary<string, KnownEvent> events = [];
    private readonly Dictionary<SoundGroup, GroupState> groups = [];
    private readonly HashSet<string> unknown = [];
    private readonly HashSet<string> wantedBanks = [];
    private readonly List<Playing> playing = new(Prepared);
    private readonly Stack<Playing> spare = new(Prepared);
    private readonly Rng chance = new(1);
    private uint lastId;

    internal SoundEngine(World world)
    {
        this.world = world;
        for (int i = 0; i < Prepared; i++)
            spare.Push(new Playing());
        world.Scenes.Loaded += _ => ForgetGoneObjects();
    }

    /// <summary>Every name that was posted, known or not.</summary>
    public event Action<string, GameObject?>? Posted;

    /// <summary>How many posted sounds still run.</summary>
    public int Count => playing.Count;

    /// <summary>Makes the events of a bank known. Its sounds are made when they are first needed, or by <see cref="LoadBank"/>.</summary>
    public void Register(SoundBank bank)
    {
        banks[bank.Name] = bank;
        foreach (var what in bank.Events)
        {
            events[what.Name] = new KnownEvent(what, StateOf(what.Group));
            ClearMeters(what);
        }
    }

    public bool Knows(string eventName) => events.ContainsKey(eventName);

    /// <summary>Has all sounds of a bank made ready in the background.</summary>
    public void LoadBank(string name)
    {
        if (!banks.TryGetValue(name, out var bank))
        {
            Log.Warning($"There is no sound bank \"{name}\".");
            return;
        }
        wantedBanks.Add(name);
        if (Output is null)
            return;
        foreach (var what in bank.Events)
            Prepare(what, urgent: false);
    }

    /// <summary>
    /// Has one event made ready in the background, for somebody who will post it soon. Of all pieces of music the one
    /// asked for last has its first beats ready, unless it plays already.
    /// </summary>
    public void Prepare(string eventName)
    {
        if (Output is null || !events.TryGetValue(eventName, out var what))
            return;
        Prepare(what.Event, urgent: true);
        if (what.Event.Stream is not null && !Sounds(what.Event))
            PrepareStream(what.Event);
    }

    private static void Prepare(SoundCue what, bool urgent)
    {
        foreach (var clip in what.Clips)
            clip.Prepare(urgent);
    }

    /// <summary>Frees the memory of a bank's sounds. What is sounding goes on to its end.</summary>
    public void UnloadBank(string name)
    {
        if (!banks.TryGetValue(name, out var bank))
            return;
        wantedBanks.Remove(name);
        foreach (var what in bank.Events)
        {
            foreach (var clip in what.Clips)
                Forget(clip);
        }
    }

    private void Forget(SoundClip clip)
    {
        if (clip.Ready is { } sound)
            Output?.Forget(sound);
        clip.Forget();
    }

    /// <summary>
    /// Starts what the name stands for and returns its playing id, or <see cref="Nothing"/>. The object may vanish at
    /// once: a sound is heard to its end where the object was, a loop fades. The end notice comes on the game's thread.
    /// </summary>
    public uint Post(string eventName, GameObject? on = null, Action<uint>? ended = null)
    {
        Posted?.Invoke(eventName, on);
        if (events.TryGetValue(eventName, out var what))
            return Start(what, on, ended);
        if (unknown.Add(eventName))
            Log.Debug($"No sound answers to \"{eventName}\".");
        return Nothing;
    }

    /// <summary>As <see cref="Post"/>, for a sound that stands in no bank.</summary>
    public uint Play(SoundCue sound, GameObject? on = null, Action<uint>? ended = null)
    {
        if (!events.TryGetValue(sound.Name, out var what) || what.Event != sound)
            events[sound.Name] = what = new KnownEvent(sound, StateOf(sound.Group));
        return Start(what, on, ended);
    }

    private uint Start(KnownEvent what, GameObject? on, Action<uint>? ended)
    {
        what.Event.Does?.Invoke(this, on);
        if (!what.Event.HasSound)
            return Nothing;
        if (what.Event.Excites > 0)
            Excite(what.Event.Excites * ShareInFight(on));
        var started = spare.Count > 0 ? spare.Pop() : new Playing();
        Begin(started, what, on, ended);
        playing.Add(started);
        return started.Id;
    }

    /// <summary>Milliseconds into a sound, or -1 when it does not play.</summary>
    public int PositionOf(uint playingId) => Find(playingId) is { } found ? (int)(found.Clock * 1000) : -1;

    /// <summary>How loud it is where the ears are, whether or not anybody has loudspeakers.</summary>
    public float LoudnessOf(uint playingId) => Find(playingId)?.Loudness ?? 0;

    public bool IsPlaying(uint playingId) => Find(playingId) is not null;

    /// <summary>Whether the sound of an event goes on, on whatever object.</summary>
    public bool IsPlaying(string eventName) => events.TryGetValue(eventName, out var what) && Sounds(what.Event);

    public void Stop(uint playingId)
    {
        if (Find(playingId) is { } found)
            found.IsStopping = true;
    }

    /// <summary>Stops everything that was posted on an object.</summary>
    public void StopAll(GameObject on)
    {
        foreach (var one in playing)
            one.IsStopping |= one.On == on;
    }

    public void StopAll()
    {
        foreach (var one in playing)
            one.IsStopping = true;
    }

    /// <summary>Stops what an event started on an object, or anywhere when none is given.</summary>
    public void StopEvent(string eventName, GameObject? on = null)
    {
        foreach (var one in playing)
            one.IsStopping |= one.Event.Name == eventName && (on is null || one.On == on);
    }

    public void StopGroup(SoundGroup group)
    {
        foreach (var one in playing)
            one.IsStopping |= one.Event.Group == group;
    }

    /// <summary>Holds all sounds of a group where they are, or lets them go on.</summary>
    public void Pause(SoundGroup group, bool paused) => StateOf(group).IsPaused = paused;

    public void Mute(SoundGroup group, bool muted) => StateOf(group).IsMuted = muted;

    private void Begin(Playing one, KnownEvent what, GameObject? on, Action<uint>? ended)
    {
        var source = what.Event;
        one.Id = ++lastId;
        one.What = what;
        one.On = on;
        one.Ended = ended;
        one.Place = on is null ? Vector3.Zero : on.Position;
        one.Distance = -1;
        one.Doppler = 0;
        one.Clock = 0;
        one.Waited = 0;
        one.Tuning = 1 + chance.Range(-source.PitchSpread, source.PitchSpread);
        one.Fade = source.FadeIn > 0 ? 0 : 1;
        one.Loudness = source.Volume;
        one.IsNew = true;
        one.IsStopping = false;
        one.AwaitsClip = false;
        one.IsGivenUp = IsOneTooMany(what);
        what.LastStart = world.Clock.UnscaledTime;
        ChooseClips(one);
    }

    private void ChooseClips(Playing one)
    {
        var source = one.Event;
        one.Length = 0;
        one.LayerCount = Math.Min(Math.Max(source.Layers.Length, 1), Playing.MostLayers);
        for (int i = 0; i < one.LayerCount; i++)
        {
            var clip = source.Stream is null ? PickClip(one.What) : null;
            one.Layers[i] = new PlayingLayer { Clip = clip, Voice = ISoundOutput.NoVoice, Level = -1 };
            one.Length = clip?.Seconds ?? float.PositiveInfinity;
        }
    }

    private SoundClip PickClip(KnownEvent what)
    {
        var clips = what.Event.Clips;
        int pick = chance.Range(0, clips.Length);
        if (pick == what.LastClip)
            pick = (pick + 1) % clips.Length;
        what.LastClip = pick;
        return clips[pick];
    }

    // The newest sound tells most about the present: when there are too many the oldest of its kind makes room.
    private bool IsOneTooMany(KnownEvent what)
    {
        if (what.Event.Loops || what.Event.Waits)
            return false;
        if (world.Clock.UnscaledTime - what.LastStart < what.Event.Apart)
            return true;
        int heard = 0;
        Playing? oldest = null;
        foreach (var one in playing)
        {
            if (one.What != what || one.IsGivenUp || one.IsStopping)
                continue;
            oldest ??= one;
            heard++;
        }
        if (heard >= what.Event.AtOnce && oldest is not null)
            GiveUp(oldest);
        return false;
    }

    private Playing? Find(uint id)
    {
        if (id == Nothing)
            return null;
        foreach (var one in playing)
        {
            if (one.Id == id)
                return one;
        }
        return null;
    }

    private GroupState StateOf(SoundGroup group)
    {
        if (groups.TryGetValue(group, out var state))
            return state;
        groups[group] = state = new GroupState(group);
        state.StepsBackFor = group.StepsBackFor is null ? null : StateOf(group.StepsBackFor);
        return state;
    }
}
