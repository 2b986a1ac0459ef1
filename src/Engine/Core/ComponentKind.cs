/*
 * Finds out by reflection which steps and callbacks a component class overrides, and keeps the
 * answer per class. A component gets its kind through Of when constructed, joins only the step
 * lists marked here, and passes Hearing to its object when attached.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Vorax.Engine;

/// <summary>Which steps a class of components overrides; only those are called.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> Known = new();

    public readonly bool HasFrame;
    public readonly bool HasLateFrame;
    public readonly bool HasPhysicsStep;
    public readonly bool RunsFirst;
    public readonly Hearing Hearing;

    private ComponentKind(Type type)
    {
        HasFrame = Overrides(type, "OnFrame");
        HasLateFrame = Overrides(type, "OnLateFrame");
        HasPhysicsStep = Overrides(type, "OnPhysicsStep");
        RunsFirst = type.IsDefined(typeof(RunsFirstAttribute), inherit: true);
        // One of the pair is enough to listen for both.
        if (Overrides(type, "OnTriggerEnter", typeof(Collider), typeof(Collider)) || Overrides(type, "OnTriggerExit", typeof(Collider), typeof(Collider)))
            Hearing |= Hearing.Triggers;
        if (Overrides(type, "OnContactEnter", typeof(Contact).MakeByRefType()) || Overrides(type, "OnContactExit", typeof(Collider), typeof(Collider)))
            Hearing |= Hearing.Contacts;
    }

    /// <summary>
    /// Racing threads may build a kind twice, but all receive the one that was stored.
    /// </summary>
    public static ComponentKind Of(Type type) => Known.GetOrAdd(type, static t => new ComponentKind(t));

    private static bool Overrides(Type type, string step, params Type[] arguments)
    {
        // Name and argument types must match the method in Component exactly; otherwise this is
        // null and the next line throws.
        var method = type.GetMethod(step, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, arguments);
        // An override inherited from a class in between counts too.
        return method!.DeclaringType != typeof(Component);
    }
}
