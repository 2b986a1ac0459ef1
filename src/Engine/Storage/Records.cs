/*
 * Turns records into JSON and lays JSON back over them, by reflection over their instance fields.
 * Writing goes down through Write and WriteFields, reading through OverlayFields, OverlayField and
 * Read; both take their names from FieldsOf, so that a text finds its fields again. What a reading
 * cannot use goes to Leftovers under the record object itself, and WriteFields asks for it there:
 * it comes back only when that same object is written, not a copy of it.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vorax.Engine;

/// <summary>
/// Records as JSON: all fields in the order of their declaration, private ones and those behind simple properties too;
/// enumerations as numbers, 64-bit numbers in full. Fields marked [JsonIgnore] stay out, [JsonPropertyName] renames one.
/// What a newer version of the game wrote stays with its record and is written again.
/// </summary>
public static class Records
{
    /// <summary>
    /// The line break is fixed, so the text and the checksum over it do not depend on the platform.
    /// </summary>
    private static readonly JsonWriterOptions Readable = new()
    {
        Indented = true,
        NewLine = "\n",
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly Dictionary<Type, Field[]> FieldsByType = [];

    /// <param name="record">What to write down, with all its fields.</param>
    /// <param name="isCompact">On one line, without blanks.</param>
    public static string ToJson(object record, bool isCompact = false)
    {
        using var stream = new MemoryStream();
        // The writer must be disposed before the stream is read: until then the end of the text
        // may still be in its buffer.
        using (var writer = new Utf8JsonWriter(stream, Readable with { Indented = !isCompact }))
            Write(writer, record);
        return System.Text.Encoding.UTF8.GetString(stream.ToArray());
    }

    /// <summary>
    /// Lays the text over the record: what it holds replaces the record's values, lists as a whole; what it lacks stays,
    /// at any depth. A value of the wrong kind is skipped with a warning. Throws a FormatException when the text is no
    /// JSON object.
    /// </summary>
    /// <returns>False when the text has fields, but the record none of them.</returns>
    public static bool Overlay(string json, object record)
    {
        try
        {
            // The elements die with the document, which is why Leftovers clones what it keeps.
            using var document = JsonDocument.Parse(json);
            if (document.RootElement.ValueKind != JsonValueKind.Object)
                throw new FormatException("It is no JSON object.");
            OverlayFields(document.RootElement, record);
            var fields = FieldsOf(record.GetType());
            var properties = document.RootElement.EnumerateObject().Where(static property => property.Name != Seal.Field).ToList();
            // The checksum does not count: a text with nothing else is an empty record and passes.
            // {"a":1} over a record that has only b gives false, and Storage then treats the file
            // as damaged.
            return properties.Count == 0 || properties.Exists(property => Array.Exists(fields, field => field.Name == property.Name));
        }
        catch (JsonException fault)
        {
            throw new FormatException(fault.Message, fault);
        }
    }

    /// <summary>
    /// A struct is boxed anew whenever its field is read, so Leftovers cannot find it by reference;
    /// the record around it hands them over in ofStruct.
    /// </summary>
    private static void Write(Utf8JsonWriter writer, object? value, Leftovers? ofStruct = null)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case float number:
                // JSON has no word for NaN or infinity, and the writer would throw.
                writer.WriteNumberValue(float.IsFinite(number) ? number : 0);
                break;
            case double number:
                writer.WriteNumberValue(double.IsFinite(number) ? number : 0);
                break;
            // Apart from the other whole numbers, as anything above long.MaxValue would overflow
            // in Convert.ToInt64.
            case ulong number:
                writer.WriteNumberValue(number);
                break;
            case Enum or byte or sbyte or short or ushort or int or uint or long:
                writer.WriteNumberValue(Convert.ToInt64(value));
                break;
            case IList list:
                writer.WriteStartArray();
                foreach (object? item in list)
                    Write(writer, item);
                writer.WriteEndArray();
                break;
            default:
                WriteFields(writer, value, ofStruct ?? Leftovers.Of(value));
                break;
        }
    }

    private static void WriteFields(Utf8JsonWriter writer, object record, Leftovers? leftovers)
    {
        writer.WriteStartObject();
        foreach (var field in FieldsOf(record.GetType()))
        {
            object? value = field.Info.GetValue(record);
            writer.WritePropertyName(field.Name);
            // If the file said 7 where this version knows no 7, and the field stayed at 2, then 7
            // is written as long as the field is still 2; once it is 3, 3 is written.
            if (leftovers?.WriteValue(writer, field.Name, value) is not true)
                Write(writer, value, leftovers?.OfStruct(field.Name));
        }
        leftovers?.WriteFields(writer);
        writer.WriteEndObject();
    }

    private static void OverlayFields(JsonElement element, object record)
    {
        var fields = FieldsOf(record.GetType());
        foreach (var field in fields)
        {
            if (element.TryGetProperty(field.Name, out var value))
                OverlayField(value, record, field);
        }
        foreach (var property in element.EnumerateObject())
        {
            // The checksum is no leftover: Seal puts a new one in front, and a kept one would
            // stand there twice.
            if (property.Name != Seal.Field && !Array.Exists(fields, field => field.Name == property.Name))
                Leftovers.KeepField(record, property);
        }
    }

    private static void OverlayField(JsonElement element, object record, Field field)
    {
        object? present = field.Info.GetValue(record);
        // A wrong kind throws InvalidOperationException, a number that does not fit
        // FormatException or OverflowException. Only this field then keeps its present value;
        // faults deeper in an object are caught at their own field.
        try
        {
            object? value = Read(element, field.Info.FieldType, present);
            // Needed even when the object was overlaid in place: of a struct, only a boxed copy
            // has changed.
            field.Info.SetValue(record, value);
            Leftovers.KeepStruct(record, field.Name, value);
        }
        catch (Exception fault) when (fault is InvalidOperationException or FormatException or OverflowException)
        {
            Log.Warning($"{field.Name} holds no usable value: {element.GetRawText()}");
            // Takes only value types and strings; of a refused list or object nothing is kept.
            Leftovers.KeepValue(record, field.Name, element, present);
        }
    }

    private static object? Read(JsonElement element, Type type, object? present)
    {
        if (element.ValueKind == JsonValueKind.Null)
            return present;
        if (type.IsEnum)
            return ReadChoice(element, type);
        if (type.IsPrimitive)
            return ReadPrimitive(element, Type.GetTypeCode(type));
        if (type == typeof(string))
            return element.GetString();
        // Before the test for IList, which arrays pass too, though they cannot be created without
        // a length.
        if (type.IsArray)
            return ReadArray(element, type.GetElementType()!);
        if (typeof(IList).IsAssignableFrom(type))
            return ReadList(element, type);
        if (element.ValueKind != JsonValueKind.Object)
            throw new FormatException();
        // Overlaying the present object keeps what the text lacks. Without one, as for list items,
        // the type needs a parameterless constructor, which may be private.
        object record = present ?? Activator.CreateInstance(type, nonPublic: true)!;
        OverlayFields(element, record);
        return record;
    }

    private static object ReadChoice(JsonElement element, Type type)
    {
        object value = Enum.ToObject(type, element.GetInt64());
        // Combined flags such as 3 for 1 and 2 need not be defined by name, so a flags type takes
        // any number.
        return Enum.IsDefined(type, value) || type.IsDefined(typeof(FlagsAttribute)) ? value : throw new FormatException();
    }

    /// <summary>
    /// ChangeType checks the range of the smaller types: 300 for a byte overflows and is refused.
    /// </summary>
    private static object ReadPrimitive(JsonElement element, TypeCode type) => type switch
    {
        TypeCode.Boolean => element.GetBoolean(),
        TypeCode.Single => Finite(element.GetSingle()),
        TypeCode.Double => Finite(element.GetDouble()),
        TypeCode.UInt64 => element.GetUInt64(),
        TypeCode.Int64 => element.GetInt64(),
        _ => Convert.ChangeType(element.GetInt64(), type),
    };

    /// <summary>
    /// Too large a number, such as 1e39 for a float, is read as infinity without a fault.
    /// </summary>
    private static T Finite<T>(T number) where T : INumberBase<T> => T.IsFinite(number) ? number : throw new FormatException();

    private static Array ReadArray(JsonElement element, Type type)
    {
        // The length comes from the file, whatever the record's array had. A null item leaves the
        // default: [1,null,3] becomes 1, 0, 3.
        var array = Array.CreateInstance(type, element.GetArrayLength());
        int i = 0;
        foreach (var item in element.EnumerateArray())
            array.SetValue(Read(item, type, null), i++);
        return array;
    }

    private static IList ReadList(JsonElement element, Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        var itemType = type.GetGenericArguments()[0];
        foreach (var item in element.EnumerateArray())
        {
            // Null items are dropped here, so [1,null,3] becomes a list of two.
            if (Read(item, itemType, null) is { } value)
                list.Add(value);
        }
        return list;
    }

    private static Field[] FieldsOf(Type type)
    {
        // FindFields comes back here for the base type while the lock is held; the same thread may
        // enter it again.
        lock (FieldsByType)
        {
            if (!FieldsByType.TryGetValue(type, out var fields))
                FieldsByType[type] = fields = FindFields(type);
            return fields;
        }
    }

    private static Field[] FindFields(Type type)
    {
        var found = new List<Field>();
        if (type.BaseType is { } above && above != typeof(object) && above != typeof(ValueType))
            found.AddRange(FieldsOf(above));
        // Private fields of a base type are not listed for the derived one, so each type gives
        // only its own, the base's first.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var info in type.GetFields(own))
        {
            // Attributes are looked for on the field: on a property they need the target "field:".
            // Delegates, and with them the fields behind events, hold no data to save.
            if (!info.IsDefined(typeof(JsonIgnoreAttribute)) && !typeof(Delegate).IsAssignableFrom(info.FieldType))
                found.Add(new Field(NameOf(info), info));
        }
        return [.. found];
    }

    // The field behind a simple property is called "<Name>k__BackingField".
    private static string NameOf(FieldInfo info)
    {
        if (info.GetCustomAttribute<JsonPropertyNameAttribute>() is { } given)
            return given.Name;
        // From "<Health>k__BackingField" the characters 1 to 6 remain: "Health".
        return info.IsDefined(typeof(CompilerGeneratedAttribute)) && info.Name[0] == '<'
            ? info.Name[1..info.Name.IndexOf('>')]
            : info.Name;
    }

    private readonly record struct Field(string Name, FieldInfo Info);
}
