/*
 * Creates the CrashReporter, keeps its scene, level, wave and running time up to date, and sends
 * the report that an earlier run left in storage. The reporter has to be created first in OnStart,
 * since the scene handler and the timer write to it.
 */
using System.Globalization;

namespace Vorax.Campaign;

/// <summary>Keeps the crash reporter informed of where the player is. What the last crash left is sent, if he allows it.</summary>
public sealed class CrashReportManager : Component
{
    private const float Interval = 10;
    private const string SentFile = "Crash sent.txt";

    private CrashReporter reporter = null!;

    protected override void OnStart()
    {
        reporter = new CrashReporter(World.Storage);
        reporter.SetUserMetadata("product_name", Build.Product);
        // The present scene was loaded before the subscription below, so it is entered by hand.
        OnSceneLoaded(World.Scenes.ActiveName);
        World.Scenes.Loaded += OnSceneLoaded;
        CallRepeatedly(SetIntervalMetadata, 0, Interval);
        SendLast();
    }

    protected override void OnDestroy()
    {
        World.Scenes.Loaded -= OnSceneLoaded;
        reporter?.Dispose();
    }

    /// <summary>
    /// Refreshed every 10 seconds, so the time in a report can lag by about that much.
    /// </summary>
    private void SetIntervalMetadata() =>
        reporter.SetUserMetadata("seconds_since_startup", Clock.UnscaledTime.ToString("0", CultureInfo.InvariantCulture));

    private void OnSceneLoaded(string scene)
    {
        reporter.SetUserMetadata("scene", scene);
        // Emptied first, so that a crash in a scene without a match does not name the level and
        // wave of the one before.
        reporter.SetUserMetadata("level", "");
        reporter.SetUserMetadata("wave", "");
        if (GameManager.Instance is { } match)
            match.OnGameStart += level => reporter.SetUserMetadata("level", level?.levelName ?? "");
        if (SpawnManager.Instance is { } spawner)
            spawner.OnWaveStart += (_, waveIndex) => reporter.SetUserMetadata("wave", waveIndex.ToString(CultureInfo.InvariantCulture));
    }

    private void SendLast()
    {
        if (!GameSettingsManager.usageReportsActive || PlatformManager.Instance is not { } platform
            || ServiceAddresses.Parse(ServiceAddresses.Instance.crashReports) is not { } address
            || World.Storage.Read(CrashReporter.FileName) is not { Length: > 0 } report)
            return;
        platform.Ask(new ValueTask<bool>(Send(address, report)), answer =>
        {
            // After a failure the file stays and the next start can try again; it is deleted only
            // once the report is sent and a copy is written.
            if (answer.isError)
                return;
            World.Storage.Write(SentFile, report);
            World.Storage.Delete(CrashReporter.FileName);
        }, this);
    }

    private static async Task<bool> Send(Uri address, string report)
    {
        await WebRequests.Send(address, AnalyticsService.ToJson(new Dictionary<string, string> { ["report"] = report })).ConfigureAwait(false);
        // A failed send does not return false: it throws, and the task given to Ask fails.
        return true;
    }
}
