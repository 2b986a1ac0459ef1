using System.Reflection;

namespace Vorax.Engine;

/// <summary>What all calls have in common.</summary>
public abstract class NetworkCall
{
    private static readonly Dictionary<Type, NetworkCall[]> Known = [];

    private int number = -1;

    private protected NetworkCall(string name, From from) => (Name, From) = (name, from);

    private protected NetworkCall(string name, To to) => (Name, To) = (name, to);

    public string Name { get; }

    /// <summary>For calls to the server.</summary>
    public From? From { get; }

    /// <summary>For calls of the server's.</summary>
    public To? To { get; }

    /// <summary>It may get lost, and overtakes what must arrive: also what was set on the object before.</summary>
    public bool IsQuick { get; init; }

    internal abstract Type Target { get; }

    internal abstract Type Arguments { get; }

    internal abstract void Invoke(NetworkComponent target, NetworkReader reader, Connection sender);

    /// <summary>The call with that number on a component, or none.</summary>
    internal static NetworkCall? Find(NetworkComponent target, int number)
    {
        var calls = Of(target.GetType());
        return number < calls.Length ? calls[number] : null;
    }

    /// <summary>All calls that a class of components declares, its base's first.</summary>
    internal static NetworkCall[] Of(Type type)
    {
        if (type == typeof(NetworkComponent))
            return [];
        if (Known.TryGetValue(type, out var known))
            return known;
        const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var own = type.GetFields(Own)
            .Where(static field => field.FieldType.IsSubclassOf(typeof(NetworkCall)))
            .OrderBy(static field => field.MetadataToken)
            .Select(static field => (NetworkCall)field.GetValue(null)!);
        return Known[type] = [.. Of(type.BaseType!), .. own];
    }

    /// <summary>None, with a warning, when the call cannot be made from here.</summary>
    private protected NetworkWriter? Begin(NetworkComponent target)
    {
        if (target is { IsSpawned: true, Identity: { } identity, World.Network.Side: { } side } && (side is ServerSide == To.HasValue))
        {
            if (!IsQuick)
                side.SendState(identity);
            var writer = side.Begin(MessageKind.Call);
            writer.Write(identity.NetId);
            writer.Write((byte)target.Index);
            writer.Write((byte)Number);
            return writer;
        }
        Log.Warning($"{Name} was not sent: this is not the side that sends it, or the object is not spawned.", target);
        return null;
    }

    private protected void Finish(NetworkComponent target, NetworkWriter writer, Connection? one)
    {
        if (target.World.Network!.Side is ServerSide server)
            server.SendCall(target.Identity!, To!.Value, writer, one, !IsQuick);
        else
            target.World.Network.ServerConnection?.Append(writer.Written, !IsQuick);
    }

    private int Number => number >= 0 ? number : number = Array.IndexOf(Of(Target), this) is var found and >= 0
        ? found
        : throw new InvalidOperationException($"{Name} must be a static field of {Target}.");
}
