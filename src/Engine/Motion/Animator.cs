namespace Vorax.Engine;

/// <summary>
/// Drives clips by named parameters. Content builds the states, code sets the parameters. Names that no state uses are
/// harmless. Switched off and on again it starts from the beginning, unless it keeps its state.
/// </summary>
public sealed class Animator : AnimationComponent
{
    private readonly List<AnimatorLayer> layers = [];

    public Animator() => Base = AddLayer();

    /// <summary>The states that <see cref="StateName"/> and <see cref="NormalizedTime"/> tell of.</summary>
    public AnimatorLayer Base { get; }

    /// <summary>Keeps state and parameters while the object is switched off.</summary>
    public bool KeepStateWhileDisabled { get; set; }

    public string StateName => Base.Current?.Name ?? "";

    /// <summary>How much of the present clip has run: 1 at its end; a clip that loops counts on.</summary>
    public float NormalizedTime => Base.NormalizedTime;

    internal AnimatorParameters Parameters { get; } = new();

    /// <summary>The number by which code names a parameter without a search for its text: the same in every run.</summary>
    public static int Hash(string parameter)
    {
        uint sum = 2166136261;
        foreach (char letter in parameter)
            sum = (sum ^ letter) * 16777619;
        return (int)sum;
    }

    /// <summary>Adds states that run beside the others, on the same parameters.</summary>
    public AnimatorLayer AddLayer()
    {
        var layer = new AnimatorLayer(this);
        layers.Add(layer);
        return layer;
    }

    /// <summary>What a parameter holds at the start, where that is not 0 or off.</summary>
    public void Begin(string parameter, double value) => Parameters.SetInitial(Parameters.Require(parameter), value);

    public bool HasParameter(int id) => Parameters.Find(id) >= 0;

    public void SetBool(int id, bool value) => Set(id, value ? 1 : 0);

    public void SetInteger(int id, int value) => Set(id, value);

    public void SetFloat(int id, float value) => Set(id, value);

    /// <summary>Set until a transition uses it up.</summary>
    public void SetTrigger(int id) => Set(id, 1);

    public void ResetTrigger(int id) => Set(id, 0);

    public bool GetBool(int id) => Read(id) != 0;

    public bool HasParameter(string name) => HasParameter(Hash(name));

    public void SetBool(string name, bool value) => SetBool(Hash(name), value);

    public void SetInteger(string name, int value) => SetInteger(Hash(name), value);

    public void SetFloat(string name, float value) => SetFloat(Hash(name), value);

    public void SetTrigger(string name) => SetTrigger(Hash(name));

    public void ResetTrigger(string name) => ResetTrigger(Hash(name));

    public bool GetBool(string name) => GetBool(Hash(name));

    public override void Advance(float seconds)
    {
        for (int i = 0; i < layers.Count; i++)
        {
            if (!layers[i].Advance(seconds))
                return;
        }
    }

    /// <summary>Back to the first states and the first values of all parameters, and shows them.</summary>
    public void Rebind()
    {
        Run++;
        Parameters.Reset();
        foreach (var layer in layers)
            layer.Reset();
        ShowAll();
    }

    protected override void OnCreate() => ShowAll();

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!KeepStateWhileDisabled && !IsDestroyed)
            Rebind();
    }

    private void ShowAll()
    {
        foreach (var layer in layers)
            layer.Show();
    }

    private void Set(int id, double value)
    {
        int index = Parameters.Find(id);
        if (index >= 0)
            Parameters[index] = value;
    }

    private double Read(int id)
    {
        int index = Parameters.Find(id);
        return index < 0 ? 0 : Parameters[index];
    }
}
