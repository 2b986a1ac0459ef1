namespace Vorax.Campaign;

public static class NetworkUtilities
{
    private const int LargestPicture = 1_000_000;

    /// <summary>A picture from an address that anybody may have named. None when it is not there, too large or no picture.</summary>
    public static async Task<Texture?> GetRemoteTexture(string url)
    {
        // The world may be another one by the time the answer comes.
        var read = World.Current.Drawing.ReadPicture;
        if (read is null || ServiceAddresses.Parse(url) is not { } address)
            return null;
        try
        {
            return read(await WebRequests.Download(address, LargestPicture).ConfigureAwait(false));
        }
        catch (Exception fault) when (fault is IOException or HttpRequestException or OperationCanceledException)
        {
            Log.Info($"{fault.Message}, URL:{url}");
            return null;
        }
    }
}
