/*
 * Shows in a text element how the fetch of the remote configuration went. Each enabling starts a
 * routine that writes a waiting text, looks once a frame whether the data is there, and then
 * writes status and origin once.
 */
using static Vorax.Campaign.RemoteConfigResponse;

namespace Vorax.Campaign;

/// <summary>Says how current the remote configuration is.</summary>
public sealed class RemoteConfigStatusLabel : Component
{
    public ITextElement? textMesh;

    private Routine? updating;

    protected override void OnEnable()
    {
        // A routine left from an earlier enabling would write to the same text, so it ends before
        // the next one starts.
        StopRoutine(updating);
        updating = StartRoutine(UpdateText());
    }

    private IEnumerator<Wait> UpdateText()
    {
        var config = RemoteConfigData.Instance;
        Write("Connecting...");
        while (!config.isDataFetched)
            yield return Wait.Frame;
        Write(Describe(config.configResponse));
    }

    private void Write(string text)
    {
        if (textMesh is not null)
            textMesh.Text = text;
    }

    private static string Describe(RemoteConfigResponse response)
    {
        // None has no arm of its own and reads as "Failed".
        string status = response.status switch
        {
            ConfigRequestStatus.Success => "Success",
            ConfigRequestStatus.Pending => "Pending",
            _ => "Failed",
        };
        // The switch binds tighter than the plus, so only the origin is matched: Success with
        // Cached gives "Success - Using Cached Data".
        return status + response.requestOrigin switch
        {
            ConfigOrigin.Remote => " - Using Latest Data",
            ConfigOrigin.Cached => " - Using Cached Data",
            _ => " - Using Default Data",
        };
    }
}
