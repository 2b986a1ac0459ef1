using System.ComponentModel;
using System.Diagnostics;

namespace Vorax;

/// <summary>
/// What the game may speak to beyond this machine. Whoever runs such services names them in a file beside the player's
/// progress. Empty, as at first: nothing leaves the machine.
/// </summary>
public sealed class ServiceAddresses : ManagedObject
{
    private const string FileName = "Services.json";

    /// <summary>Holds the values of <see cref="RemoteConfigData"/>.</summary>
    public string configuration = "";

    /// <summary>Takes reports of use, from players who have switched them on.</summary>
    public string usageReports = "";

    /// <summary>Takes those that say how the program runs.</summary>
    public string engineReports = "";

    /// <summary>Takes what a crash left behind.</summary>
    public string crashReports = "";

    /// <summary>Tells these services which game reports.</summary>
    public string usageReportKey = "";

    /// <summary>Where players say what they think of the game. Without one nobody is asked.</summary>
    public string reviewPage = "";

    /// <summary>Tells about the online game while it is being tried. Without one nothing in the menu leads there.</summary>
    public string betaPage = "";

    /// <summary>Names of those who build the game. Only their own builds look at them.</summary>
    public List<string> developers = [];

    /// <summary>The broker that knows which online servers have places left.</summary>
    public string matchmaker = "";

    /// <summary>Keeps the boards that all players share. Without one each machine has its own.</summary>
    public string boards = "";

    /// <summary>Name of a machine that can be asked how far away a region is; {0} stands for the region.</summary>
    public string regionEndpoint = "";

    public bool asksForReviews => ReviewPage is not null;

    public bool hasBetaPage => PageAt(betaPage) is not null;

    private Uri? ReviewPage => PageAt(reviewPage);

    public bool takesReports => usageReports != "" || engineReports != "" || crashReports != "";

    public static ServiceAddresses Instance => Get<ServiceAddresses>();

    /// <summary>Null for an address that is empty or none.</summary>
    public static Uri? Parse(string address) => Uri.TryCreate(address, UriKind.Absolute, out var parsed) ? parsed : null;

    private static Uri? PageAt(string address) => Parse(address) is { Scheme: "https" } page ? page : null;

    public void OpenReviewPage() => Open(ReviewPage);

    public void OpenBetaPage() => Open(PageAt(betaPage));

    /// <summary>In the player's own browser.</summary>
    private static void Open(Uri? page)
    {
        if (page is null)
            return;
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Exception fault) when (fault is Win32Exception or InvalidOperationException)
        {
            Log.Warning($"No browser opens {page}: {fault.Message}");
        }
    }

    protected override void Initialize() => World.Current.Storage.Load(FileName, () => this);
}
