using System.Collections.Concurrent;
using System.Net;
using System.Text;

namespace Vorax.Tests.Online;

/// <summary>Speaks as the Agones sidecar does, and remembers in order what it was told.</summary>
internal sealed class SidecarStandIn : IDisposable
{
    private const string GameServer = """
        {"result":{"object_meta":{"name":"vorax-abc","annotations":{"vorax/matchmaker-data":"DATA"}},"status":{"state":"STATE","address":"10.0.0.1","ports":[]}}}
        """;

    private readonly HttpListener listener = new();
    private readonly BlockingCollection<string> events = [];

    public SidecarStandIn(int port)
    {
        listener.Prefixes.Add($"http://localhost:{port}/");
        listener.Start();
        Task.Run(Serve);
    }

    public ConcurrentQueue<string> Heard { get; } = [];

    public int HealthReports;

    public void Tell(string state, string matchmakerData) =>
        events.Add(GameServer.Replace("STATE", state).Replace("DATA", matchmakerData.Replace("\"", "\\\"")));

    public void Dispose()
    {
        events.CompleteAdding();
        listener.Close();
    }

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext request;
            try
            {
                request = await listener.GetContextAsync();
            }
            catch (Exception fault) when (fault is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            if (request.Request.Url!.AbsolutePath == "/watch/gameserver")
                _ = Task.Run(() => Stream(request.Response));
            else
                Answer(request);
        }
    }

    private void Answer(HttpListenerContext context)
    {
        using var body = new StreamReader(context.Request.InputStream);
        string path = context.Request.Url!.AbsolutePath;
        if (path == "/health")
            Interlocked.Increment(ref HealthReports);
        else
            Heard.Enqueue($"{context.Request.HttpMethod} {path} {body.ReadToEnd()}");
        context.Response.Close("{}"u8.ToArray(), willBlock: false);
    }

    private void Stream(HttpListenerResponse response)
    {
        response.SendChunked = true;
        foreach (string line in events.GetConsumingEnumerable())
        {
            response.OutputStream.Write(Encoding.UTF8.GetBytes(line + "\n"));
            response.OutputStream.Flush();
        }
    }
}
