using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.Logging;
using Vorax.Engine;
using Vorax.Services;
using Vorax.Services.Boards;
using Vorax.Services.Matchmaking;

const string Help = """
    Vorax, services for online players: finds them a server, and keeps the boards that all share.

      --settings FILE        what it shall do, as docs/services.md says
      --data DIR             folder for the boards and the log
      --verbose              write more to the log
      --help                 this page

    For the boards in DIR, whether the service runs or not:

      backup FILE            copies them; - passes the copy on to the terminal
      restore FILE           makes them those of a copy; - takes it from the terminal
      remove BOARD PLAYER    takes an entry off a board
      remove BOARD --above SCORE    takes off all entries with more points
    """;

const string BackupWord = "backup";
const string RestoreWord = "restore";
const string RemoveWord = "remove";
const string AboveOption = "above";

// Each has a log of its own beside the service's.
string? command = args.FirstOrDefault(static word => word is BackupWord or RestoreWord or RemoveWord);
return GameProgram.Run(args, command is null ? "vorax-services" : $"vorax-services-{command}", Help, flags: [], settings: ["settings", AboveOption], Run);

static void Run(CommandLine line, Storage storage)
{
    switch (line.Words)
    {
        case []:
            Serve(ServiceSettings.Read(line.Text("settings") ?? throw new BadOption("The option --settings is missing; --help shows all.")), storage);
            break;
        case [BackupWord, string file]:
            Operator.Backup(storage, file);
            break;
        case [RestoreWord, string file]:
            Operator.Restore(storage, file);
            break;
        case [RemoveWord, string board, string player]:
            Operator.Remove(storage, board, player);
            break;
        case [RemoveWord, string board] when line.Text(AboveOption) is { } score:
            Operator.RemoveAbove(storage, board, score);
            break;
        case [BackupWord or RestoreWord or RemoveWord, ..]:
            throw new BadOption($"\"{line.Words[0]}\" needs other words behind it; --help shows which.");
        default:
            throw new BadOption($"\"{line.Words[0]}\" is no command; --help shows all.");
    }
}

static void Serve(ServiceSettings settings, Storage storage)
{
    var builder = WebApplication.CreateSlimBuilder();
    var log = new LogBridge();
    builder.Logging.ClearProviders().AddProvider(log);
    builder.Services.ConfigureHttpJsonOptions(static json =>
    {
        json.SerializerOptions.IncludeFields = true;
        json.SerializerOptions.RespectNullableAnnotations = true;
    });
    builder.WebHost.UseUrls(settings.address).UseKestrelHttpsConfiguration();
    builder.WebHost.ConfigureKestrel(kestrel =>
    {
        kestrel.AddServerHeader = false;
        kestrel.Limits.MaxRequestBodySize = 16 * 1024;
        if (settings.certificate.certificate == "")
            return;
        var own = new RenewedCertificate(settings.certificate).Check();
        kestrel.ConfigureHttpsDefaults(https =>
        {
            // It wants to hear of one, but would show it alone.
            https.ServerCertificateSelector = (_, _) => own.Present;
            https.OnAuthenticate = (_, shown) => (shown.ServerCertificateContext, shown.ServerCertificateSelectionCallback) = (own.WithAuthorities, null);
        });
    });
    using var app = builder.Build();
    string[] asked = [HttpMethods.Get, HttpMethods.Head];
    TrustProxies(app, settings.proxies);
    app.MapMethods("/live", asked, static () => "");
    using var matchmaker = settings.matchmaker is { } finds ? new Matchmaker(finds) : null;
    matchmaker?.Serve(app);
    using var boards = settings.boards is { } keeps ? new SharedBoards(keeps, storage) : null;
    boards?.Serve(app);
    app.MapMethods("/ready", asked, () => boards is null || boards.IsReady ? Results.Ok() : Results.StatusCode((int)HttpStatusCode.ServiceUnavailable));
    try
    {
        app.Start();
    }
    catch (Exception fault) when (fault is IOException or SocketException)
    {
        throw new StartFailure($"{settings.address} cannot be used: {fault.Message}", fault);
    }
    log.Open();
    Log.Info($"Serves {(matchmaker is null ? "boards" : boards is null ? "the matchmaker" : "matchmaker and boards")} at {settings.address}.");
    app.WaitForShutdown();
    Log.Info("The service has ended.");
}

static void TrustProxies(WebApplication app, List<string> proxies)
{
    if (proxies.Count == 0)
        return;
    var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor };
    options.KnownIPNetworks.Clear();
    options.KnownProxies.Clear();
    foreach (string proxy in proxies)
    {
        if (System.Net.IPNetwork.TryParse(proxy, out var network))
            options.KnownIPNetworks.Add(network);
        else if (IPAddress.TryParse(proxy, out var machine))
            options.KnownProxies.Add(machine);
        else
            throw new StartFailure($"\"{proxy}\" is neither a machine's number nor a network.");
    }
    app.UseForwardedHeaders(options);
}
