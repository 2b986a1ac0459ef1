using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>The place where all meet.</summary>
public sealed class HubScenario : Scenario
{
    public override string Name => "hub";

    public override string About => "the hub: five worlds about one bowl, from all sides";

    public override float Seconds => 60;

    public override void Build() => FreeArena.Load(World, FiveWorlds.Arena);

    public override IEnumerator<Wait> Script()
    {
        var arena = FiveWorlds.Arena;
        yield return Wait.Seconds(1);
        var eye = World.Create("Eye");
        eye.Add<Camera>().Priority = 100;
        yield return Wait.Run(Show(eye, "start", new Vantage(arena.Start + new Vector3(0, 1.4f, 0), new Vector3(0, 110, 0))));
        foreach (var (moment, vantage) in arena.Views)
            yield return Wait.Run(Show(eye, moment, vantage));
        yield return Wait.Run(Show(eye, "menu", arena.Vantage));
    }

    private IEnumerator<Wait> Show(GameObject eye, string moment, Vantage vantage)
    {
        eye.SetPose(vantage.Place, Maths.LookRotation(vantage.Sight - vantage.Place));
        yield return Wait.Frame;
        Mark(moment);
        yield return Wait.Frame;
    }
}
