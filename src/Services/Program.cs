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

      remove BOARD PLAYER    takes an entry off a board, also while the service runs
      remove BOARD --above SCORE    takes off all entries with more points
    """;

const string RemoveWord = "remove";
const string AboveOption = "above";

return GameProgram.Run(args, args.Contains(RemoveWord) ? "vorax-services-remove" : "vorax-services", Help, flags: [], settings: ["settings", AboveOption], Run);

static void Run(CommandLine line, Storage storage)
{
    switch (line.Words)
    {
        case []:
            Serve(ServiceSettings.Read(line.Text("settings") ?? throw new BadOption("The option --settings is missing; --help shows all.")), storage);
            break;
        case [RemoveWord, string board, string player]:
            Operator.Remove(storage, board, player);
            break;
        case [RemoveWord, string board] when line.Text(AboveOption) is { } score:
            Operator.RemoveAbove(storage, board, score);
            break;
        default:
            throw new BadOption($"\"{line.Words[0]}\" is no command; --help shows all.");
    }
}

static void Serve(ServiceSettings settings, Storage storage)
{
    var builder = WebApplication.CreateSlimBuilder();
    builder.Logging.ClearProviders().AddProvider(new LogBridge());
    // Why it cannot start is told below, in one sentence.
    foreach (string category in (string[])["Microsoft.Extensions.Hosting.Internal.Host", "Microsoft.AspNetCore.Server.Kestrel"])
        builder.Logging.AddFilter(category, Microsoft.Extensions.Logging.LogLevel.None);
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
        kestrel.ConfigureHttpsDefaults(https => https.ServerCertificateSelector = (_, _) => own.Present);
    });
    using var app = builder.Build();
    TrustProxies(app, settings.proxies);
    app.MapGet("/live", static () => "");
    using var matchmaker = settings.matchmaker is { } finds ? new Matchmaker(finds) : null;
    matchmaker?.Serve(app);
    using var boards = settings.boards is { } keeps ? new SharedBoards(keeps, storage) : null;
    boards?.Serve(app);
    app.MapMethods("/ready", [HttpMethods.Get, HttpMethods.Head], () => boards is null || boards.IsReady ? Results.Ok() : Results.StatusCode((int)HttpStatusCode.ServiceUnavailable));
    try
    {
        app.Start();
    }
    catch (Exception fault) when (fault is IOException or SocketException)
    {
        throw new StartFailure($"{settings.address} cannot be used: {fault.Message}", fault);
    }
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
