using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Boot;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A place to learn to fly: arches, towers and a ring over a misty sea, and something to shoot on the way.</summary>
public static class TrainingGround
{
    public const string Scene = "Training";

    public static readonly Vector3 Start = new(0, 90, 0);

    public static void Build()
    {
        LastingSystems.Ensure(Start);
        var systems = new GameObject("Systems");
        systems.Add<EntityManager>();
        systems.Add<GameManager>().gameMode = GameManager.GameMode.Sandbox;
        systems.Add<SpawnManager>();
        systems.Enter();
        HookPointTemplate.Template.Create(Start + new Vector3(0, 40, 40));
    }
}
