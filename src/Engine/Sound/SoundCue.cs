namespace Vorax.Engine;

/// <summary>What happens when the game posts an event: a sound starts, others stop, a group falls silent.</summary>
public sealed class SoundCue(string name, SoundGroup group)
{
    public string Name { get; } = name;

    public SoundGroup Group { get; } = group;

    /// <summary>One of these plays, never the same twice running.</summary>
    public SoundClip[] Clips { get; init; } = [];

    /// <summary>Makes the sound while it plays: a piece of music.</summary>
    public Func<SoundStream>? Stream { get; init; }

    /// <summary>How loud each track of the stream is: parts of a piece that come and go.</summary>
    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>The group of states that the stream takes its orders from.</summary>
    public string? Follows { get; init; }

    public bool Loops { get; init; }

    public float Volume { get; init; } = 1;

    /// <summary>Each start is tuned up or down by at most this share.</summary>
    public float PitchSpread { get; init; }

    /// <summary>Up to here the sound is at its loudest. 0: it sounds inside the head, wherever it was posted.</summary>
    public float Near { get; init; }

    /// <summary>From here on it cannot be heard.</summary>
    public float Far { get; init; } = 500;

    /// <summary>When voices run short the less important ones give way.</summary>
    public float Importance { get; init; } = 1;

    /// <summary>No more than this many are heard at once: the newest of short sounds, the loudest of loops.</summary>
    public int AtOnce { get; init; } = 4;

    /// <summary>A short sound that starts within this many seconds of the one before is not heard.</summary>
    public float Apart { get; init; } = 0.02f;

    public float FadeIn { get; init; }

    public float FadeOut { get; init; } = 0.03f;

    /// <summary>The sound is worth hearing late: it waits until it has been made.</summary>
    public bool Waits { get; init; }

    /// <summary>How much it adds to <see cref="SoundEngine.Excitement"/>, which runs from 0 to 100.</summary>
    public float Excites { get; init; }

    public SoundControl[] Controls { get; init; } = [];

    /// <summary>Parameters that tell, in decibels, how strong its lows, mids and highs are right now.</summary>
    public string[] Meters { get; init; } = [];

    /// <summary>Whatever else the event does, before its own sound starts.</summary>
    public Action<SoundEngine, GameObject?>? Does { get; init; }

    /// <summary>An event that stops what others started on the same object.</summary>
    public static SoundCue Stop(string name, SoundGroup group, params string[] started) => new(name, group)
    {
        Does = (sounds, on) =>
        {
            foreach (string other in started)
                sounds.StopEvent(other, on);
        },
    };

    /// <summary>The same, wherever they sound.</summary>
    public static SoundCue StopAnywhere(string name, SoundGroup group, params string[] started) => new(name, group)
    {
        Does = (sounds, _) =>
        {
            foreach (string other in started)
                sounds.StopEvent(other);
        },
    };

    public bool HasSound => Clips.Length > 0 || Stream is not null;

    public override string ToString() => Name;
}

/// <summary>One track of a streamed sound.</summary>
public sealed class SoundLayer(float volume = 1, params SoundControl[] controls)
{
    public float Volume { get; } = volume;

    public SoundControl[] Controls { get; } = controls;

    /// <summary>Seconds that it takes to come in or to leave.</summary>
    public float Glide { get; init; } = 1;
}

/// <summary>Events that are loaded and unloaded together.</summary>
public sealed record SoundBank(string Name, IReadOnlyList<SoundCue> Events);
