using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Vorax;

/// <summary>Where a server listens: a name or number and a port.</summary>
public readonly record struct ServerAddress(string Host, int Port)
{
    public const int UsualPort = 7777;

    /// <summary>An address that is kept for examples, and so belongs to nobody.</summary>
    private static readonly IPEndPoint Outside = new(new IPAddress([192, 0, 2, 1]), UsualPort);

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

    /// <summary>The same as friends have to type it: this machine has a number in its network.</summary>
    public ServerAddress ForFriends() =>
        (Host == ThisMachine.Host || (IPAddress.TryParse(Host, out var number) && IPAddress.IsLoopback(number))) && FindOwnNumber() is { } own
            ? this with { Host = $"{own}" }
            : this;

    /// <summary>As it may stand in a label of a cluster, which holds no colons. Only for a number, not for a name.</summary>
    public string ToLabel() => string.Create(CultureInfo.InvariantCulture, $"{Host.Replace(':', '-')}_{Port}");

    // Nothing is sent: the system only chooses the way to somewhere outside. Null where there is none.
    private static IPAddress? FindOwnNumber()
    {
        try
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            socket.Connect(Outside);
            return (socket.LocalEndPoint as IPEndPoint)?.Address;
        }
        catch (SocketException)
        {
            return null;
        }
    }

    public override string ToString() => Host.Contains(':') ? $"[{Host}]:{Port}" : $"{Host}:{Port}";
}
