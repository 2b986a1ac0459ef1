using System.Reflection;
using System.Reflection.Emit;

namespace Vorax.Tests;

/// <summary>Two builds of a game meet.</summary>
public sealed class VersionTests
{
    private static readonly string[] Moods = ["Calm", "Angry"];

    [Theory]
    [InlineData(new[] { "Calm", "Angry" }, new[] { "Gull", "Grunt" }, true)]
    [InlineData(new[] { "Calm", "Sly", "Angry" }, new[] { "Grunt", "Gull" }, false)]
    [InlineData(new[] { "Calm", "Angry" }, new[] { "Grunt", "Goose" }, false)]
    public void Only_builds_that_understand_each_other_play_together(string[] moods, string[] templates, bool isSame)
    {
        using var worlds = new NetworkWorlds();
        Start(worlds, nameof(NetworkWorlds.AddServer), Moods, ["Grunt", "Gull"]);
        var client = Start(worlds, nameof(NetworkWorlds.AddClient), moods, templates);
        worlds.Run(0.5);
        Assert.Equal(isSame, client.IsConnected);
    }

    private static NetworkManager Start(NetworkWorlds worlds, string start, string[] moods, string[] templates)
    {
        var method = typeof(NetworkWorlds).GetMethod(start)!.MakeGenericMethod(Build(moods));
        var manager = (NetworkManager)method.Invoke(worlds, [.. method.GetParameters().Select(static part => part.DefaultValue)])!;
        foreach (string name in templates)
            manager.Templates.Add(new Template(name, static _ => { }));
        return manager;
    }

    /// <summary>A game whose enemies have moods, which travel in a tuple.</summary>
    private static Type Build(string[] moods)
    {
        var game = AssemblyBuilder.DefineDynamicAssembly(new AssemblyName("Game"), AssemblyBuilderAccess.Run).DefineDynamicModule("Game");
        var mood = game.DefineEnum("Mood", TypeAttributes.Public, typeof(int));
        for (int i = 0; i < moods.Length; i++)
            mood.DefineLiteral(moods[i], i);
        var enemy = game.DefineType("Enemy", TypeAttributes.Public, typeof(NetworkComponent));
        var values = typeof(Synced<>).MakeGenericType(typeof(ValueTuple<,>).MakeGenericType(mood.CreateType(), typeof(int)));
        enemy.DefineField("state", values, FieldAttributes.Public);
        enemy.CreateType();
        return game.DefineType("Session", TypeAttributes.Public, typeof(NetworkManager)).CreateType();
    }
}
