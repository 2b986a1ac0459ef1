using System.Numerics;

namespace Vorax.Engine;

// What every sound is like in this frame: how loud, from where, how fast, and whether anybody can hear it.
public sealed partial class SoundEngine
{
    private const float SpeedOfSound = 343;
    private const float DopplerStrength = 0.5f;
    private const float DopplerLimit = 0.25f;
    private const float DopplerGlide = 12;

    /// <summary>Nearer than this a sound is part of the listener: its movement bends nothing.</summary>
    private const float OwnReach = 3;

    /// <summary>An object that moves farther than this in one frame was put somewhere else; its sounds stay behind.</summary>
    private const float Leap = 30;

    /// <summary>A short sound that is not ready this soon would only irritate.</summary>
    private const float Patience = 0.12f;

    private const float LastingPatience = 15;

    private const float Inaudible = 0.002f;
    private const float AirAbsorption = 250;
    private const float GroupGlide = 4;
    private const float MeterFloor = -48;

    /// <summary>Brings a full band to about 0 dB.</summary>
    private const float MeterGain = 20;
    private const float DullestSlowMotion = 0.25f;

    /// <summary>Whose ears hear. Without one the player hears from where the picture is made.</summary>
    public GameObject? Listener { get; set; }

    /// <summary>Loudspeakers, if there are any. The owner of the output disposes of it.</summary>
    public ISoundOutput? Output
    {
        get;
        set
        {
            foreach (var one in playing)
                Silence(one);
            field = value;
        }
    }

    internal void Step()
    {
        float seconds = world.Clock.UnscaledDeltaTime;
        CoolDown(seconds);
        foreach (var group in groups.Values)
            StepGroup(group, seconds);
        var ears = Listener.Exists() ? Listener : world.Drawing.MainCamera?.Object;
        Output?.BeginFrame();
        for (int i = 0; i < playing.Count; i++)
        {
            if (Advance(playing[i], ears, seconds))
                continue;
            End(i);
            i--;
        }
        Output?.EndFrame();
    }

    private void StepGroup(GroupState state, float seconds)
    {
        var group = state.Group;
        state.WasSounding = state.IsSounding;
        state.IsSounding = false;
        state.Mute = Maths.MoveTowards(state.Mute, state.IsMuted ? 0 : 1, GroupGlide * seconds);
        bool stepsBack = state.StepsBackFor is { } speaker && (speaker.IsSounding || speaker.WasSounding);
        state.StepBack = Maths.MoveTowards(state.StepBack, stepsBack ? group.StepsBackTo : 1, GroupGlide * seconds);
        state.Volume = state.Mute * state.StepBack;
        foreach (string volume in group.Volumes)
        {
            float share = Math.Clamp(Parameter(volume, null, 100) / 100, 0, 1);
            state.Volume *= share * share;
        }
        float scale = Math.Min(world.Clock.Scale, 1);
        bool bends = group.Bend > 0 && scale < 1;
        state.Rate = state.IsPaused ? 0 : bends ? Math.Max(MathF.Pow(scale, group.Bend), group.SlowestRate) : 1;
        state.Brightness = bends ? Maths.Lerp(DullestSlowMotion, 1, scale) : 1;
    }

    // False: it is over.
    private bool Advance(Playing one, GameObject? ears, float seconds)
    {
        var source = one.Event;
        var group = one.What.Group;
        FollowObject(one);
        if (one.IsStopping)
            one.Fade = Maths.MoveTowards(one.Fade, 0, seconds / source.FadeOut);
        else if (one.Fade < 1)
            one.Fade = Maths.MoveTowards(one.Fade, 1, seconds / source.FadeIn);
        if (one.IsStopping && (one.Fade <= 0 || !one.HasVoice))
            return false;

        var shape = ShapeOf(one, ears, seconds);
        if (!MoveClock(one, shape.Pitch, seconds))
            return false;
        group.IsSounding |= one.HasVoice && shape.Pitch > 0;
        if (Output is not null && !one.IsGivenUp)
            Sound(one, shape, seconds);
        one.IsNew = false;
        return true;
    }

    private void FollowObject(Playing one)
    {
        if (one.On is null)
            return;
        bool isGone = one.On.IsDestroyed || !one.On.Active;
        if (!isGone)
        {
            var now = one.On.Position;
            if (Vector3.DistanceSquared(now, one.Place) < Leap * Leap || one.IsNew)
            {
                one.Place = now;
                return;
            }
        }
        bool isPlacedLoop = one.Event.Loops && one.Event.Near > 0;
        if (isPlacedLoop && isGone)
            one.IsStopping = true;
        else if (isPlacedLoop)
            one.Place = one.On.Position;
        else
            one.On = null;
    }

    private VoiceShape ShapeOf(Playing one, GameObject? ears, float seconds)
    {
        var source = one.Event;
        var group = one.What.Group;
        float volume = source.Volume * group.Volume * one.Fade;
        float pitch = group.Rate * one.Tuning;
        float brightness = group.Brightness;
        Apply(source.Controls, one.On, ref volume, ref pitch, ref brightness);
        var direction = Vector3.Zero;
        if (source.Near > 0)
        {
            var way = ears is null ? one.Place : Vector3.Transform(one.Place - ears.Position, Quaternion.Inverse(ears.Rotation));
            float distance = way.Length();
            volume *= Reach(distance, source);
            brightness /= 1 + Math.Max(0, distance - source.Near) / AirAbsorption;
            pitch *= 1 + Doppler(one, distance, seconds);
            // Close to the head the direction means less and less.
            direction = way / Math.Max(distance, 1);
        }
        one.Loudness = volume;
        return new VoiceShape(direction, volume, pitch, brightness);
    }

    private void Apply(SoundControl[] controls, GameObject? on, ref float volume, ref float pitch, ref float brightness)
    {
        foreach (var control in controls)
        {
            float value = control.Value(this, on);
            switch (control.Aspect)
            {
                case SoundAspect.Volume:
                    volume *= value;
                    break;
                case SoundAspect.Pitch:
                    pitch *= value;
                    break;
                case SoundAspect.Brightness:
                    brightness *= value;
                    break;
            }
        }
    }

    private static float Reach(float distance, SoundCue source)
    {
        if (distance <= source.Near)
            return 1;
        float share = distance / source.Far;
        return share >= 1 ? 0 : source.Near / distance * (1 - share * share);
    }

    private static float Doppler(Playing one, float distance, float seconds)
    {
        float before = one.Distance;
        one.Distance = distance;
        if (before < 0 || seconds <= 0 || distance < OwnReach || MathF.Abs(before - distance) > Leap)
            return one.Doppler;
        float approach = (before - distance) / seconds;
        float target = Math.Clamp(approach / SpeedOfSound * DopplerStrength, -DopplerLimit, DopplerLimit);
        one.Doppler += (target - one.Doppler) * Math.Min(1, DopplerGlide * seconds);
        return one.Doppler;
    }

    // The loudspeakers know best how far a sound is; without them it is the clock. False: it has ended.
    private bool MoveClock(Playing one, float pitch, float seconds)
    {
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
        if (!one.HasVoice && !Start(one, shape, seconds))
            return;
        for (int i = 0; i < one.LayerCount; i++)
            Output!.Change(one.Layers[i].Voice, LayerShape(one, i, shape, seconds));
        if (one.Event.Meters.Length > 0)
            Meter(one, shape.Volume);
    }

    private void ClearMeters(SoundCue what)
    {
        foreach (string meter in what.Meters)
            parameters[meter] = MeterFloor;
    }

    private void Meter(Playing one, float volume)
    {
        var energy = Vector3.Zero;
        for (int i = 0; i < one.LayerCount; i++)
        {
            var layer = one.Layers[i];
            if (layer.Clip.Ready?.Bands is { } bands)
                energy += bands.At(one.Clock) * layer.Level * layer.Level;
        }
        energy *= volume * volume * MeterGain;
        for (int band = 0; band < one.Event.Meters.Length; band++)
            parameters[one.Event.Meters[band]] = Math.Max(MeterFloor, 10 * MathF.Log10(energy[band] + 1e-6f));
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
            var pcm = layer.Clip.Get();
            layer.Voice = Output!.Start(pcm, source.Loops, (float)(one.Clock % pcm.Seconds), LayerShape(one, i, shape, 0));
        }
        return true;
    }

    private bool IsReady(Playing one)
    {
        bool ready = true;
        for (int i = 0; i < one.LayerCount; i++)
        {
            var clip = one.Layers[i].Clip;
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
            Playing? least = null;
            foreach (var one in playing)
            {
                if (!one.HasVoice)
                    continue;
                used += one.LayerCount;
                if (least is null || one.Importance < least.Importance)
                    least = one;
            }
            if (used + wanted.LayerCount <= Output!.MostVoices)
                return true;
            if (least is null || least.Importance >= wanted.Importance)
                return false;
            GiveUp(least);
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
    }

    private void End(int index)
    {
        var one = playing[index];
        playing.RemoveAt(index);
        Silence(one);
        var (id, ended) = (one.Id, one.Ended);
        one.On = null;
        one.Ended = null;
        spare.Push(one);
        ClearMeters(one.Event);
        if (one.Event.Layers.Length > 0)
            ForgetPiece(one.Event.Layers);
        try
        {
            ended?.Invoke(id);
        }
        catch (Exception fault)
        {
            world.Report(fault, null);
        }
    }

    // A piece of music fills as much memory as all other sounds together.
    private void ForgetPiece(SoundLayer[] layers)
    {
        foreach (var one in playing)
        {
            if (one.Event.Layers == layers)
                return;
        }
        foreach (var layer in layers)
            Forget(layer.Clip);
    }
}
