namespace Vorax.Engine;

/// <summary>One posted event that still runs, heard or not.</summary>
internal sealed class Playing
{
    public const int MostLayers = 12;

    public readonly PlayingLayer[] Layers = new PlayingLayer[MostLayers];

    /// <summary>What has been queued on the voices of a streamed sound, from the beat that is heard on.</summary>
    public readonly Queue<SoundBeat> Beats = new();

    public SoundStream? Stream;
    public uint Id;
    public KnownEvent What = null!;
    public GameObject? On;
    public Action<uint>? Ended;

    public Vector3 Place;
    public float Distance;
    public float Doppler;

    public int LayerCount;
    public float Length;
    public double Clock;
    public float Waited;
    public float Tuning;
    public float Fade;
    public float Loudness;
    public bool IsNew;
    public bool IsStopping;

    /// <summary>Its sound is still being made; the clock stands until then.</summary>
    public bool AwaitsClip;

    /// <summary>It runs on to its end notice, but nobody will hear it any more.</summary>
    public bool IsGivenUp;

    public SoundCue Event => What.Event;

    public bool HasVoice => Layers[0].Voice != ISoundOutput.NoVoice;

    public float Importance => Event.Importance + Math.Min(Loudness, 1);
}

internal struct PlayingLayer
{
    public SoundClip? Clip;
    public int Voice;
    public float Level;
    public float Brightness;
}

/// <summary>An event and what has become of it in one world.</summary>
internal sealed class KnownEvent(SoundCue what, GroupState group)
{
    public readonly SoundCue Event = what;
    public readonly GroupState Group = group;
    public double LastStart = double.NegativeInfinity;
    public int LastClip = -1;
}

internal sealed class GroupState(SoundGroup group)
{
    public readonly SoundGroup Group = group;
    public GroupState? StepsBackFor;
    public bool IsPaused;
    public bool IsMuted;
    public bool IsSounding;
    public bool WasSounding;
    public float Mute = 1;
    public float StepBack = 1;
    public float Volume = 1;
    public float Rate = 1;
    public float Brightness = 1;
}
