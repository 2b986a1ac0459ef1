using System.Globalization;

namespace Vorax.Multiplayer;

/// <summary>Tells how far the objects of a player have found each other: whoever never appears got stuck after the last line.</summary>
internal static class StartUpLog
{
    /// <param name="isLoud">Otherwise only --verbose shows it: whoever joins a full hub meets fifteen others at once.</param>
    public static void Tell(NetworkComponent part, string line, bool isLoud) =>
        Log.Write(isLoud ? LogLevel.Info : LogLevel.Debug,
            string.Create(CultureInfo.InvariantCulture, $"[{part.World.Network?.Time ?? 0:F3}] <NETID_{part.Identity?.NetId}> {part.GetType().Name}.{line}"), about: null);
}
