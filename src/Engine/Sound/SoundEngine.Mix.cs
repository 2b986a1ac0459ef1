namespace Vorax.Engine;

// Works out for each frame how loud each sound is, where it comes from and how fast it runs.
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

    private const float AirAbsorption = 250;
    private const float GroupGlide = 4;

    private const float DullestSlowMotion = 0.25f;

    /// <summary>Whose ears hear. Without one the player hears from where the picture is made.</summary>
    public GameObject? Listener { get; set; }

    private GameObject? Ears => Listener.Exists() ? Listener : world.Drawing.MainCamera?.Object;

    /// <summary>Loudspeakers, if there are any. The owner of the output disposes of it.</summary>
    public ISoundOutput? Output
    {
        get;
        set
        {
            foreach (var one in playing)
                Silence(one);
            field = value;
            foreach (string bank in wantedBanks)
                LoadBank(bank);
        }
    }

    internal void Step()
    {
        float seconds = world.Clock.UnscaledDeltaTime;
        CoolDown(seconds);
        foreach (var group in groups.Values)
            StepGroup(group, seconds);
        var ears = Ears;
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
        bool stepsBack = state.StepsBackFor is { } speaker && (speaker.IsSounding || speaker.WasSounding)
            || group.StepsBackWith is { } others && Parameter(others) > 0;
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
        if (Output is null && world.IsUnwatched)
            return AdvanceUnheard(one, seconds);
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
            Sound(one, group.Group.Sings ? shape with { Pitch = shape.Pitch * Tuning } : shape, seconds);
        one.IsNew = false;
        return true;
    }

    // Somebody may wait for its end.
    private bool AdvanceUnheard(Playing one, float seconds)
    {
        one.IsNew = false;
        one.IsStopping |= one.Event is { Loops: true, Near: > 0 } && one.On is { } on && (on.IsDestroyed || !on.Active);
        return !one.IsStopping && MoveClock(one, one.What.Group.Rate * one.Tuning, seconds);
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
            // What is only being made cannot run ahead.
            if (source.Stream is null)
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
}
