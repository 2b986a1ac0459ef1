namespace Vorax.Campaign;

/// <summary>How values came from outside.</summary>
public sealed record RemoteConfigResponse(RemoteConfigResponse.ConfigOrigin requestOrigin, RemoteConfigResponse.ConfigRequestStatus status)
{
    public enum ConfigOrigin
    {
        /// <summary>Nothing but what every value is at first.</summary>
        Default = 0,

        /// <summary>Known from before, or by the calendar.</summary>
        Cached = 1,
        Remote = 2,
    }

    public enum ConfigRequestStatus
    {
        None = 0,
        Failed = 1,
        Success = 2,
        Pending = 3,
    }
}
