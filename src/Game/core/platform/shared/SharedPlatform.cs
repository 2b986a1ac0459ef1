using System.Globalization;
using System.Net;
using System.Security.Cryptography;

namespace Vorax;

/// <summary>
/// Boards that all players share, kept by a service, in front of what this machine offers by itself. A run counts here first and waits
/// until the service answers, however long that takes.
/// </summary>
/// <param name="key">The player's own, in base64: with it he signs his runs.</param>
public sealed class SharedPlatform(LocalPlatform local, Uri service, ulong userID, string userName, string key) : IPlatformServices, IDisposable
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim turn = new(1);
    private readonly CancellationTokenSource end = new();

    public Uri probeAddress { get; } = new(service, "/live");

    public bool knowsFriends => false;

    public bool hasLostAll => local.hasLostAll;

    /// <summary>Sends what has waited since an earlier start, and whatever has to wait from now on.</summary>
    public SharedPlatform Begin()
    {
        _ = Task.Run(async () =>
        {
            while (!end.IsCancellationRequested)
            {
                await SendRuns().ConfigureAwait(false);
                await Task.Delay(Pause, end.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            }
        });
        return this;
    }

    /// <returns>Once the run has arrived, or has to wait.</returns>
    public ValueTask<bool> WriteEntry(string leaderboard, long score, byte[] extraData) => new(Task.Run(async () =>
    {
        bool isBest = await local.WriteEntry(leaderboard, score, extraData, Sign(leaderboard, score, extraData)).ConfigureAwait(false);
        await SendRuns().ConfigureAwait(false);
        return isBest;
    }));

    public ValueTask<LeaderboardPage> GetEntries(string leaderboard, int count, bool friendsOnly, bool centred) => friendsOnly
        ? local.GetEntries(leaderboard, count, friendsOnly, centred)
        : new(Task.Run(async () =>
        {
            string around = centred ? $"&player={userID}" : "";
            string page = string.Create(CultureInfo.InvariantCulture, $"/boards/{Uri.EscapeDataString(leaderboard)}?count={count}{around}");
            var said = new SharedBoardPage();
            Records.Overlay(await WebRequests.Ask(new Uri(service, page)).ConfigureAwait(false), said);
            return said.Read();
        }));

    public ValueTask<IReadOnlyList<AchievementProgress>> GetAllAchievements() => local.GetAllAchievements();

    public ValueTask<AchievementProgress> GetAchievement(string name) => local.GetAchievement(name);

    public ValueTask<bool> Unlock(string achievement) => local.Unlock(achievement);

    public ValueTask<bool> AddCount(string achievement, ulong count) => local.AddCount(achievement, count);

    public ValueTask<bool> JoinChallenge(long challenge) => local.JoinChallenge(challenge);

    public ValueTask<bool> SetRichPresence(RichPresence presence) => local.SetRichPresence(presence);

    public ValueTask<bool> RequestFriend(ulong userID) => local.RequestFriend(userID);

    public void Dispose()
    {
        end.Cancel();
        local.Dispose();
    }

    private string Sign(string leaderboard, long score, byte[] extraData)
    {
        using var player = ECDsa.Create();
        player.ImportPkcs8PrivateKey(Convert.FromBase64String(key), out _);
        var run = new SignedRun { run = $"{Guid.NewGuid()}", board = leaderboard, name = userName, score = score, extraData = Convert.ToBase64String(extraData) };
        run.Sign(player);
        return Records.ToJson(run, isCompact: true);
    }

    // The oldest first. A run that is sent twice, because the answer was lost, counts once.
    private async Task SendRuns()
    {
        await turn.WaitAsync().ConfigureAwait(false);
        try
        {
            while (!end.IsCancellationRequested && await local.FindUnsent().ConfigureAwait(false) is var (number, run))
            {
                await Send(run).ConfigureAwait(false);
                await local.ForgetUnsent(number).ConfigureAwait(false);
            }
        }
        catch (Exception fault) when (fault is IOException or HttpRequestException or OperationCanceledException)
        {
            Log.Debug($"Runs wait for the boards: {fault.Message}");
        }
        finally
        {
            turn.Release();
        }
    }

    private async Task Send(string run)
    {
        try
        {
            await WebRequests.Ask(new Uri(service, "/runs"), run).ConfigureAwait(false);
        }
        catch (HttpRequestException fault) when (fault.StatusCode is HttpStatusCode.BadRequest or HttpStatusCode.Unauthorized or HttpStatusCode.NotFound)
        {
            Log.Warning($"The shared boards do not take a run: {fault.StatusCode}. It counts on this machine.");
        }
    }
}
