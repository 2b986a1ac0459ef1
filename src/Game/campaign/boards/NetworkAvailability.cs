namespace Vorax.Campaign;

/// <summary>Tells whether the platform's services can be reached before somebody waits for them.</summary>
public static class NetworkAvailability
{
    private const float networkTestFrequency = 60;

    private static Probe Last => World.Current.Shared<Probe>();

    /// <summary>A good answer holds for a while; a bad one is asked for again each time.</summary>
    public static IEnumerator<Wait> GetNetworkAvailability(Action<bool> syncResult)
    {
        if (PlatformManager.Instance is not { services: { } services })
        {
            syncResult(false);
            yield break;
        }
        if (services.probeAddress is not { } address || (Last.Result && World.Current.Clock.Time < Last.Time + networkTestFrequency))
        {
            syncResult(true);
            yield break;
        }
        var test = WebRequests.IsThere(address);
        yield return Wait.For(test);
        Last.Result = test.IsCompletedSuccessfully && test.Result;
        Last.Time = World.Current.Clock.Time;
        syncResult(Last.Result);
    }

    private sealed class Probe
    {
        public double Time;
        public bool Result;
    }
}
