using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>Where a server listens: a name or number and a port.</summary>
public readonly record struct ServerAddress(string Host, int Port)
{
    public const int UsualPort = 7777;

    public static readonly ServerAddress ThisMachine = new("localhost", UsualPort);

    /// <summary>Reads "host", "host:port" and "[::1]:port", as players write them. Null for anything else.</summary>
    public static ServerAddress? Parse(string text)
    {
        text = text.Trim();
        int port = UsualPort;
        int colon = text.LastIndexOf(':');
        // More than one colon outside of brackets belongs to the number of a machine.
        if (colon >= 0 && (text.IndexOf(':') == colon || text[colon - 1] == ']'))
        {
            if (ParsePort(text[(colon + 1)..]) is not { } given)
                return null;
            (text, port) = (text[..colon], given);
        }
        string host = text is ['[', .. string inner, ']'] ? inner : text;
        return Uri.CheckHostName(host) == UriHostNameType.Unknown ? null : new ServerAddress(host, port);
    }

    /// <summary>Null for what is no port.</summary>
    public static int? ParsePort(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int port) && port is > 0 and <= ushort.MaxValue ? port : null;

    /// <summary>As it may stand in a label of a cluster, which holds no colons. Only for a number, not for a name.</summary>
    public string ToLabel() => string.Create(CultureInfo.InvariantCulture, $"{Host.Replace(':', '-')}_{Port}");

    public override string ToString() => Host.Contains(':') ? $"[{Host}]:{Port}" : $"{Host}:{Port}";
}
