using System.Net;
using System.Text.Json;
using System.Text.Json.Serialization;
using Vorax.Engine;

namespace Vorax.Services;

/// <summary>What whoever runs the service wants of it. Keys and certificates are files that are named here, never values.</summary>
internal sealed class ServiceSettings
{
    /// <summary>Where it listens.</summary>
    public string address = "http://127.0.0.1:8080";

    /// <summary>For an https address: both in PEM. They may be renewed while the service runs.</summary>
    public CertificateFiles certificate = new();

    /// <summary>Numbers of machines, or networks such as 10.0.0.0/8, whose word on who is asking counts.</summary>
    public List<string> proxies = [];

    /// <summary>None: this service finds no servers.</summary>
    public MatchmakerSettings? matchmaker;

    /// <summary>None: this service keeps no boards.</summary>
    public BoardSettings? boards;

    private static readonly JsonSerializerOptions Strict = new(JsonSerializerDefaults.Web)
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public static ServiceSettings Read(string path)
    {
        try
        {
            var settings = JsonSerializer.Deserialize<ServiceSettings>(File.ReadAllText(path), Strict) ?? throw new JsonException("It is empty.");
            if (settings.matchmaker is null && settings.boards is null)
                throw new StartFailure($"{path} switches on neither the matchmaker nor the boards.");
            settings.CheckAddress();
            return settings;
        }
        catch (JsonException fault) when (fault.Path is ['$', '.', .. var setting])
        {
            throw new StartFailure($"{path} cannot be used: \"{setting}\" is no setting, or has a value that it cannot have.", fault);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            throw new StartFailure($"{path} cannot be used: {fault.Message}", fault);
        }
    }

    // What the web server says of these would take a page.
    private void CheckAddress()
    {
        if (!IsAddress(address, out bool isSecure))
            throw new StartFailure($"\"{address}\" is no address to listen at: one looks like http://127.0.0.1:8080 or https://*:8443.");
        if (isSecure && certificate.certificate == "")
            throw new StartFailure($"{address} needs a certificate: name its two files in the settings, or listen at an http address.");
    }

    private static bool IsAddress(string text, out bool isSecure)
    {
        isSecure = false;
        try
        {
            var parsed = BindingAddress.Parse(text);
            isSecure = parsed.Scheme == Uri.UriSchemeHttps;
            return (isSecure || parsed.Scheme == Uri.UriSchemeHttp) && parsed.Port <= IPEndPoint.MaxPort && parsed.PathBase == "";
        }
        catch (FormatException)
        {
            return false;
        }
    }
}

internal sealed class CertificateFiles
{
    public string certificate = "";
    public string key = "";
}

internal sealed class MatchmakerSettings
{
    public List<RegionSettings> regions = [];

    /// <summary>What the allocators want to see.</summary>
    public CertificateFiles client = new();

    /// <summary>Who vouches for the allocators, in PEM; none: those whom this machine trusts anyway.</summary>
    public string authority = "";

    /// <summary>The private key by which tickets are signed, in PEM. The game servers have the public one.</summary>
    public string ticketKey = "";

    /// <summary>32 random bytes or more, the same for all copies of the service.</summary>
    public string sealKey = "";

    /// <summary>Who has an older one and gets no place reads that he should update.</summary>
    public string newestVersion = "";
}

internal sealed class RegionSettings
{
    /// <summary>As players name it when they tell how far away it is.</summary>
    public string name = "";
    public string allocator = "";

    [JsonPropertyName("namespace")]
    public string space = "default";
}

internal sealed class BoardSettings
{
    /// <summary>A JSON document that says which level the week has; none: the calendar says it.</summary>
    public string configuration = "";
}
