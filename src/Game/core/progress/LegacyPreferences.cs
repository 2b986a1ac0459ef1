using System.Globalization;
using System.Text.Json;

namespace Vorax;

/// <summary>Single values by key, as earlier versions kept the player's progress. A value that makes no sense counts as missing.</summary>
internal sealed class LegacyPreferences
{
    public const string FileName = "Preferences.json";

    private readonly Dictionary<string, string> values = [];

    public LegacyPreferences(Storage storage)
    {
        if (storage.Read(FileName) is not { } text)
            return;
        try
        {
            using var document = JsonDocument.Parse(text);
            foreach (var entry in document.RootElement.EnumerateObject())
                values[entry.Name] = entry.Value.ToString();
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            Debug.LogError($"{FileName} is damaged: {fault.Message}");
        }
    }

    public bool IsEmpty => values.Count == 0;

    public string GetString(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public bool GetBool(string key, bool otherwise = false) => GetLong(key, otherwise ? 1 : 0) > 0;

    public int GetInt(string key, int otherwise = 0) => (int)Math.Clamp(GetLong(key, otherwise), int.MinValue, int.MaxValue);

    public long GetLong(string key, long otherwise = 0) =>
        long.TryParse(GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out long number) ? number : otherwise;

    public float GetFloat(string key, float otherwise) =>
        float.TryParse(GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : otherwise;

    public T GetEnum<T>(string key, T otherwise) where T : struct, Enum
    {
        var value = (T)Enum.ToObject(typeof(T), GetInt(key, Convert.ToInt32(otherwise)));
        return Enum.IsDefined(value) ? value : otherwise;
    }

    /// <summary>Lays a record that is kept as JSON over a fresh one.</summary>
    public T GetRecord<T>(string key, T fresh) where T : class
    {
        if (GetString(key) is not { Length: > 0 } json)
            return fresh;
        try
        {
            Records.Overlay(json, fresh);
        }
        catch (FormatException fault)
        {
            Debug.LogError($"\"{key}\" is damaged: {fault.Message}");
        }
        return fresh;
    }
}
