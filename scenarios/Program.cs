using Vorax.Engine;
using Vorax.Scenarios;

const string Help = """
    list                                             names and what they show
    run NAME [--seconds S] [--seed N]                no window, fixed steps, as fast as it goes
    """;

LogConsole.Connect();
try
{
    return Run(new CommandLine(args, flags: [], settings: ["seconds", "seed"]));
}
catch (StartFailure failure)
{
    Console.Error.WriteLine(failure.Message);
    return 2;
}

static int Run(CommandLine line)
{
    switch (line.Words)
    {
        case ["list"]:
            foreach (var scenario in Catalogue.All)
                Console.WriteLine($"{scenario.Name,-16} {scenario.About}");
            return 0;
        case ["run", string name]:
            return new ScenarioRun(Catalogue.Find(name), line.Number("seconds"), Seed(line)).Run() == 0 ? 0 : 1;
        default:
            Console.Error.WriteLine(Help);
            return 2;
    }
}

static int Seed(CommandLine line) => (int)(line.Number("seed") ?? 1);
