using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Text.RegularExpressions;

namespace Vorax.Scenarios;

/// <summary>Finds the names of sound events that code could post: in the texts of a program and in its enumerations.</summary>
public static partial class PostedNames
{
    // What an instruction that loads a text looks like: its code, and the last byte of the text's number.
    private const byte LoadText = 0x72;
    private const byte TextToken = 0x70;

    // They look like events but are parameters and states.
    private static readonly HashSet<string> Others =
        ["Player_Speed", "Music_Volume", "Boss_Combat", "Boss_Phase", "Boss_State_Normal", "Boss_State_Change"];

    public static IEnumerable<string> In(Assembly program) =>
        Texts(program).Concat(EnumNames(program)).Where(static name => Event().IsMatch(name) && !Others.Contains(name)).Distinct();

    /// <summary>Every text that stands in the code of a program.</summary>
    public static unsafe IEnumerable<string> Texts(Assembly program)
    {
        var texts = new List<string>();
        if (!program.TryGetRawMetadata(out byte* start, out int length))
            return texts;
        var reader = new MetadataReader(start, length);
        for (var at = reader.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = reader.GetNextHandle(at))
            texts.Add(reader.GetUserString(at));
        return texts;
    }

    /// <summary>Those that stand in the code of one type.</summary>
    public static IEnumerable<string> Texts(Type type)
    {
        const BindingFlags own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var method in type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own)))
        {
            byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            for (int at = 0; at + 4 < code.Length; at++)
            {
                if (code[at] == LoadText && code[at + 4] == TextToken)
                    yield return type.Module.ResolveString(BitConverter.ToInt32(code, at + 1));
            }
        }
        foreach (string text in type.GetNestedTypes(own).SelectMany(Texts))
            yield return text;
    }

    private static IEnumerable<string> EnumNames(Assembly program) =>
        program.GetTypes().Where(static type => type.IsEnum).SelectMany(Enum.GetNames);

    [GeneratedRegex("^(Player|UI|Play|Stop|Enemy|Environment|Boss|Music)_[A-Za-z0-9_]*[A-Za-z0-9]$")]
    private static partial Regex Event();
}
