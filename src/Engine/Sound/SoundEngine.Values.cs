namespace Vorax.Engine;

public sealed partial class SoundEngine
{
    /// <summary>A parameter from 0 to 100 that rises with what the events say about the heat of the fight, and cools down.</summary>
    public const string Excitement = "Excitement";

    /// <summary>
    /// The share that is lost in a second, while little of it is. The hotter the fight, the faster it cools: so it neither stays at its
    /// ceiling where much goes on all the time, nor at nothing where little does.
    /// </summary>
    private const float Cooling = 0.3f;

    /// <summary>Metres up to which the whole of a fight is one's own, and from which on nothing of it is.</summary>
    private const float OwnFight = 150;
    private const float OthersFight = 250;

    private readonly Dictionary<string, float> parameters = [];
    private readonly Dictionary<(GameObject On, string Name), float> objectParameters = [];
    private readonly Dictionary<string, string> states = [];
    private float excitement;

    /// <summary>
    /// Times the pitch at which sounds that sing were made: it brings them into the key of the music. How long they last for the
    /// game does not change.
    /// </summary>
    public float Tuning { get; set; } = 1;

    /// <summary>Sets a parameter everywhere, or for one object only.</summary>
    public void SetParameter(string name, float value, GameObject? on = null)
    {
        if (on is null)
            parameters[name] = value;
        else
            objectParameters[(on, name)] = value;
    }

    /// <summary>The object's own value, else the one that holds everywhere, else 0.</summary>
    public float Parameter(string name, GameObject? on = null) => Parameter(name, on, 0);

    /// <summary>Puts a group of states into one of them. What depends on it changes at once.</summary>
    public void SetState(string group, string state) => states[group] = state;

    /// <summary>The state that a group is in; empty before the first <see cref="SetState"/>.</summary>
    public string State(string group) => states.GetValueOrDefault(group, "");

    /// <summary>Heats the fight up, or cools it down.</summary>
    public void Excite(float amount) => excitement = Math.Clamp(excitement + amount, 0, 100);

    private float ShareInFight(GameObject? on) => on is null || Ears is not { } ears
        ? 1
        : 1 - Maths.InverseLerp(OwnFight, OthersFight, Vector3.Distance(on.Position, ears.Position));

    private float Parameter(string name, GameObject? on, float otherwise)
    {
        if (on is not null && objectParameters.TryGetValue((on, name), out float own))
            return own;
        return parameters.GetValueOrDefault(name, otherwise);
    }

    private void CoolDown(float seconds)
    {
        excitement = excitement * MathF.Exp(-Cooling * seconds);
        parameters[Excitement] = excitement;
    }

    private void ForgetGoneObjects()
    {
        foreach (var key in objectParameters.Keys.ToArray())
        {
            if (key.On.IsDestroyed)
                objectParameters.Remove(key);
        }
    }
}
