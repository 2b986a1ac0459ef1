namespace Vorax.Engine;

// Sounds that are made while they play: the next beats queue up on their voices.
public sealed partial class SoundEngine
{
    private SoundCue? preparedCue;
    private SoundStream? prepared;

    /// <summary>How often a streamed sound fell silent because its next beat was not there in time.</summary>
    public int Gaps { get; private set; }

    /// <summary>Where a streamed sound stands right now; empty while it cannot be heard.</summary>
    public string PassageOf(uint playingId) =>
        Find(playingId) is { } found && found.Beats.TryPeek(out var beat) ? beat.Passage : "";

    // Only the piece asked for last is worth its memory.
    private void PrepareStream(SoundCue what)
    {
        if (preparedCue == what)
            return;
        prepared?.Close();
        preparedCue = what;
        prepared = what.Stream!();
        prepared.TakesOrders = what.Follows is not null;
        if (Output!.IsLive)
            prepared.Open();
    }

    private bool Sounds(SoundCue what)
    {
        foreach (var one in playing)
        {
            if (one.Event == what && !one.IsStopping)
                return true;
        }
        return false;
    }

    private SoundStream TakeStream(SoundCue what)
    {
        // Only music is prepared, and that is never placed.
        if (what.Near > 0)
            return what.Stream!();
        PrepareStream(what);
        var stream = prepared!;
        prepared = null;
        preparedCue = null;
        return stream;
    }

    // False: there is nothing to hear yet, or no room for it.
    private bool StartStream(Playing one, in VoiceShape shape)
    {
        if (one.Stream is null && shape.Volume < Inaudible)
            return false;
        one.Stream ??= TakeStream(one.Event);
        if (!TakeBeats(one) || !MakeRoom(one))
            return false;
        for (int i = 0; i < one.LayerCount; i++)
            one.Layers[i].Voice = Output!.OpenVoice(isPlaced: one.Event.Near > 0);
        foreach (var beat in one.Beats)
            Queue(one, beat);
        return true;
    }

    private bool TakeBeats(Playing one)
    {
        while (NextBeat(one.Stream!, out var beat))
            one.Beats.Enqueue(beat);
        return one.Beats.Count > 0;
    }

    private bool NextBeat(SoundStream stream, out SoundBeat beat)
    {
        if (Output!.IsLive)
            stream.Open();
        else
            stream.Work();
        return stream.TryTake(out beat);
    }

    private void Feed(Playing one)
    {
        var stream = one.Stream!;
        if (one.Event.Follows is { } group)
            stream.Order = State(group);
        int waiting = Output!.Waiting(one.Layers[0].Voice);
        if (waiting == 0 && one.Beats.Count > 0 && !stream.IsOver)
            Gaps++;
        while (one.Beats.Count > waiting)
            stream.GiveBack(one.Beats.Dequeue());
        while (NextBeat(stream, out var beat))
        {
            one.Beats.Enqueue(beat);
            Queue(one, beat);
        }
    }

    private void Queue(Playing one, SoundBeat beat)
    {
        for (int i = 0; i < one.LayerCount; i++)
            Output!.Queue(one.Layers[i].Voice, beat.Track(i));
    }

    private static void DropBeats(Playing one)
    {
        while (one.Beats.TryDequeue(out var beat))
            one.Stream!.GiveBack(beat);
    }
}
