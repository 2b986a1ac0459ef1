namespace Vorax.Engine;

/// <summary>A way into a state. It is open while all its conditions hold; without any it opens at the clip's end.</summary>
public sealed class AnimatorTransition
{
    private readonly List<Condition> conditions = [];
    private readonly AnimatorParameters parameters;
    private float? exitAt;

    internal AnimatorTransition(AnimatorState target, float blend, AnimatorParameters parameters)
    {
        Target = target;
        Blend = blend;
        this.parameters = parameters;
    }

    private enum Test
    {
        Equals,
        Differs,
        Above,
        Triggered,
    }

    private readonly record struct Condition(int Parameter, Test Test, double Operand);

    internal AnimatorState Target { get; }

    internal float Blend { get; }

    /// <summary>The share of the clip before which it stays closed.</summary>
    internal float ExitAt => exitAt ?? (conditions.Count == 0 ? 1 : 0);

    internal bool HasTrigger { get; private set; }

    public AnimatorTransition When(string flag) => Add(flag, Test.Differs, 0);

    public AnimatorTransition WhenNot(string flag) => Add(flag, Test.Equals, 0);

    public AnimatorTransition When(string integer, int value) => Add(integer, Test.Equals, value);

    public AnimatorTransition WhenAbove(string number, float value) => Add(number, Test.Above, value);

    /// <summary>The first transition that goes through uses the trigger up.</summary>
    public AnimatorTransition On(string trigger)
    {
        HasTrigger = true;
        return Add(trigger, Test.Triggered, 0);
    }

    /// <summary>Not before that share of the present clip has been shown.</summary>
    public AnimatorTransition After(float share = 1)
    {
        exitAt = share;
        return this;
    }

    internal bool IsOpen()
    {
        foreach (var condition in conditions)
        {
            double value = parameters[condition.Parameter];
            bool holds = condition.Test switch
            {
                Test.Equals => value == condition.Operand,
                Test.Above => value > condition.Operand,
                _ => value != condition.Operand,
            };
            if (!holds)
                return false;
        }
        return true;
    }

    internal void UseTriggers()
    {
        foreach (var condition in conditions)
        {
            if (condition.Test == Test.Triggered)
                parameters[condition.Parameter] = 0;
        }
    }

    private AnimatorTransition Add(string parameter, Test test, double operand)
    {
        conditions.Add(new Condition(parameters.Require(parameter), test, operand));
        return this;
    }
}
