namespace Vorax.Engine;

/// <summary>Plays clips by name, one at a time. At its end a clip stays as it is.</summary>
public sealed class ClipPlayer : AnimationComponent
{
    private readonly Dictionary<string, Clip> clips = [];
    private readonly Playback playback = new();
    private readonly List<Animated> values = [];

    public bool IsPlaying => !playback.HasEnded;

    public void Add(string name, Clip clip) => clips[name] = clip;

    /// <summary>Starts a clip from its beginning. An unknown name changes nothing.</summary>
    public void Play(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            return;
        values.Clear();
        clip.AddValuesTo(values);
        Begin(clip);
    }

    /// <summary>Shows the clip as it is so long after its beginning; it runs on from there.</summary>
    public void Seek(float seconds)
    {
        playback.Start(playback.Clip);
        playback.Move(Math.Max(0, seconds));
        Show();
    }

    /// <summary>Puts the clip back to its beginning, from where it runs again, and shows it.</summary>
    public void Rewind() => Begin(playback.Clip);

    public void Stop() => playback.Start(null);

    public override void Advance(float seconds)
    {
        if (playback.Clip is null)
            return;
        if (IsPlaying)
        {
            playback.Move(seconds);
            Show();
        }
        playback.MakeCalls(this);
    }

    private void Begin(Clip? clip)
    {
        playback.Start(clip);
        foreach (var value in values)
            value.Begin();
        Show();
    }

    private void Show()
    {
        playback.Clip?.Aim(playback.Time);
        foreach (var value in values)
            value.Show(1);
    }
}
