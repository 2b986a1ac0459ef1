/*
 * Writes README.txt for one product on one system. The page is a template, chosen by whether the
 * product has a window, in which AddTo fills in the version and the way to start that Start words
 * for the system.
 */
namespace Vorax.Packaging;

/// <summary>A page beside the program: how to start it, and the little that one has to know before.</summary>
internal static class ReadMe
{
    /// <summary>
    /// Only the words in square brackets are replaced, so the heading START stays as it is.
    /// </summary>
    private const string Game = """
        Vorax [VERSION]

        START

        [START]

        PLAY                keyboard and mouse    gamepad

        hook a lantern      Q, E                  LB, RB
        pull on the rope    Space                 left stick back
        fire                left mouse button     LT, RT
        pause, all keys     Escape                Start

        PLAY TOGETHER

        One of you chooses Online and flies. Others on the same network choose Online,
        By address, and type the address above his list of players, which he sees
        while he pauses. Should the system ask whether Vorax may take connections, say
        yes. A server that keeps running without you is a separate download.

        """;

    private const string Server = """
        Vorax server [VERSION]

        [START]
        Ctrl+C ends it.

        UDP port 7777 has to reach this machine. Players choose Online, By address,
        and type its name or number. With --help it tells what else it can do.

        """;

    public static void AddTo(string folder, Product product, Target target)
    {
        string text = (product.HasWindow ? Game : Server).Replace("[VERSION]", Build.Version).Replace("[START]", Start(product, target));
        // The endings are made alike last, after the text from Start with its own line break has
        // been put in. Windows gets CRLF, the others LF.
        File.WriteAllText(Path.Combine(folder, "README.txt"), text.ReplaceLineEndings(target == Target.Windows ? "\r\n" : "\n"));
    }

    private static string Start(Product product, Target target)
    {
        if (target == Target.Windows)
            return $"Start {product.Program}.exe. Should Windows warn of it: More info, Run anyway.";
        if (target == Target.MacOS)
        {
            // Players of the game see the bundle, Vorax.app, while the server is a bare program.
            // The page lies beside either, so the dot in the command below covers both.
            string program = product.HasWindow ? $"{product.Program}.app" : product.Program;
            return $"Start {program}. Should macOS refuse, type this in a terminal, in this folder:\nxattr -dr com.apple.quarantine .";
        }
        return $"Start {product.Program} in this folder." + (product.HasWindow ? " add-to-menu puts it into the menu of your desktop." : "");
    }
}
