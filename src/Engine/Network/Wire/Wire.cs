using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorax.Engine;

/// <summary>
/// How a type travels; there is one way for each. Numbers, vectors, texts, references to objects and enumerations are known,
/// others say it themselves through <see cref="IWireValue{TSelf}"/>. A tuple travels as its parts, one after the other.
/// </summary>
public static class Wire<T>
{
    public static readonly Action<NetworkWriter, T> Write;
    public static readonly Func<NetworkReader, T> Read;

    static Wire()
    {
        var (write, read) = WireTypes.Find(typeof(T));
        Write = (Action<NetworkWriter, T>)write;
        Read = (Func<NetworkReader, T>)read;
    }
}

internal static class WireTypes
{
    private static readonly Dictionary<Type, (Delegate Write, Delegate Read)> Known = [];

    static WireTypes()
    {
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadByte());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadBool());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadUInt16());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadInt32());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadUInt32());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadInt64());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadUInt64());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadFloat());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadDouble());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadVector3());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadVector4());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadQuaternion());
        Add(static (writer, value) => writer.Write(value), static reader => reader.ReadString());
        Add(NetworkReference.WriteIdentityArray, NetworkReference.ReadIdentityArray);
    }

    public static (Delegate Write, Delegate Read) Find(Type type)
    {
        if (Known.TryGetValue(type, out var known))
            return known;
        if (type.IsEnum)
            return Make(nameof(OfEnum), type, Enum.GetUnderlyingType(type));
        if (WritesItself(type))
            return Make(nameof(OfValue), type);
        if (typeof(ITuple).IsAssignableFrom(type) && type.GenericTypeArguments is { Length: 2 or 3 or 4 } parts)
            return Make($"OfTuple{parts.Length}", parts);
        throw new NotSupportedException($"{type} does not say how it travels.");
    }

    public static bool WritesItself(Type type) =>
        type.GetInterfaces().Any(static face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IWireValue<>));

    private static void Add<T>(Action<NetworkWriter, T> write, Func<NetworkReader, T> read) => Known[typeof(T)] = (write, read);

    private static (Delegate Write, Delegate Read) Make(string name, params Type[] types)
    {
        var method = typeof(WireTypes).GetMethod(name, BindingFlags.NonPublic | BindingFlags.Static)!;
        return ((Delegate, Delegate))method.MakeGenericMethod(types).Invoke(null, null)!;
    }

    // Any number may arrive: who acts on an enumeration leaves out what he does not know.
    private static (Delegate Write, Delegate Read) OfEnum<T, TNumber>() where T : struct where TNumber : struct => (
        (NetworkWriter writer, T value) => writer.Write(Unsafe.BitCast<T, TNumber>(value)),
        (NetworkReader reader) => Unsafe.BitCast<TNumber, T>(reader.Read<TNumber>()));

    private static (Delegate Write, Delegate Read) OfValue<T>() where T : IWireValue<T> =>
        ((NetworkWriter writer, T value) => value.Write(writer), (Func<NetworkReader, T>)T.Read);

    private static (Delegate Write, Delegate Read) OfTuple2<T1, T2>() => (
        (NetworkWriter writer, (T1, T2) value) =>
        {
            writer.Write(value.Item1);
            writer.Write(value.Item2);
        },
        (NetworkReader reader) => (reader.Read<T1>(), reader.Read<T2>()));

    private static (Delegate Write, Delegate Read) OfTuple3<T1, T2, T3>() => (
        (NetworkWriter writer, (T1, T2, T3) value) =>
        {
            writer.Write(value.Item1);
            writer.Write(value.Item2);
            writer.Write(value.Item3);
        },
        (NetworkReader reader) => (reader.Read<T1>(), reader.Read<T2>(), reader.Read<T3>()));

    private static (Delegate Write, Delegate Read) OfTuple4<T1, T2, T3, T4>() => (
        (NetworkWriter writer, (T1, T2, T3, T4) value) =>
        {
            writer.Write(value.Item1);
            writer.Write(value.Item2);
            writer.Write(value.Item3);
            writer.Write(value.Item4);
        },
        (NetworkReader reader) => (reader.Read<T1>(), reader.Read<T2>(), reader.Read<T3>(), reader.Read<T4>()));
}
