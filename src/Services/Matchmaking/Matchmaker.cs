using System.Buffers.Text;
using System.Net;
using System.Security.Cryptography;
using Vorax.Engine;
using Vorax.Multiplayer;
using ConnectionInfo = Vorax.Multiplayer.ConnectionInfo;

namespace Vorax.Services.Matchmaking;

/// <summary>
/// Finds players a place on a server. It remembers nothing of them: what it has to know again, each carries along, sealed. So any
/// number of copies can stand side by side.
/// </summary>
internal sealed class Matchmaker : IDisposable
{
    private const int PlacesPerMinute = 20;

    /// <summary>Of the allocators, who serve a whole region: 20 players behind one address may look for a place at a time.</summary>
    private const int QuestionsPerMinute = 240;
    private const int WordBytes = 12;
    private const string Searching = "SEARCHING";

    /// <summary>So long an answer may take; the game waits a little longer.</summary>
    private static readonly TimeSpan LongestSearch = TimeSpan.FromSeconds(4);

    /// <summary>So long a place that was just promised needs no second look.</summary>
    private const int SecondsOfPromise = 10;

    /// <summary>Who found nothing for so long is told.</summary>
    private const int LongestWait = 180;

    private readonly IReadOnlyList<Allocator> allocators;
    private readonly PlaceFinder finder;
    private readonly SealedWishes wishes;
    private readonly TicketSigner signer;
    private readonly ECDsa key;
    private readonly MinuteLimit<IPAddress> limit = new(PlacesPerMinute);
    private readonly MinuteLimit<IPAddress> questions = new(QuestionsPerMinute);
    private readonly Version newest;

    public Matchmaker(MatchmakerSettings settings)
    {
        if (settings.regions.Count == 0)
            throw new StartFailure("The matchmaker needs a region with an allocator.");
        if (!Version.TryParse(settings.newestVersion, out newest!))
            throw new StartFailure($"The matchmaker needs the newest version of the game, such as 1.0.0, not \"{settings.newestVersion}\".");
        wishes = new SealedWishes(KeyFiles.Read(settings.sealKey));
        key = KeyFiles.ReadSigner(settings.ticketKey);
        signer = new TicketSigner(key);
        var own = settings.client.certificate == "" ? null : new RenewedCertificate(settings.client).Check();
        allocators = [.. settings.regions.Select(region => new Allocator(region, own, settings.authority))];
        finder = new PlaceFinder(allocators);
    }

    public void Serve(WebApplication app)
    {
        finder.Rehearse().Wait();
        app.MapPost("/tickets", Start);
        app.MapGet("/tickets/{id}", Describe);
    }

    public void Dispose()
    {
        foreach (var allocator in allocators)
            allocator.Dispose();
        key.Dispose();
    }

    // A place is looked for at once, so that the first question has its answer: the game asks only every five seconds.
    private async Task<IResult> Start(MatchmakingRequest request, HttpContext context)
    {
        string word = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(WordBytes));
        if (Wish.Read(request, word, DateTimeOffset.UtcNow) is not { } wish)
            return Results.BadRequest();
        using var end = Limit(context);
        var caller = Callers.Of(context);
        var (place, _) = questions.Take(caller) ? await FindNew(wish, caller, end.Token) : default;
        return Results.Ok(new { ticketId = wishes.Seal(wish with { Place = place }) });
    }

    private async Task<IResult> Describe(string id, HttpContext context)
    {
        if (wishes.Open(id) is not { } wish)
            return Results.NotFound();
        long now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        long age = now - wish.AskedAt;
        if (wish.Place is { } promised && age <= SecondsOfPromise)
            return Complete(wish, promised, wish.AskedAt);
        var caller = Callers.Of(context);
        if (!questions.Take(caller))
            return Results.Ok(new MatchmakingTicket { status = Searching });
        using var end = Limit(context);
        if (await finder.FindOwn(wish, end.Token) is { } own)
            return Complete(wish, own, now);
        var (place, refusal) = await FindNew(wish, caller, end.Token);
        if (place is not null)
            return Complete(wish, place, now);
        if (refusal is null && IsOld(wish))
            refusal = MatchmakingTicket.Update;
        if (refusal is null && age > LongestWait)
            refusal = MatchmakingTicket.Full;
        return Results.Ok(refusal is null
            ? new MatchmakingTicket { status = Searching }
            : new MatchmakingTicket { status = "FAILED", statusMessage = refusal });
    }

    /// <returns>Also why it makes no sense to go on looking, if that is clear.</returns>
    private async Task<(Place? Place, string? Refusal)> FindNew(Wish wish, IPAddress caller, CancellationToken end)
    {
        if (!limit.Take(caller))
            return (null, null);
        Place? place;
        string? refusal = null;
        if (wish.Address == "")
            place = await finder.FindNew(wish, end);
        else
        {
            (place, bool isFull) = await finder.FindAt(wish, end);
            refusal = place is not null ? null : isFull ? MatchmakingTicket.Full : MatchmakingTicket.Unknown;
        }
        if (place is null)
            limit.GiveBack(caller);
        return (place, refusal);
    }

    private static CancellationTokenSource Limit(HttpContext context)
    {
        var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
        end.CancelAfter(LongestSearch);
        return end;
    }

    private IResult Complete(Wish wish, Place place, long promisedAt) => Results.Ok(new MatchmakingTicket
    {
        status = MatchmakingManager.Completed,
        gameSessionConnectionInfo = new ConnectionInfo
        {
            ipAddress = place.Address, port = place.Port, playerSessionId = signer.Sign(place.Server, wish.Word, promisedAt),
        },
    });

    private bool IsOld(Wish wish) => !Version.TryParse(wish.Version, out var his) || his < newest;
}
