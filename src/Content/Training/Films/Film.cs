namespace Vorax.Content.Training;

/// <summary>
/// A short flight on paper that repeats for ever: somebody presses keys, and the little figure swings as they would have it. It is played
/// out once by the laws of a pendulum and kept.
/// </summary>
internal sealed class Film
{
    /// <summary>All of them are this wide and high, y up.</summary>
    public static readonly Vector2 Size = new(100, 46);

    private const int FramesPerSecond = 60;
    private const float Gravity = 62;
    private const float PullSpeed = 26;
    private const float SlowPace = 0.35f;
    private const float ZipSpeed = 190;
    private const float ZipEnd = 3;
    private const float SpeedAfterZip = 12;

    private readonly Frame[] frames;

    /// <summary>A key that is held for a while, and the lantern, enemy or token that it is about.</summary>
    public readonly record struct Cue(PlayerAction Action, float From, float To, Vector2 Mark = default)
    {
        public bool IsAt(float seconds) => seconds >= From && seconds < To;
    }

    public readonly record struct Frame(Vector2 Body, Vector2? Hook);

    public Film(float seconds, Vector2 start, params Cue[] cues)
    {
        Cues = cues;
        Actions = [.. cues.Select(static cue => cue.Action).Distinct()];
        frames = new Frame[(int)(seconds * FramesPerSecond)];
        Play(start);
    }

    public IReadOnlyList<Cue> Cues { get; }

    /// <summary>Every key that it takes.</summary>
    public IReadOnlyList<PlayerAction> Actions { get; }

    public IReadOnlyList<Vector2> Tokens { get; init; } = [];

    public IReadOnlyList<Vector2> Enemies { get; init; } = [];

    public float Length => (float)frames.Length / FramesPerSecond;

    public Frame At(float seconds) => frames[Math.Clamp((int)(seconds * FramesPerSecond), 0, frames.Length - 1)];

    /// <summary>The moment in which the figure first comes that near to a place.</summary>
    public float TimeNear(Vector2 place, float distance)
    {
        int found = Array.FindIndex(frames, frame => Vector2.Distance(frame.Body, place) < distance);
        return found < 0 ? float.MaxValue : (float)found / FramesPerSecond;
    }

    private void Play(Vector2 start)
    {
        const float Step = 1f / FramesPerSecond;
        var (body, before) = (start, start);
        Vector2? hook = null;
        float rope = 0;
        float lastPace = 1;
        bool hasBegun = false;
        for (int i = 0; i < frames.Length; i++)
        {
            float now = i * Step;
            var (holds, zips) = (Find(now, PlayerAction.HookRight), Find(now, PlayerAction.Zip));
            if (holds is { } held && hook != held.Mark)
                (hook, rope) = (held.Mark, Vector2.Distance(body, held.Mark));
            else if (holds is null)
                hook = null;
            hasBegun |= hook is not null || zips is not null;

            float pace = Find(now, PlayerAction.SlowMotion) is null ? 1 : SlowPace;
            float step = Step * pace;
            var way = hasBegun ? (body - before) * (pace / lastPace) - new Vector2(0, Gravity * step * step) : Vector2.Zero;
            lastPace = pace;
            if (zips is { } zip)
                way = Vector2.Normalize(zip.Mark - body) * (Vector2.Distance(body, zip.Mark) > ZipEnd ? ZipSpeed : SpeedAfterZip) * Step;
            before = body;
            body += way;
            if (hook is { } lantern)
            {
                rope -= Find(now, PlayerAction.Pull) is null ? 0 : PullSpeed * Step;
                var away = body - lantern;
                if (away.Length() > rope)
                    body = lantern + Vector2.Normalize(away) * rope;
            }
            frames[i] = new Frame(body, hook);
        }
    }

    private Cue? Find(float seconds, PlayerAction action)
    {
        foreach (var cue in Cues)
        {
            if (cue.Action == action && cue.IsAt(seconds))
                return cue;
        }
        return null;
    }
}
