namespace Vorax.Engine;

// Which sounds have a voice on the loudspeakers, and how far each one is.
public sealed partial class SoundEngine
{
    /// <summary>Seconds after which a short sound that is not ready is left out: it would come too late.</summary>
    private const float Patience = 0.12f;

    private const float LastingPatience = 15;

    private const float Inaudible = 0.002f;

    /// <summary>Who has a voice keeps it against anybody who is only a little more important.</summary>
    private const float Stubbornness = 0.05f;

    // The loudspeakers know best how far a sound is; without them it is the clock. False: it has ended.
    private bool MoveClock(Playing one, float pitch, float seconds)
    {
        if (one.Event.Stream is not null)
        {
            one.Clock += seconds * pitch;
            return one.Beats.Count > 0 || one.Stream is not { IsOver: true };
        }
        if (one.HasVoice)
        {
            float position = Output!.PositionOf(one.Layers[0].Voice);
            if (position >= 0)
            {
                one.Clock = position;
                return true;
            }
            // A loop only ends when the loudspeakers went away; it begins anew on the next ones.
            Silence(one);
            return one.Event.Loops;
        }
        if (one.IsNew || one.AwaitsClip)
            return true;
        one.Clock += seconds * pitch;
        if (one.Clock < one.Length)
            return true;
        one.Clock %= one.Length;
        return one.Event.Loops;
    }

    private void Sound(Playing one, in VoiceShape shape, float seconds)
    {
        bool isStreamed = one.Event.Stream is not null;
        if (one.HasVoice && isStreamed)
            Feed(one);
        else if (!one.HasVoice && !(isStreamed ? StartStream(one, shape) : Start(one, shape, seconds)))
            return;
        for (int i = 0; i < one.LayerCount; i++)
            Output!.Change(one.Layers[i].Voice, LayerShape(one, i, shape, seconds));
        if (one.Event.Meters.Length > 0)
            Meter(one, shape.Volume);
    }

    private VoiceShape LayerShape(Playing one, int index, in VoiceShape whole, float seconds)
    {
        if (one.Event.Layers.Length == 0)
            return whole;
        ref var layer = ref one.Layers[index];
        var source = one.Event.Layers[index];
        float level = source.Volume;
        float sharedPitch = 1;
        float brightness = 1;
        Apply(source.Controls, one.On, ref level, ref sharedPitch, ref brightness);
        bool isFirst = layer.Level < 0;
        layer.Level = isFirst ? level : Maths.MoveTowards(layer.Level, level, seconds / source.Glide);
        layer.Brightness = isFirst ? brightness : Maths.MoveTowards(layer.Brightness, brightness, seconds / source.Glide);
        return whole with { Volume = whole.Volume * layer.Level, Brightness = whole.Brightness * layer.Brightness };
    }

    private bool Start(Playing one, in VoiceShape shape, float seconds)
    {
        var source = one.Event;
        bool isLasting = source.Loops || source.Waits;
        one.AwaitsClip = !IsReady(one);
        if (one.AwaitsClip)
        {
            one.Waited += seconds;
            one.IsGivenUp = one.Waited > (isLasting ? LastingPatience : Patience);
            one.AwaitsClip = !one.IsGivenUp;
            return false;
        }
        if (shape.Volume < Inaudible || !MakeRoom(one))
        {
            one.IsGivenUp = !isLasting;
            return false;
        }
        for (int i = 0; i < one.LayerCount; i++)
        {
            ref var layer = ref one.Layers[i];
            var pcm = layer.Clip!.Get();
            layer.Voice = Output!.Start(pcm, source.Loops, (float)(one.Clock % pcm.Seconds), LayerShape(one, i, shape, 0));
        }
        return true;
    }

    private bool IsReady(Playing one)
    {
        bool ready = true;
        for (int i = 0; i < one.LayerCount; i++)
        {
            var clip = one.Layers[i].Clip!;
            if (!Output!.IsLive)
                clip.Get();
            if (clip.Ready is not null)
                continue;
            clip.Prepare(urgent: true);
            ready = false;
        }
        return ready;
    }

    private bool MakeRoom(Playing wanted)
    {
        while (true)
        {
            int used = 0;
            int alike = 0;
            Playing? least = null;
            Playing? leastAlike = null;
            foreach (var one in playing)
            {
                if (!one.HasVoice)
                    continue;
                used += one.LayerCount;
                if (least is null || one.Importance < least.Importance)
                    least = one;
                if (one.What != wanted.What)
                    continue;
                alike++;
                if (leastAlike is null || one.Loudness < leastAlike.Loudness)
                    leastAlike = one;
            }
            bool isCrowded = alike >= wanted.Event.AtOnce;
            if (!isCrowded && used + wanted.LayerCount <= Output!.MostVoices)
                return true;
            var leaver = isCrowded ? leastAlike : least;
            if (leaver is null || wanted.Importance < leaver.Importance + Stubbornness)
                return false;
            GiveUp(leaver);
        }
    }

    // Loops may come back when there is room again.
    private void GiveUp(Playing one)
    {
        Silence(one);
        one.IsGivenUp = !one.Event.Loops;
    }

    private void Silence(Playing one)
    {
        for (int i = 0; i < one.LayerCount; i++)
        {
            ref var layer = ref one.Layers[i];
            if (layer.Voice != ISoundOutput.NoVoice)
                Output?.Stop(layer.Voice);
            layer.Voice = ISoundOutput.NoVoice;
        }
        DropBeats(one);
    }

    private void End(int index)
    {
        var one = playing[index];
        playing.RemoveAt(index);
        Silence(one);
        var (id, ended) = (one.Id, one.Ended);
        one.Stream?.Close();
        one.Stream = null;
        one.On = null;
        one.Ended = null;
        spare.Push(one);
        ClearMeters(one.Event);
        try
        {
            ended?.Invoke(id);
        }
        catch (Exception fault)
        {
            world.Report(fault, null);
        }
    }
}
