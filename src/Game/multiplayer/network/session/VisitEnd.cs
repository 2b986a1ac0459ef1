namespace Vorax.Multiplayer;

/// <summary>Why the last visit to a server ended, kept until the player has read it.</summary>
public sealed class VisitEnd
{
    private string? untold;

    /// <summary>To be told in the menu.</summary>
    public static void Remember(DisconnectReason reason) => Remember(TextOf(reason));

    /// <param name="textId">Says more than the reason alone.</param>
    public static void Remember(string textId) => World.Current.Shared<VisitEnd>().untold = textId;

    /// <summary>Gives the text that is still to be told, once.</summary>
    public static string? Take()
    {
        var memory = World.Current.Shared<VisitEnd>();
        string? text = memory.untold;
        memory.untold = null;
        return text;
    }

    /// <summary>Id of the text that tells a player about it.</summary>
    public static string TextOf(DisconnectReason reason) => reason switch
    {
        DisconnectReason.Unreachable => "online_unreachable",
        DisconnectReason.TimedOut => "online_lost",
        DisconnectReason.Full => "online_full",
        DisconnectReason.WrongVersion => "online_update",
        DisconnectReason.ServerStopped or DisconnectReason.Left => "online_closed",
        DisconnectReason.Refused => "online_refused",
        DisconnectReason.Dismissed => "online_dismissed",
        _ => "online_error",
    };
}
