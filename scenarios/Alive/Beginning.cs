using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>How fast all parts of something are when a life begins, and how far their clips have run: a last life may have left it there.</summary>
internal sealed class Beginning
{
    /// <summary>A part has a machine, the machine a state, and the state a speed.</summary>
    private const int Depth = 2;

    /// <summary>Share of a speed, and metres a second, that nobody notices.</summary>
    private const float Allowed = 0.05f;

    private static readonly Dictionary<Type, FieldInfo[]> Fields = [];
    private static readonly List<Component> Parts = [];

    private readonly Dictionary<string, float> known = [];

    /// <param name="moment">What is compared with others at the same one.</param>
    public void Note(GameObject thing, string moment)
    {
        Parts.Clear();
        thing.GetAllInChildren(Parts);
        foreach (var part in Parts)
        {
            string name = $"{moment} {part.GetType().Name}";
            if (part is Body body)
                (known[$"{name}.Velocity"], known[$"{name}.AngularVelocity"]) = (body.Velocity.Length(), body.AngularVelocity.Length());
            else if (part is Animator animator)
                known[$"{name}.{animator.StateName}"] = animator.NormalizedTime;
            else
                Note(part, name, Depth);
        }
    }

    private void Note(object holder, string name, int depth)
    {
        foreach (var field in FieldsOf(holder.GetType()))
        {
            object? value = field.GetValue(holder);
            if (value is float or Vector3)
                known[$"{name}.{field.Name}"] = value is Vector3 way ? way.Length() : (float)value;
            else if (value is not null && depth > 0)
                Note(value, $"{name}.{value.GetType().Name}", depth - 1);
        }
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var found))
            return found;
        var all = new List<FieldInfo>();
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
            all.AddRange(level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return Fields[type] = [.. all.Where(static field => IsSpeed(field) || IsOwned(field.FieldType))];
    }

    private static bool IsSpeed(FieldInfo field) => (field.FieldType == typeof(float) || field.FieldType == typeof(Vector3))
        && (field.Name.Contains("speed", StringComparison.OrdinalIgnoreCase) || field.Name.Contains("velocity", StringComparison.OrdinalIgnoreCase));

    private static bool IsOwned(Type type) => type.Assembly == typeof(StateMachine).Assembly && !type.IsValueType && !type.IsAssignableTo(typeof(EngineObject));

    /// <summary>What is otherwise than in new ones. Where these differ among themselves, chance decides.</summary>
    public IEnumerable<string> Compare(IReadOnlyList<Beginning> first)
    {
        foreach (var (what, now) in known)
        {
            var (least, most) = (float.PositiveInfinity, float.NegativeInfinity);
            foreach (var other in first)
            {
                if (other.known.TryGetValue(what, out float then))
                    (least, most) = (Math.Min(least, then), Math.Max(most, then));
            }
            if (most - least is >= 0 and <= Allowed && Math.Abs(now - most) > Allowed * (1 + MathF.Abs(most)))
                yield return $"{what} {now:0.0} where new ones have {most:0.0}";
        }
    }
}
