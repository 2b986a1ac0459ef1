using System.Reflection;
using System.Runtime.CompilerServices;
using Vorax.Scenarios;

namespace Vorax.Tests;

/// <summary>The picture in the guide is the rule: a room knows those below it and those beside it, never one above.</summary>
public class RoomOrderTests
{
    private const string Heading = "## Who may know whom";
    private const string Core = "core";

    private static readonly string Guide = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../docs/content.md"));

    private static readonly string Game = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../src/Game"));

    [Fact]
    public void No_room_knows_one_above_it()
    {
        var floors = ReadPicture();
        var upwards = new HashSet<string>();
        foreach (var type in typeof(EntityManager).Assembly.GetTypes())
        {
            int floor = floors[RoomOf(type)];
            foreach (var (used, where) in UsedBy(type))
            {
                if (used.Assembly == type.Assembly && floors[RoomOf(used)] > floor)
                    upwards.Add($"{type} uses {used}: {where}");
            }
        }
        Assert.True(upwards.Count == 0, string.Join('\n', upwards));
    }

    [Fact]
    public void The_picture_has_every_room()
    {
        var rooms = Directory.EnumerateDirectories(Game).Select(static path => Path.GetFileName(path)).Where(static room => room is not ("bin" or "obj"));
        Assert.Equal(rooms.Order(), ReadPicture().Keys.Order());
    }

    // The highest floor stands first. Behind the rooms, after a bar, stands what they are for.
    private static Dictionary<string, int> ReadPicture()
    {
        var lines = File.ReadLines(Guide).SkipWhile(static line => line != Heading).SkipWhile(static line => line != "```").Skip(1)
            .TakeWhile(static line => line != "```").Reverse().ToList();
        var floors = new Dictionary<string, int>();
        for (int floor = 0; floor < lines.Count; floor++)
        {
            foreach (string room in lines[floor].Split('|')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
                floors.Add(room, floor);
        }
        return floors;
    }

    private static string RoomOf(Type type) => type.Namespace?.Split('.') is ["Vorax", var room, ..] ? room.ToLowerInvariant() : Core;

    private static IEnumerable<(Type Used, string Where)> UsedBy(Type type)
    {
        var inDeclaration = type.GetInterfaces().Append(type.BaseType).SelectMany(NamedIn).Select(static used => (used, "its declaration"));
        var inFields = type.GetFields(BuiltCode.Own).SelectMany(static field => NamedIn(field.FieldType).Select(used => (used, field.Name)));
        var inMethods = BuiltCode.MethodsOf(type).SelectMany(static method =>
            BuiltCode.NamedIn(method).Append(method).SelectMany(TypesOf).SelectMany(NamedIn).Select(used => (used, method.Name)));
        return inDeclaration.Concat(inFields).Concat(inMethods);
    }

    private static IEnumerable<Type?> TypesOf(MemberInfo member) => member switch
    {
        Type type => [type],
        FieldInfo field => [field.DeclaringType, field.FieldType],
        MethodBase method =>
        [
            method.DeclaringType, (method as MethodInfo)?.ReturnType, .. method.GetParameters().Select(static parameter => parameter.ParameterType),
            .. method.IsGenericMethod ? method.GetGenericArguments() : [],
        ],
        _ => [],
    };

    /// <summary>A list of enemies names both.</summary>
    private static IEnumerable<Type> NamedIn(Type? type)
    {
        if (type is null || type.IsGenericParameter)
            return [];
        return type.HasElementType ? NamedIn(type.GetElementType()) : type.GetGenericArguments().SelectMany(NamedIn).Prepend(type);
    }

    private static string ThisFile([CallerFilePath] string path = "") => path;
}
