/*
 * Reads the command line and does one of three things: show the help, draw the icon, or make the
 * archives. Help wins over drawing if both are given.
 */
using Vorax.Packaging;

const string Help = """
    Makes everything that is given away: the game and the server for each system, in archives with checksums.

      --to DIR         where to put them; without it release
      --only WORD      only those whose names have it: game, server, linux, windows, macos
      --draw-icon      draws the game's icon anew, for the folder src/Desktop/Icon
      --help           this page
    """;

try
{
    var line = new CommandLine(args, flags: ["help", "draw-icon"], settings: ["to", "only"]);
    line.RefuseWords();
    if (line.Has("help"))
        Console.WriteLine(Help);
    else if (line.Has("draw-icon"))
        IconPainter.Draw(Path.Combine(Repository.Folder, "src", "Desktop", "Icon"));
    else
        Release.Make(line.Text("to") ?? Path.Combine(Repository.Folder, "release"), line.Text("only") ?? "");
    return 0;
}
catch (StartFailure failure)
{
    Console.Error.WriteLine(failure.Message);
    // Scripts can tell a wrong option, 2, from work that failed, 1; success is 0.
    return failure is BadOption ? 2 : 1;
}
