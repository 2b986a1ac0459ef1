/*
 * Runs one web application on many loopback ports and tells by the port of a connection whom it is
 * meant for. The single HTTPS port leads to the `AllocatorCopy` objects in turn, each plain HTTP
 * port to the `Sidecar` of one game server. All of them work on the same `Store`, where allocators
 * compete with each other and with the sidecars. Ports are opened once in the constructor and then
 * lent out by `AddSidecar` and taken back by `RemoveSidecar`.
 */
using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Vorax.Scenarios.Cluster;

/// <summary>
/// Speaks as a cluster does that runs game servers with Agones 1.56: allocators behind one address, and a sidecar for each server.
/// It keeps their rules, the inconvenient ones above all.
/// </summary>
public sealed class ClusterStandIn : IDisposable
{
    private const int AllocatorCopies = 3;
    /// <summary>
    /// Also the limit of servers at a time, since listeners are opened before the start and none is
    /// added later.
    /// </summary>
    private const int SidecarPorts = 100;

    /// <summary>As the page on deploying sets it.</summary>
    private static readonly TimeSpan UsualBatchWait = TimeSpan.FromSeconds(0.1);

    private readonly WebApplication app;
    private readonly CancellationTokenSource end = new();
    private readonly ConcurrentDictionary<int, Sidecar> sidecars = [];
    /// <summary>
    /// Ports without a sidecar. A port is either here or a key in `sidecars`, apart from the moment
    /// it moves.
    /// </summary>
    private readonly ConcurrentQueue<int> freePorts;
    private readonly AllocatorCopy[] allocators;
    private readonly int allocatorPort;
    private int asked;

    /// <param name="batchWait">How long allocators gather questions; none: as long as in a cluster of ours.</param>
    public ClusterStandIn(ClusterKeys keys, TimeSpan? batchWait = null)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // The usual one would keep the signals for itself that shall end the whole program.
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        // The slim builder comes without HTTPS support, so it is added here.
        builder.WebHost.UseKestrelHttpsConfiguration().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, 0, listen => listen.UseHttps(keys.Server, https =>
            {
                https.ClientCertificateMode = ClientCertificateMode.RequireCertificate;
                // Accepts exactly the certificate in the client file and ignores the findings on
                // its chain; another one from the same authority is turned away.
                https.ClientCertificateValidation = (shown, _, _) => shown.ExportCertificatePem() == File.ReadAllText(keys.ClientCertificate);
            }));
            // Port 0 lets the system choose a free one, so the numbers are known only after the
            // start.
            for (int i = 0; i < SidecarPorts; i++)
                kestrel.Listen(IPAddress.Loopback, 0);
        });
        app = builder.Build();
        app.Run(Answer);
        app.Start();
        // Must follow `Start`, which puts the real ports in place of the zeros. The scheme then
        // separates the one allocator port from those for sidecars.
        var ports = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Select(static address => new Uri(address)).ToList();
        allocatorPort = ports.Find(static address => address.Scheme == "https")!.Port;
        freePorts = new(ports.Where(static address => address.Scheme == "http").Select(static address => address.Port));
        allocators = [.. Enumerable.Range(0, AllocatorCopies).Select(_ => new AllocatorCopy(Store, batchWait ?? UsualBatchWait, end.Token))];
        foreach (var allocator in allocators)
            _ = Task.Run(allocator.Run);
    }

    public ClusterStore Store { get; } = new();

    public string AllocatorAddress => $"https://localhost:{allocatorPort}";

    /// <returns>The sidecar and the port on which its server finds it.</returns>
    public (Sidecar Sidecar, int Port) AddSidecar(string server)
    {
        if (!freePorts.TryDequeue(out int port))
            throw new InvalidOperationException("More servers at a time than this stand-in has sidecars.");
        // The entry is set before the port is returned, so a server started with it finds its
        // sidecar from the first call.
        return (sidecars[port] = new Sidecar(Store, server), port);
    }

    public void RemoveSidecar(int port)
    {
        // Only a successful removal gives the port back. A second call for it does nothing;
        // otherwise it would be queued twice and lent to two servers.
        if (sidecars.TryRemove(port, out _))
            freePorts.Enqueue(port);
    }

    public void Dispose()
    {
        // Ends the loops of the allocators first. The token below is cancelled from the outset, so
        // the stop does not wait for open requests.
        end.Cancel();
        app.StopAsync(new CancellationToken(canceled: true)).Wait();
        ((IDisposable)app).Dispose();
    }

    private Task Answer(HttpContext context)
    {
        if (context.Connection.LocalPort != allocatorPort)
            return sidecars.TryGetValue(context.Connection.LocalPort, out var sidecar) ? sidecar.Answer(context) : Gone(context);
        // Takes turns: the first requests go to copies 1, 2, 0. The cast matters when the counter
        // overflows: -2147483648 % 3 is -2, no valid index, while as uint it gives 2.
        return context.Request.Path == "/gameserverallocation"
            ? allocators[(uint)Interlocked.Increment(ref asked) % AllocatorCopies].Answer(context)
            : Sidecar.Refuse(context, 404, 5, "Not Found");
    }

    /// <summary>
    /// Both tasks are complete from the start, so the host waits for nothing and runs from `Start`
    /// until `Dispose`.
    /// </summary>
    private sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }

    private static Task Gone(HttpContext context)
    {
        // On a port whose server is gone the caller sees a broken connection, not an HTTP error.
        context.Abort();
        return Task.CompletedTask;
    }
}
