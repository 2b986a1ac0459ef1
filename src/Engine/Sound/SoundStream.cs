namespace Vorax.Engine;

/// <summary>
/// Sound that is made while it plays, a beat at a time, on tracks that run side by side. Some beats always lie ready behind the one
/// that is heard, so neither a long frame nor a busy machine leaves a gap.
/// </summary>
public abstract class SoundStream : ISoundWork
{
    /// <summary>Beats that are made at most, with the one that is heard: while orders wait to be followed, and otherwise.</summary>
    private const int FewAhead = 3;
    private const int ManyAhead = 6;

    private readonly Lock gate = new();
    private readonly Queue<SoundBeat> ready = new(ManyAhead);
    private readonly Stack<SoundBeat> spare = new(ManyAhead);
    private readonly int mostFrames;
    private readonly BandMeter[] meters;
    private volatile string order = "";
    private volatile bool isOver;
    private bool isOpen;
    private int made;

    protected SoundStream(int tracks, int mostFrames)
    {
        this.mostFrames = mostFrames;
        meters = [.. Enumerable.Range(0, tracks).Select(static _ => new BandMeter())];
    }

    /// <summary>What the game asks of the sound, such as the phase of a fight. The stream answers when it suits the music.</summary>
    public string Order
    {
        get => order;
        internal set => order = value;
    }

    /// <summary>It will get orders, and should follow them soon: so fewer beats are made before they are heard.</summary>
    internal bool TakesOrders { get; set; }

    /// <summary>No beat is left, and none will come.</summary>
    public bool IsOver
    {
        get
        {
            lock (gate)
                return isOver && ready.Count == 0;
        }
    }

    /// <summary>Whether the next beat can be made by now. It is not when its sound comes from outside.</summary>
    protected virtual bool HasNext => true;

    /// <summary>All that was made has been heard.</summary>
    protected bool HasRunDry
    {
        get
        {
            lock (gate)
                return spare.Count == made;
        }
    }

    /// <summary>Fills the next beat: its length, its tracks and its passage. False: the sound was over before.</summary>
    protected abstract bool Compose(SoundBeat beat);

    /// <summary>From now on a thread of its own keeps beats ready.</summary>
    internal void Open()
    {
        if (isOpen)
            return;
        isOpen = true;
        Musician.Join(this);
    }

    internal void Close()
    {
        if (!isOpen)
            return;
        isOpen = false;
        Musician.Leave(this);
    }

    bool ISoundWork.Work() => Work();

    /// <summary>Makes one beat if there is room. Only one thread at a time may call it.</summary>
    internal bool Work()
    {
        if (!HasNext)
            return false;
        SoundBeat? beat;
        lock (gate)
        {
            if (isOver || (!spare.TryPop(out beat) && made == (TakesOrders ? FewAhead : ManyAhead)))
                return false;
        }
        if (beat is null)
        {
            beat = new SoundBeat(meters.Length, mostFrames);
            made++;
        }
        bool goesOn = Compose(beat);
        if (goesOn)
            beat.Read(meters);
        lock (gate)
        {
            if (goesOn)
                ready.Enqueue(beat);
            else
                spare.Push(beat);
            isOver = !goesOn;
        }
        return goesOn;
    }

    /// <summary>Ends a stream that cannot go on.</summary>
    void ISoundWork.Fail() => isOver = true;

    /// <summary>The next beat, if it is ready. It must be given back when it has been heard.</summary>
    internal bool TryTake(out SoundBeat beat)
    {
        lock (gate)
        {
            bool found = ready.TryDequeue(out var next);
            beat = next!;
            return found;
        }
    }

    internal void GiveBack(SoundBeat beat)
    {
        lock (gate)
            spare.Push(beat);
        GoOn();
    }

    /// <summary>Something has come that a beat can be made of.</summary>
    protected void GoOn()
    {
        if (isOpen)
            Musician.Wake();
    }
}
