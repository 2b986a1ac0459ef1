namespace Vorax.Engine;

/// <summary>One state of an <see cref="AnimatorLayer"/> with the clip that it shows and the ways out of it.</summary>
public sealed class AnimatorState
{
    private const int None = -1;

    private readonly AnimatorParameters parameters;
    private readonly List<AnimatorTransition> ways = [];
    private int timeFrom = None;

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

    /// <summary>The clip does not run: the parameter, 0 to 1, says which moment of it shows.</summary>
    public AnimatorState TimeFrom(string parameter)
    {
        timeFrom = parameters.Require(parameter);
        return this;
    }

    /// <summary>Its clip does not run by itself.</summary>
    internal bool IsSteered => timeFrom != None;

    /// <summary>The moment of the clip to show when it has run for that long.</summary>
    internal float Shown(float seconds)
    {
        if (Clip is null)
            return 0;
        return IsSteered ? (float)Math.Clamp(parameters[timeFrom], 0, 1) * Clip.Length : seconds;
    }
}
