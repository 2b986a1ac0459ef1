using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>What a line about an event says. Two that say the same are equal, and need no new text.</summary>
/// <param name="id">Of the text.</param>
/// <param name="about">The kind of event.</param>
/// <param name="name">Of a player.</param>
/// <param name="number">Seconds, points or a place in a row.</param>
/// <param name="of">How many there are in that row.</param>
/// <param name="time">Seconds of a race.</param>
public readonly record struct EventLine(string id, GameEventType about = default, string name = "", int number = 0, int of = 0, double time = 0)
{
    /// <summary>Its text; only [NUMBER] still stands for the number.</summary>
    internal string GetForm()
    {
        var text = new LocalizableString(id);
        text.variables.Add(new("EVENT", NameOf(about)));
        text.variables.Add(new("KEY", World.Current.Actions.NameOf(PlayerAction.Answer)));
        text.variables.Add(new("NAME", name));
        text.variables.Add(new("OF", NumberFormatUtility.Score(of)));
        text.variables.Add(new("TIME", TimeSpan.FromSeconds(time).ToString(@"mm\:ss\:ff", CultureInfo.InvariantCulture)));
        return text.GetValue();
    }

    private static string NameOf(GameEventType type) => new LocalizableString("online_event_" + type).GetValue();
}
