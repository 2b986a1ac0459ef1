/*
 * Sets the stage for the horde tests and decides which of them run. Script loads the score, the
 * player, a pilot on the player and a separate camera, and then either shows kinds, squads and
 * streams or goes through the checks and measurements. The other routines rely on player, pilot
 * and eye being set by then. LookFrom moves the camera for pictures, and LookAsPlayer switches it
 * off so that the player's view shows.
 */
using Vorax.Content.Arenas;

namespace Vorax.Scenarios;

/// <summary>Streams, squads, brains and those who change a fight: how they behave, what they cost and how they look.</summary>
public sealed partial class HordesScenario : Scenario
{
    /// <summary>Of the pilot's course above its ground.</summary>
    private const float CourseHeight = 52;

    private GrapplePlayer player = null!;
    private StuntPilot pilot = null!;
    private GameObject eye = null!;

    public override string Name => "hordes";

    public override string About => "streams, squads, brains and the enemies that change a fight";

    public override float Seconds => 600;

    public override bool MeasuresSpeed => true;

    private static Vector3 Middle => OilRig.Arena.SpawnBounds.Center;

    public override void Build() => FreeArena.Load(World, OilRig.Arena);

    public override IEnumerator<Wait> Script()
    {
        yield return Wait.Seconds(0.5f);
        SpawnManager.Instance!.spawnBounds = OilRig.Arena.SpawnBounds;
        // Has to exist before CheckStreams, which reads the score through ScoreManager.Instance.
        World.Create("Score").Add<ScoreManager>();
        player = EntityManager.Instance!.player!;
        pilot = player.Object.Add<StuntPilot>();
        pilot.Offset = Middle - new Vector3(0, CourseHeight, 0);
        eye = World.Create("Camera");
        // Meant to outrank the player's camera for as long as eye is active.
        eye.Add<Camera>().Priority = 10;
        if (!Measures)
        {
            yield return Wait.Run(ShowKinds());
            yield return Wait.Run(ShowSquads());
            yield return Wait.Run(ShowStreams());
            yield break;
        }
        yield return Wait.Run(CheckStreams());
        yield return Wait.Run(CompareChases());
        yield return Wait.Run(CheckSquads());
        // Comes after the checks of behaviour and before both fights that are measured.
        FillPools();
        yield return Wait.Run(MeasureMixed());
        yield return Wait.Run(Slaughter());
    }

    /// <summary>
    /// Turns the camera along target - place, so the two must not be the same point.
    /// </summary>
    private void LookFrom(Vector3 place, Vector3 target) => eye.SetPose(place, Maths.LookRotation(target - place));

    /// <summary>The player's own eyes.</summary>
    private void LookAsPlayer(bool own) => eye.SetActive(!own);
}
