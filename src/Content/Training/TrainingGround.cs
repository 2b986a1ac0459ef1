using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Arenas;
using Vorax.Content.Boot;
using Vorax.Content.Enemies;
using Vorax.Content.Player;
using Vorax.Engine;

namespace Vorax.Content.Training;

/// <summary>A place to learn to fly: arches, towers and a ring over a misty sea, and something to shoot on the way.</summary>
public static class TrainingGround
{
    public const string Scene = "Training";
    public const AudioManager.MusicEvents Music = AudioManager.MusicEvents.Music_Play_Tutorial_Music;

    public static readonly Vector3 Start = TrainingLayout.Start;

    private static readonly Material Rock = new(Shaders.Lit, "Rock");
    private static readonly Material Lamps = new Material(Shaders.Unlit, "Lamps").With(Shaders.BaseColor, TrainingColors.Gold.Lit(2.2f));

    public static void Build()
    {
        LastingSystems.Ensure(Start);
        BuildRules();
        BuildPlace();
        BuildTargets();
    }

    /// <summary>The place alone, without anything to do in it.</summary>
    public static void BuildPlace()
    {
        TrainingAir.Build();
        BuildLand();
        BuildRing();
        HookPointTemplate.Hang(TrainingLayout.HookPoints);
    }

    private static void BuildRules()
    {
        var rules = new GameObject("Rules");
        rules.Add<EntityManager>();
        rules.Add<GameManager>().gameMode = GameManager.GameMode.Sandbox;
        var start = new GameObject("Start", rules) { LocalPosition = Start };
        start.Add<FreeFlight>();
        rules.Add<SpawnManager>().playerRespawnFallbackTransform = start;
        var music = rules.Add<MusicEvent>();
        music.music = Music;
        music.triggerOnStart = true;
        var pools = rules.Add<PreloadOnStart>();
        pools.Add(TrainingTargetTemplate.Template, TrainingLayout.TargetCourses.Length);
        pools.Add(Splash.Template, 1);
        PlayerRig.Preload(pools);
        rules.Enter();
        var sea = new GameObject("Deep water") { LocalPosition = new Vector3(0, 2, 0) };
        sea.Add<DeepWater>().splashPrefab = Splash.Template;
        sea.Enter();
    }

    private static void BuildLand()
    {
        int seed = 1;
        foreach (var (place, width) in TrainingLayout.Islands)
            Put(TrainingForms.Island(seed++), place, new Vector3(width, width * 0.9f, width), turn: seed * 67);
        foreach (var (z, halfWidth, height) in TrainingLayout.Arches)
            Put(TrainingForms.Arch(halfWidth, height, 11, seed++), new Vector3(0, 0, z), Vector3.One);
        foreach (var place in TrainingLayout.Towers)
            PutTower(place, 285, 13);
        PutTower(TrainingLayout.Lighthouse, 340, 16);
        var fairway = new GameObject("Fairway");
        fairway.Add<MeshRenderer>().Show(TrainingForms.Fairway(2400, 44, 52), Lamps);
        fairway.Enter();
    }

    private static void PutTower(Vector3 place, float height, float radius)
    {
        var tower = Put(TrainingForms.Tower(height, radius), place, Vector3.One);
        new GameObject("Lights", tower).Add<MeshRenderer>().Show(TrainingForms.TowerLights(height, radius), Lamps);
    }

    private static void BuildRing()
    {
        var ring = Put(TrainingForms.Ring(TrainingLayout.RingRadius, 24), TrainingLayout.Ring, Vector3.One);
        new GameObject("Light", ring).Add<MeshRenderer>().Show(TrainingForms.RingLight(TrainingLayout.RingRadius - 4.6f), Lamps);
    }

    private static GameObject Put(Mesh mesh, Vector3 place, Vector3 scale, float turn = 0)
    {
        var made = new GameObject(mesh.Name) { Layer = Layers.Environment, LocalScale = scale };
        made.SetPose(place, Maths.Euler(0, turn, 0));
        made.Add<MeshRenderer>().Show(mesh, Rock);
        made.Add<MeshCollider>().Mesh = mesh;
        made.Add<ImpactableSurface>().particlePrefab = StoneImpact.Template;
        return made.Enter();
    }

    private static void BuildTargets()
    {
        for (int i = 0; i < TrainingLayout.TargetCourses.Length; i++)
        {
            var (middle, radius, rise, seconds) = TrainingLayout.TargetCourses[i];
            var course = new GameObject("Target course") { LocalPosition = middle };
            var flight = course.Add<TargetCourse>();
            flight.targetPrefab = TrainingTargetTemplate.Template;
            flight.radius = radius;
            flight.rise = rise;
            flight.seconds = seconds;
            flight.phase = i * 0.37f;
            course.Enter();
        }
    }
}
