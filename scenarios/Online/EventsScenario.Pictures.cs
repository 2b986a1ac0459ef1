namespace Vorax.Scenarios;

public sealed partial class EventsScenario
{
    private IEnumerator<Wait> TakePictures()
    {
        yield break;
    }
}
