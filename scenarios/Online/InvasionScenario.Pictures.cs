namespace Vorax.Scenarios;

public sealed partial class InvasionScenario
{
    private const float LongestWatch = 30;
    private const int MostWarnings = 3;

    /// <summary>The fight from afar and from its middle, and those who charge, as a player at 200 ms sees them.</summary>
    private IEnumerator<Wait> TakePictures()
    {
        var eye = World.Create("Camera");
        eye.Add<Camera>().Priority = 10;
        var middle = Ground.Home!.box.Center;
        eye.Position = middle + new Vector3(-90, 40, -170);
        eye.LookAt(middle);
        Mark("from afar");
        yield return Wait.Frame;
        eye.Position = middle;
        eye.LookAt(middle + new Vector3(60, 0, 100));
        Mark("from its middle");
        yield return Wait.Frame;
        int taken = 0;
        for (double end = Now + LongestWatch; Now < end && taken < MostWarnings;)
        {
            if (FindWarning() is { } charging)
            {
                taken++;
                Look(eye, charging);
                Mark("warning");
                while (charging is { isAlive: true, warning: AttackSteps.Aims })
                    yield return Wait.Frame;
                yield return Wait.RealSeconds(0.1f);
                Look(eye, charging);
                Mark("charge");
            }
            yield return Wait.Frame;
        }
        eye.Destroy();
    }

    private static GrappleEnemy? FindWarning()
    {
        foreach (var enemy in EntityManager.Instance!.enemies)
        {
            if (enemy is DashingEnemy { isAlive: true, warning: AttackSteps.Aims })
                return enemy;
        }
        return null;
    }

    // From where it wants to go.
    private static void Look(GameObject eye, GrappleEnemy charging)
    {
        eye.Position = charging.Position + charging.Object.Forward * 22 + new Vector3(0, 3, 0);
        eye.LookAt(charging.Position);
    }
}
