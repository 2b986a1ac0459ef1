using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vorax.Engine;

/// <summary>
/// How a type travels; there is one way for each. Numbers, vectors, texts, references to objects and enumerations are known,
/// others say it themselves through <see cref="IWireValue{TSelf}"/>. A tuple travels as its parts, one after the other, an array as
/// its length and its entries.
/// </summary>
public static class Wire<T>
{
    public static readonly Action<NetworkWriter, T> Write;
    public static readonly Func<NetworkReader, T> Read;

    /// <summary>Throws for a type that does not travel.</summary>
    public static void Check() { }

    static Wire()
    {
        var (write, read) = WireTypes.Find(typeof(T));
        Write = (Action<NetworkWriter, T>)write;
        Read = (Func<NetworkReader, T>)read;
    }
}

internal static class WireTypes
{
    private const int LongestTuple = 7;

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
    }

    public static (Delegate Write, Delegate Read) Find(Type type)
    {
        if (Known.TryGetValue(type, out var known))
            return known;
        if (type.IsEnum)
            return Make(nameof(OfEnum), type, Enum.GetUnderlyingType(type));
        if (WritesItself(type))
            return Make(nameof(OfValue), type);
        if (type.IsSZArray)
            return Make(nameof(OfArray), type.GetElementType()!);
        if (type.IsValueType && type.IsAssignableTo(typeof(ITuple)) && type.GenericTypeArguments.Length is > 1 and <= LongestTuple)
            return OfTuple(type);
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

    /// <summary>The number of entries, -1 for no array, then each.</summary>
    private static (Delegate Write, Delegate Read) OfArray<T>() => (
        (NetworkWriter writer, T[]? entries) =>
        {
            writer.Write(entries?.Length ?? -1);
            foreach (var entry in entries ?? [])
                writer.Write(entry);
        },
        (NetworkReader reader) => ReadArray<T>(reader));

    private static T[]? ReadArray<T>(NetworkReader reader)
    {
        int count = reader.ReadInt32();
        // No entry has less than a byte: nobody makes room for what he has not sent.
        if (count > reader.Left)
            reader.Refuse();
        if (count < 0 || reader.IsBroken)
            return null;
        var entries = new T[count];
        for (int i = 0; i < count; i++)
            entries[i] = reader.Read<T>();
        return entries;
    }

    // One method for tuples of all lengths.
    private static (Delegate Write, Delegate Read) OfTuple(Type type)
    {
        var parts = type.GenericTypeArguments;
        var writer = Expression.Parameter(typeof(NetworkWriter));
        var reader = Expression.Parameter(typeof(NetworkReader));
        var value = Expression.Parameter(type);
        var writes = parts.Select((part, i) => Expression.Call(writer, nameof(NetworkWriter.Write), [part], Expression.Field(value, $"Item{i + 1}")));
        var reads = parts.Select(part => Expression.Call(reader, nameof(NetworkReader.Read), [part]));
        return (
            Expression.Lambda(typeof(Action<,>).MakeGenericType(typeof(NetworkWriter), type), Expression.Block(writes), writer, value).Compile(),
            Expression.Lambda(typeof(Func<,>).MakeGenericType(typeof(NetworkReader), type), Expression.New(type.GetConstructor(parts)!, reads), reader).Compile());
    }
}
