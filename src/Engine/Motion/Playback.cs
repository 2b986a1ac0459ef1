namespace Vorax.Engine;

/// <summary>Where a clip stands, and which of its calls are still to be made.</summary>
internal sealed class Playback
{
    // Steps that were meant to reach the end may miss it by a rounding.
    private const float Nearly = 1 - 1e-5f;

    private int nextCall;
    private int lapsOwed;
    private int start;

    /// <summary>None stands for a clip without length.</summary>
    public Clip? Clip { get; private set; }

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; private set; }

    public int Laps { get; private set; }

    /// <summary>1 at the end; a clip that loops counts on.</summary>
    public float NormalizedTime => Clip is { Length: > 0 } ? Laps + Time / Clip.Length : 1;

    public bool HasEnded => Clip is null || (!Clip.Loops && Time >= Clip.Length);

    public void Start(Clip? clip)
    {
        Clip = clip;
        Time = 0;
        Laps = 0;
        nextCall = 0;
        lapsOwed = 0;
        start++;
    }

    public void Move(float seconds)
    {
        if (Clip is null)
            return;
        Time += seconds;
        if (!Clip.Loops)
        {
            if (Time > Clip.Length * Nearly)
                Time = Clip.Length;
            return;
        }
        int laps = (int)(Time / Clip.Length / Nearly);
        Time = MathF.Max(0, Time - laps * Clip.Length);
        Laps += laps;
        lapsOwed += laps;
    }

    /// <summary>Makes the calls that are due. False when one of them started another clip here or ended the owner's run.</summary>
    public bool MakeCalls(AnimationComponent owner)
    {
        int clip = start;
        int run = owner.Run;
        while (NextDue() is { } operation)
        {
            operation();
            if (start != clip || !owner.IsInRun(run))
                return false;
        }
        return true;
    }

    private Action? NextDue()
    {
        if (Clip is null)
            return null;
        var calls = Clip.Calls;
        if (nextCall == calls.Count && lapsOwed > 0)
        {
            lapsOwed--;
            nextCall = 0;
        }
        if (nextCall == calls.Count || (lapsOwed == 0 && calls[nextCall].Time > Time))
            return null;
        return calls[nextCall++].Operation;
    }
}
