using Vorax.Engine;

namespace Vorax.Scenarios;

// What shoots back.
public sealed partial class ArsenalScenario
{
    private IEnumerator<Wait> ShowShooters()
    {
        yield break;
    }

    private IEnumerator<Wait> DodgeShooters()
    {
        yield break;
    }
}
