using System.Reflection;

namespace Vorax.Engine;

/// <summary>
/// One number for everything that a game declares to travel. Two builds with the same number understand each other.
/// </summary>
internal static class NetworkDeclarations
{
    /// <summary>Goes up whenever the bytes of the layer's own messages change.</summary>
    private const string LayerVersion = "2";

    private const ulong HashStart = 14695981039346656037;
    private const ulong HashPrime = 1099511628211;
    private const BindingFlags OwnFields =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Assembly, ulong> Known = [];

    /// <param name="game">Where the game's own declarations are.</param>
    public static ulong HashOf(Assembly game)
    {
        if (Known.TryGetValue(game, out ulong known))
            return known;
        ulong hash = HashStart;
        Add(ref hash, LayerVersion);
        foreach (var type in game.GetTypes().Where(Travels).OrderBy(static type => type.FullName, StringComparer.Ordinal))
        {
            Add(ref hash, type.FullName!);
            foreach (var field in type.GetFields(OwnFields).Where(field => !IsPart(type) || Travels(field)))
            {
                Add(ref hash, $"{field.FieldType} {field.Name}");
                AddEnumerations(ref hash, field.FieldType);
            }
        }
        return Known[game] = hash;
    }

    private static bool IsPart(Type type) => type.IsSubclassOf(typeof(NetworkComponent));

    private static bool Travels(FieldInfo field) =>
        field.FieldType.IsSubclassOf(typeof(SyncedValue)) || field.FieldType.IsSubclassOf(typeof(NetworkCall));

    private static bool Travels(Type type) => IsPart(type) || WireTypes.WritesItself(type);

    // They travel as numbers, and a new name may have moved those.
    private static void AddEnumerations(ref ulong hash, Type type)
    {
        foreach (var value in type.IsEnum ? type.GetFields(BindingFlags.Public | BindingFlags.Static) : [])
            Add(ref hash, $"{value.Name} {value.GetRawConstantValue()}");
        foreach (var part in type.GenericTypeArguments)
            AddEnumerations(ref hash, part);
        if (type.GetElementType() is { } entry)
            AddEnumerations(ref hash, entry);
    }

    private static void Add(ref ulong hash, string text)
    {
        foreach (char letter in text)
            hash = (hash ^ letter) * HashPrime;
    }
}
