namespace Vorax.Engine;

/// <summary>One state of an <see cref="AnimatorLayer"/> with the clip that it shows and the ways out of it.</summary>
public sealed class AnimatorState
{
    private const int None = -1;

    private readonly AnimatorParameters parameters;
    private readonly List<AnimatorTransition> ways = [];
    private int speedFrom = None;
    private int timeFrom = None;
    private int phaseFrom = None;

    internal AnimatorState(string name, Clip? clip, AnimatorParameters parameters)
    {
        Name = name;
        Clip = clip;
        this.parameters = parameters;
    }

    public string Name { get; }

    public Clip? Clip { get; }

    internal List<AnimatorTransition> Ways => ways;

    /// <summary>Adds a way to another state; the first that is open is taken.</summary>
    public AnimatorTransition To(AnimatorState other, float blend = 0)
    {
        var way = new AnimatorTransition(other, blend, parameters);
        ways.Add(way);
        return way;
    }

    /// <summary>The clip runs as many times as fast as that parameter says.</summary>
    public AnimatorState SpeedFrom(string parameter)
    {
        speedFrom = parameters.Require(parameter);
        return this;
    }

    /// <summary>The clip does not run: the parameter, 0 to 1, says which moment of it shows.</summary>
    public AnimatorState TimeFrom(string parameter)
    {
        timeFrom = parameters.Require(parameter);
        return this;
    }

    /// <summary>What shows of a looping clip is ahead by that share, so that equal objects move out of step.</summary>
    public AnimatorState PhaseFrom(string parameter)
    {
        phaseFrom = parameters.Require(parameter);
        return this;
    }

    internal bool IsSteered => timeFrom != None || phaseFrom != None;

    internal float Speed => timeFrom != None ? 0 : speedFrom == None ? 1 : MathF.Max(0, (float)parameters[speedFrom]);

    /// <summary>The moment of the clip to show when it has run for that long.</summary>
    internal float Shown(float seconds)
    {
        if (Clip is null)
            return 0;
        if (timeFrom != None)
            return (float)Math.Clamp(parameters[timeFrom], 0, 1) * Clip.Length;
        return phaseFrom == None ? seconds : Maths.Repeat(seconds + (float)parameters[phaseFrom] * Clip.Length, Clip.Length);
    }
}
