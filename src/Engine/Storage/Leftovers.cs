using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Vorax.Engine;

/// <summary>
/// What a file said about a record that this version of the game cannot use: a newer one wrote it, and finds it again when
/// the record has been saved here.
/// </summary>
internal sealed class Leftovers
{
    private static readonly ConditionalWeakTable<object, Leftovers> ByRecord = [];

    private readonly Dictionary<string, JsonElement> unknownFields = [];
    private readonly Dictionary<string, (JsonElement Value, object StandIn)> unknownValues = [];
    private readonly Dictionary<string, Leftovers> ofStructs = [];

    public static Leftovers? Of(object record) => ByRecord.TryGetValue(record, out var found) ? found : null;

    public static void KeepField(object record, JsonProperty field) =>
        ByRecord.GetOrCreateValue(record).unknownFields[field.Name] = field.Value.Clone();

    /// <param name="record">Whose field it is.</param>
    /// <param name="field">Its name.</param>
    /// <param name="value">What the file says.</param>
    /// <param name="standIn">What the field holds instead. The file's value comes back unless somebody changes that.</param>
    public static void KeepValue(object record, string field, JsonElement value, object? standIn)
    {
        if (standIn is ValueType or string)
            ByRecord.GetOrCreateValue(record).unknownValues[field] = (value.Clone(), standIn);
    }

    /// <summary>A struct is copied into its field and forgets what belonged to it; the record around it remembers.</summary>
    public static void KeepStruct(object record, string field, object? value)
    {
        if (value is ValueType && Of(value) is { } inner)
            ByRecord.GetOrCreateValue(record).ofStructs[field] = inner;
    }

    public Leftovers? OfStruct(string field) => ofStructs.GetValueOrDefault(field);

    /// <summary>Writes the value that this version does not know, if nobody has chosen another one since.</summary>
    public bool WriteValue(Utf8JsonWriter writer, string field, object? present)
    {
        if (!unknownValues.TryGetValue(field, out var kept) || !kept.StandIn.Equals(present))
            return false;
        kept.Value.WriteTo(writer);
        return true;
    }

    public void WriteFields(Utf8JsonWriter writer)
    {
        foreach (var (name, value) in unknownFields)
        {
            writer.WritePropertyName(name);
            value.WriteTo(writer);
        }
    }
}
