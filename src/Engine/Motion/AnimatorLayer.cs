namespace Vorax.Engine;

/// <summary>
/// States of which one is on at a time. Its clips share values; those that the present clip does not move return to rest.
/// </summary>
public sealed class AnimatorLayer
{
    // Most changes of state in a frame: states that lead to each other at once must not hang the game.
    private const int MostChangesAtOnce = 16;
    private const float Rounding = 1e-5f;

    private readonly Animator animator;
    private readonly List<AnimatorState> states = [];
    private readonly List<AnimatorTransition> fromAny = [];
    private readonly List<Animated> values = [];
    private readonly Playback playback = new();
    private float blendLength;
    private float sinceChange;
    private bool isSettled;

    internal AnimatorLayer(Animator animator) => this.animator = animator;

    /// <summary>None while the layer has no state.</summary>
    public AnimatorState? Current { get; private set; }

    /// <summary>How much of the clip has run: 1 at its end; a clip that loops counts on.</summary>
    public float NormalizedTime => playback.NormalizedTime;

    /// <summary>Adds a state; the first one is on at the start.</summary>
    public AnimatorState State(string name, Clip? clip = null)
    {
        var state = new AnimatorState(name, clip, animator.Parameters);
        states.Add(state);
        clip?.AddValuesTo(values);
        foreach (var value in values)
        {
            if (value.Layer is not null && value.Layer != this)
                throw new InvalidOperationException($"The clip of {name} moves a value that another layer moves.");
            value.Layer = this;
        }
        if (states.Count == 1)
            Enter(state, 0);
        return state;
    }

    /// <summary>Adds a way from every state. Into the state that is on it leads only by a trigger, which starts it anew.</summary>
    public AnimatorTransition FromAny(AnimatorState target, float blend = 0)
    {
        var way = new AnimatorTransition(target, blend, animator.Parameters);
        fromAny.Add(way);
        return way;
    }

    internal void Reset()
    {
        if (states.Count > 0)
            Enter(states[0], 0);
    }

    /// <summary>False when a call that it made ended or restarted the animator.</summary>
    internal bool Advance(float seconds)
    {
        int changes = 0;
        while (Current is not null)
        {
            for (; changes < MostChangesAtOnce && FindOpenWay() is { } way; changes++)
            {
                way.UseTriggers();
                Enter(way.Target, way.Blend);
            }
            if (isSettled)
                return true;
            float speed = Current.IsSteered ? 0 : 1;
            float step = MathF.Min(seconds, SecondsToNextExit(speed));
            seconds -= step;
            sinceChange += step;
            playback.Move(step * speed);
            bool isAtRest = Show();
            int run = animator.Run;
            if (playback.MakeCalls(animator))
                isSettled = isAtRest;
            else if (!animator.IsInRun(run))
                return false;
            if (seconds <= 0 && (changes >= MostChangesAtOnce || FindOpenWay() is null))
                return true;
        }
        return true;
    }

    /// <summary>True when more time would change nothing.</summary>
    internal bool Show()
    {
        foreach (var value in values)
            value.AimAtRest();
        Current?.Clip?.Aim(Current.Shown(playback.Time));
        float share = sinceChange < blendLength ? Maths.SmoothStep(0, 1, sinceChange / blendLength) : 1;
        foreach (var value in values)
            value.Show(share);
        return share == 1 && playback.HasEnded && Current is { IsSteered: false };
    }

    private void Enter(AnimatorState state, float blend)
    {
        Current = state;
        playback.Start(state.Clip);
        blendLength = blend;
        sinceChange = 0;
        isSettled = false;
        foreach (var value in values)
            value.Begin();
    }

    private AnimatorTransition? FindOpenWay()
    {
        foreach (var way in fromAny)
        {
            if ((way.Target != Current || way.HasTrigger) && IsOpen(way))
                return way;
        }
        foreach (var way in Current!.Ways)
        {
            if (IsOpen(way))
                return way;
        }
        return null;
    }

    private bool IsOpen(AnimatorTransition way) => playback.NormalizedTime >= way.ExitAt - Rounding && way.IsOpen();

    private float SecondsToNextExit(float speed)
    {
        float least = float.PositiveInfinity;
        if (playback.Clip is not { Length: > 0 } clip || speed <= 0)
            return least;
        foreach (var way in Current!.Ways)
        {
            float share = way.ExitAt - playback.NormalizedTime;
            if (share > Rounding)
                least = MathF.Min(least, share * clip.Length / speed);
        }
        return least;
    }
}
