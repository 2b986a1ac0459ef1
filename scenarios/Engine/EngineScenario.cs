namespace Vorax.Scenarios;

/// <summary>
/// A garden of moving sculptures at dusk: everything that the engine can do, at once. Marbles fall through a tree of
/// chimes and ride up again, pendulums drift in and out of step, a mobile turns in the wind, lanterns rise, and flowers turn
/// after a dragon that flies by.
/// </summary>
public sealed partial class EngineScenario : Scenario
{
    private const float WarmUp = 14;
    private const float EarthGravity = 9.81f;

    public override string Name => "engine";

    public override string About => "a garden of moving sculptures at dusk, and what the engine costs";

    public override float Seconds => 60;

    public override bool MeasuresSpeed => true;

    public override void Build()
    {
        World.Physics.Gravity = new Vector3(0, -EarthGravity, 0);
        ShowDusk();
        BuildGround();
        BuildChimeTree();
        BuildPendulums();
        BuildMobile();
        BuildLanterns();
        BuildDragon();
        BuildFlowers();
        PlaceSign(TreeSign, "CHIME TREE", "every plate has its note");
        PlaceSign(PendulumSign, "PENDULUMS", "in step again after fifty seconds");
        PlaceSign(MobileSign, "MOBILE", "the wind does the rest");
        PlaceCamera();
    }

    public override IEnumerator<Wait> Script()
    {
        Mark("first light");
        yield return Wait.Seconds(WarmUp);
        Mark("garden");
        yield return Wait.Frame;
        LookAt(new Vector3(-4.5f, 7.5f, -8.5f), new Vector3(0.3f, 5.4f, 0));
        yield return Wait.Frame;
        Mark("chimes");
        yield return Wait.Frame;
        LookAt(new Vector3(-14.4f, 3.2f, -8.2f), new Vector3(-11.6f, 4.4f, 4));
        yield return Wait.Frame;
        Mark("pendulums");
        yield return Wait.Frame;
        LookAt(new Vector3(4.5f, 3.2f, -8.5f), new Vector3(10, 6.4f, 2));
        yield return Wait.Frame;
        Mark("mobile");
        yield return Wait.Frame;
        LookAt(FlowerBed + new Vector3(-1, 2, -13), FlowerBed + new Vector3(-1.5f, 6.4f, 0));
        yield return Wait.Until(() => dragon.Position.Z < 1 && Vector3.Distance(dragon.Position, FlowerBed) < 11);
        Mark("flowers");
        yield return Wait.Frame;

        LookAt(Entrance, Middle);
        var meter = Measure();
        yield return Wait.Until(() => World.Clock.Time >= InStepAgain);
        ReportGarden(meter.Read());
        CheckPendulums();
        Mark("in step again");
    }
}
