namespace Vorax.Scenarios;

/// <summary>Carries a scenario's script through all scenes.</summary>
public sealed class ScriptRunner : Component
{
    public static Routine Start(World world, IEnumerator<Wait> steps)
    {
        var carrier = world.Create("Script");
        carrier.KeepAcrossScenes();
        return carrier.Add<ScriptRunner>().StartRoutine(AfterFirstFrame(steps));
    }

    // By then the scene that the scenario asked for has come up.
    private static IEnumerator<Wait> AfterFirstFrame(IEnumerator<Wait> steps)
    {
        yield return Wait.Frame;
        yield return Wait.Run(steps);
    }
}
