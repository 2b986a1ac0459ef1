namespace Vorax.Engine;

/// <summary>What a parameter or a state changes about a sound.</summary>
public enum SoundAspect
{
    Volume,
    Pitch,

    /// <summary>1 lets everything through, towards 0 the highs go.</summary>
    Brightness,
}

/// <summary>Ties one aspect of a sound to a parameter or to a state. Several on the same aspect multiply.</summary>
public sealed class SoundControl
{
    private readonly string source;
    private readonly string? state;
    private readonly float from;
    private readonly float to;
    private readonly float first;
    private readonly float last;
    private readonly float power;

    private SoundControl(SoundAspect aspect, string source, string? state, float from, float to, float first, float last, float power)
    {
        Aspect = aspect;
        this.source = source;
        this.state = state;
        this.from = from;
        this.to = to;
        this.first = first;
        this.last = last;
        this.power = power;
    }

    public SoundAspect Aspect { get; }

    /// <summary>
    /// While the parameter goes from one value to another, the aspect goes from <paramref name="first"/> to
    /// <paramref name="last"/>; a power above 1 keeps the change for the end.
    /// </summary>
    public static SoundControl By(string parameter, float from, float to, SoundAspect aspect, float first, float last, float power = 1) =>
        new(aspect, parameter, null, from, to, first, last, power);

    public static SoundControl While(string group, string state, SoundAspect aspect, float then, float otherwise) =>
        new(aspect, group, state, 0, 0, otherwise, then, 1);

    internal float Value(SoundEngine sounds, GameObject? on)
    {
        if (state is not null)
            return sounds.State(group: source) == state ? last : first;
        float share = Maths.InverseLerp(from, to, sounds.Parameter(source, on));
        return first + (last - first) * (power == 1 ? share : MathF.Pow(share, power));
    }
}
