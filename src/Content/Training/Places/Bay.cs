using Vorax.Content.Arenas;
using static Vorax.Content.Training.BayLayout;

namespace Vorax.Content.Training;

/// <summary>
/// Where the lessons are: a quiet sea before the sun. Whatever a step needs comes when it begins: towers and a ring out of the water,
/// rocks out of the clouds, arches from below.
/// </summary>
public static class Bay
{
    private const float Arrival = 2.6f;

    /// <summary>Lanterns come when their part is almost there.</summary>
    private const float LanternsAfter = 1.4f;
    private const float LanternTime = 0.75f;
    private const float LanternHeight = 40;
    private const string PartsTag = "Parts of the bay";

    public static readonly Arena Arena = new()
    {
        Name = "Bay",
        Build = Build,
        HasBoards = false,
        Start = Start,
        Respawns = [Start + new Vector3(0, 40, 60)],
        SpawnBounds = new Bounds(new Vector3(0, 190, 0), new Vector3(200, 80, 200)),
        Walls = Bounds.FromMinMax(new Vector3(-320, -40, -320), new Vector3(320, 420, 320)),
        FallHeight = 1,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Water_Fall,
        Vantage = new Vantage(new Vector3(0, 140, -300), new Vector3(0, 180, 100)),
        Views = [("high", new Vantage(new(-180, 300, -180), new(40, 150, 90))), ("back", new Vantage(new(40, 190, 240), new(0, 150, -100)))],
    };

    private static IEnumerable<float> Build()
    {
        TrainingAir.Build();
        yield return 0.3f;
        TrainingLand.PutIslands(null, 1, Islands);
        TrainingLand.PutIslands(null, 40, FarIslands);
        TrainingLand.PutTower(Lighthouse, 340, 16);
        TrainingLand.PutFairway(-180, 1500);
        yield return 0.5f;
        var root = new GameObject(PartsTag) { Tag = PartsTag };
        var parts = root.Add<Animator>();
        AddPart(parts, "mainLevel", -340, MainLanterns, static part =>
        {
            foreach (var tower in Towers)
                TrainingLand.PutTower(tower, 262, 12, part);
            TrainingLand.PutRing(Ring, RingRadius, part);
        });
        yield return 0.7f;
        AddPart(parts, "upperLevel", 1500, UpperLanterns, static part => TrainingLand.PutIslands(part, 20, UpperIslands));
        AddPart(parts, "lowerLevel", -170, LowerLanterns, static part =>
        {
            int seed = 60;
            foreach (var (place, turn) in LowArches)
                TrainingLand.Put(TrainingForms.Arch(LowArchHalfWidth, LowArchHeight, 8, seed++), place, Vector3.One, turn, part);
        });
        root.Enter();
        yield return 1;
    }

    /// <summary>Drives the parts: one flag for each.</summary>
    public static Animator? Parts => World.Current.FindByTag(PartsTag)?.Get<Animator>();

    public static HookPoint? LanternAt(Vector3 place) =>
        EntityManager.Instance?.hookPoints.MinBy(point => Vector3.DistanceSquared(point.Position, place));

    private static void AddPart(Animator parts, string flag, float from, Vector3[] lanterns, Action<GameObject> build)
    {
        var part = new GameObject(flag, parts.Object);
        build(part);
        var lights = part.Add<Lanterns>();
        foreach (var place in lanterns)
            lights.Points.Add(HookPointTemplate.Template.Create(place).Get<HookPoint>()!);
        var height = Animated.Vector(new Vector3(0, from, 0), at => part.LocalPosition = at);
        var layer = parts.AddLayer();
        var away = layer.State("Away");
        var there = layer.State("There", new Clip(Arrival)
            .Move(height, seconds => new Vector3(0, from * MathF.Pow(1 - Math.Clamp(seconds / Arrival, 0, 1), 3), 0))
            .Call(LanternsAfter, lights.Light));
        away.To(there).When(flag);
    }

    /// <summary>The lanterns of a part: nobody sees or hooks them before it comes.</summary>
    private sealed class Lanterns : Component
    {
        public readonly List<HookPoint> Points = [];

        protected override void OnStart()
        {
            foreach (var point in Points)
            {
                point.SetSpawnedOut();
                point.isHookActive = false;
            }
        }

        public void Light()
        {
            foreach (var point in Points)
            {
                point.isHookActive = true;
                point.PlaySpawnInAnimation(LanternTime, LanternHeight, 0);
            }
        }
    }
}
