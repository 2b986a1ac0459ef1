using System.Net;
using System.Net.Sockets;

namespace Vorax.Services;

/// <summary>Who asks, as far as his address tells.</summary>
internal static class Callers
{
    private const int NetworkBytes = 8;

    /// <summary>His machine's number; of the newer kind only the network, for each home has billions of those.</summary>
    public static IPAddress Of(HttpContext context)
    {
        var address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return address;
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(NetworkBytes).Clear();
        return new IPAddress(bytes);
    }
}
