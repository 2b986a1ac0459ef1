/*
 * Turns the command line into one scenario run and the outcome into an exit code. Run matches the
 * words of the line against fixed patterns; Prepare finds the named scenario in the Catalogue and
 * wraps it with its options in a ScenarioRun, which then runs, shoots or plays. The code is 0 for
 * success, 1 when a run or a shoot reports failure, and 2 for a StartFailure or a line that fits
 * no pattern and does not ask for help.
 */
using System.Globalization;
using Vorax.Scenarios;

const string Help = """
    list                                     names and what they show; "alone": measures speed, wants a quiet machine
    run NAME [--seconds S] [--seed N]        no window, fixed steps, as fast as it goes
    run NAME --short                         the same with all checks, but no more matches than they take
    run NAME --only WORD                     the same with one of the things that it tries, for those that try several
    run NAME DIR                             the same, and keeps files there if it makes any
    shoot NAME DIR [--size WxH]              draws off screen, saves a PNG at each marked moment
    play NAME                                in a window, with your own hands
    """;

LogConsole.Connect();
try
{
    return Run(new CommandLine(args, flags: ["help", "short"], settings: ["seconds", "seed", "size", "only"]));
}
catch (StartFailure failure)
{
    Log.Error(failure.Message);
    return 2;
}

static int Run(CommandLine line)
{
    switch (line.Words)
    {
        case ["list"]:
            foreach (var scenario in Catalogue.All)
                Console.WriteLine($"{scenario.Name,-16} {(scenario.MeasuresSpeed ? "alone" : "-"),-6} {scenario.About}");
            return 0;
        case ["run", string name]:
            return Prepare(name, line).Run() == 0 ? 0 : 1;
        case ["run", string name, string folder]:
            return Prepare(name, line, folder).Run() == 0 ? 0 : 1;
        case ["shoot", string name, string folder]:
            // The result is read the other way round from that of Run: here a number above zero is
            // success.
            return Prepare(name, line).Shoot(folder, line.Size("size")) > 0 ? 0 : 1;
        // What a scenario starts by itself when it needs more processes.
        case ["peer", string role, string port, string seconds]:
            new Peer(int.Parse(port, CultureInfo.InvariantCulture), float.Parse(seconds, CultureInfo.InvariantCulture)).Run(role);
            return 0;
        case ["play", string name]:
            Prepare(name, line).Play();
            return 0;
        default:
            Console.WriteLine(Help);
            return line.Has("help") ? 0 : 2;
    }
}

// Without a seed option the seed is 1, so such runs share it. A fraction is cut off: 7.9 becomes
// 7.
static ScenarioRun Prepare(string name, CommandLine line, string? folder = null) =>
    new(Catalogue.Find(name), line.Number("seconds"), (int)(line.Number("seed") ?? 1), folder) { IsShort = line.Has("short"), Only = line.Text("only") };
