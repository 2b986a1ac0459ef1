/*
 * Loads the oil rig and sets one camera on eight fixed views in turn, marking each by name. Build
 * registers and loads the arena; Script then makes the eye, waits a second and runs Show once for
 * each view, one after the other.
 */
using System.Numerics;
using Vorax.Content.Arenas;
using Vorax.Engine;

namespace Vorax.Scenarios;

/// <summary>What a player sees of each arena, from the first look to the fastest line.</summary>
public sealed class ArenasScenario : Scenario
{
    private GameObject eye = null!;

    public override string Name => "arenas";

    public override string About => "views of the arenas: from the start, the heights, just above the ground";

    public override void Build()
    {
        World.Scenes.Register(OilRig.Arena.Name, OilRig.Arena.Build);
        World.Scenes.Load(OilRig.Arena.Name);
    }

    public override IEnumerator<Wait> Script()
    {
        eye = World.Create("Eye");
        eye.KeepAcrossScenes();
        eye.Add<Camera>().Priority = 100;
        yield return Wait.Seconds(1);
        yield return Wait.Run(Show("start", OilRig.Arena.Start + new Vector3(0, 1.4f, 0), new(0, 110, 0)));
        yield return Wait.Run(Show("high", new(-140, 200, -120), new(40, 95, 90)));
        yield return Wait.Run(Show("low", new(30, 9, -150), new(-10, 40, 40)));
        yield return Wait.Run(Show("back", new(60, 130, 290), new(-20, 100, -60)));
        yield return Wait.Run(Show("side", new(-300, 90, -40), new(60, 110, 60)));
        yield return Wait.Run(Show("under", new(-30, 40, -60), new(10, 78, 60)));
        yield return Wait.Run(Show("menu", OilRig.Arena.Vantage.Place, OilRig.Arena.Vantage.Sight));
        yield return Wait.Run(Show("above", new(0, 700, -420), new(0, 0, -10)));
    }

    /// <summary>
    /// Sight is a point and not a direction, and must differ from place. For "high" the eye looks
    /// along (40, 95, 90) - (-140, 200, -120) = (180, -105, 210).
    /// </summary>
    private IEnumerator<Wait> Show(string moment, Vector3 place, Vector3 sight)
    {
        eye.SetPose(place, Maths.LookRotation(sight - place));
        // One frame passes with the new pose before the mark, and one after it before the next
        // view moves the eye.
        yield return Wait.Frame;
        Mark(moment);
        yield return Wait.Frame;
    }
}
