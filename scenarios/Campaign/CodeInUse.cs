using System.Reflection;

namespace Vorax.Scenarios;

/// <summary>
/// What can ever run, beginning with all that content and programs call. A class counts as in use when something that runs makes one of it,
/// or calls what it holds for all: so a state is not in use because a method makes it that nobody calls.
/// </summary>
internal sealed class CodeInUse
{
    private readonly Assembly game = typeof(GrappleEnemy).Assembly;
    private readonly HashSet<MemberInfo> called = [];
    private readonly HashSet<Type> used = [];
    private readonly Stack<MethodBase> waiting = [];

    /// <param name="callers">Programs and content: all that they hold is in use.</param>
    public CodeInUse(IEnumerable<Assembly> callers)
    {
        foreach (var type in callers.SelectMany(static caller => caller.GetTypes()))
        {
            foreach (var method in BuiltCode.MethodsOf(type))
                waiting.Push(method);
        }
        do
        {
            while (waiting.TryPop(out var method))
                BuiltCode.NamedIn(method).ForEach(Follow);
            // Whoever is in use answers by his own methods when somebody calls what he derives from.
            foreach (var type in used.ToArray())
                FollowAnswers(type);
        }
        while (waiting.Count > 0);
    }

    public bool Uses(Type type) => used.Contains(type);

    private void Follow(MemberInfo member)
    {
        switch (member)
        {
            case Type type:
                Use(type);
                break;
            case MethodBase method:
                Use(method.DeclaringType!);
                if (method.IsGenericMethod)
                    Array.ForEach(method.GetGenericArguments(), Use);
                Call(method);
                break;
            default:
                Use(member.DeclaringType!);
                break;
        }
    }

    private void Use(Type type)
    {
        if (type.HasElementType)
        {
            Use(type.GetElementType()!);
            return;
        }
        if (type.IsGenericType)
        {
            Array.ForEach(type.GetGenericArguments(), Use);
            type = type.GetGenericTypeDefinition();
        }
        if (type.IsGenericParameter || type.Assembly != game || !used.Add(type))
            return;
        if (type.BaseType is { } above)
            Use(above);
        if (type.TypeInitializer is { } beginning)
            Call(beginning);
        // Templates and saved records are made without a word in the code.
        if (type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is { } made)
            Call(made);
    }

    private void Call(MethodBase method)
    {
        // What the runtime does for an array stands nowhere.
        if (method.DeclaringType!.IsArray)
            return;
        var plain = Plain(method);
        if (plain.Module.Assembly == game && called.Add(plain))
            waiting.Push(plain);
    }

    private void FollowAnswers(Type type)
    {
        foreach (var method in type.GetMethods(BuiltCode.Own).Where(static method => method.IsVirtual))
        {
            var asked = method.GetBaseDefinition();
            if (asked.Module.Assembly != game || (asked != method && called.Contains(Plain(asked))))
                Call(method);
        }
        if (type.IsInterface)
            return;
        foreach (var role in type.GetInterfaces())
        {
            var answers = type.GetInterfaceMap(role);
            for (int i = 0; i < answers.InterfaceMethods.Length; i++)
            {
                if (role.Assembly != game || called.Contains(Plain(answers.InterfaceMethods[i])))
                    Call(answers.TargetMethods[i]);
            }
        }
    }

    // A method of a list of anything is one method.
    private static MethodBase Plain(MethodBase method) => method.Module.ResolveMethod(method.MetadataToken)!;
}
