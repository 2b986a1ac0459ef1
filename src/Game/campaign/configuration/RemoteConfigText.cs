/*
 * Waits in a routine, restarted on each enabling, until the remote configuration is fetched, then
 * puts the text found under a key into a text element.
 */
namespace Vorax.Campaign;

/// <summary>Shows a text of the remote configuration, once there is one.</summary>
public sealed class RemoteConfigText : Component
{
    public string stringKey = "";
    public ITextElement? textMesh;

    private Routine? updating;

    protected override void OnEnable()
    {
        StopRoutine(updating);
        updating = StartRoutine(UpdateText());
    }

    private IEnumerator<Wait> UpdateText()
    {
        var config = RemoteConfigData.Instance;
        while (!config.isDataFetched)
            yield return Wait.Frame;
        // A null or empty text leaves standing what the element showed before.
        if (textMesh is not null && config.GetString(stringKey) is { Length: > 0 } text)
            textMesh.Text = text;
    }
}
