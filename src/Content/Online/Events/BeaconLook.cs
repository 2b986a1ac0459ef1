using Vorax.Content.Match;

namespace Vorax.Content.Online;

/// <summary>A crystal under a pillar of light: from anywhere in the hub one sees whether there is something to do.</summary>
internal sealed class BeaconLook : Component
{
    private const float PillarHeight = 230;
    private const float PillarRadius = 2.6f;
    private const float CoreSize = 7;

    /// <summary>Under it: over it stands the pillar.</summary>
    private const float LabelHeight = -16;

    /// <summary>Metres from which a pointer leads there.</summary>
    private const float FarthestPointer = 450;

    /// <summary>The same for who is sent there: more than from any beacon to another.</summary>
    private const float FarthestGoal = 1200;

    private static readonly Color Waiting = Color.Hex("#FFC46B");
    private static readonly Color Fought = Color.Hex("#FF5E62");
    private static readonly Color Won = Color.Hex("#7DFFA0");
    private static readonly Color Resting = Color.Hex("#3B4A66");

    private static readonly ValueName ColorName = "_BaseColor";

    private static readonly Shader PillarShader = new("Beacon pillar")
    {
        Values = [new ShaderValue(Shaders.BaseColor, Vector4.One)],
        Blend = Blend.Additive,
        Surface = """
            void surface(in Point p, inout Surface s)
            {
                float up = clamp(p.local.y / 230.0, 0.0, 1.0);
                float facing = abs(dot(p.normal, p.view));
                float stream = 0.75 + 0.25 * sin(p.local.y * 0.16 - _GameTime * 5.0);
                s.emission = _BaseColor.rgb * facing * facing * stream * (1.0 - up) * (1.0 - up);
                s.fog = 0.2;
            }
            """,
    };

    private static readonly Mesh Core = new MeshBuilder().Crystal(new(0, -CoreSize, 0), new(0, CoreSize, 0), CoreSize * 0.45f, 6, 0.5f).Build("Beacon");
    private static readonly Mesh Pillar = new MeshBuilder().Cylinder(Vector3.Zero, new(0, PillarHeight, 0), PillarRadius, 12).Build("Beacon pillar");

    private readonly ValueBlock values = new();
    private readonly EventText words = new();
    private readonly EventText line = new();
    private SpawnHub hub = null!;
    private MeshRenderer core = null!;
    private MeshRenderer pillar = null!;
    private SkyLabel label = null!;
    private PointOfInterest mark = null!;
    private Color color;

    /// <param name="beacon">Carries its hub.</param>
    public static void AddTo(GameObject beacon)
    {
        var look = beacon.Add<BeaconLook>();
        look.hub = beacon.Get<SpawnHub>()!;
        var turning = new GameObject("Crystal", beacon);
        turning.Add<Spinning>().degreesPerSecond = 40;
        look.core = turning.Add<MeshRenderer>().Show(Core, new Material(Shaders.Unlit, "Beacon"));
        look.pillar = new GameObject("Pillar", beacon).Add<MeshRenderer>().Show(Pillar, new Material(PillarShader));
        look.label = SkyLabel.Add(beacon, Color.White, LabelHeight);
        look.mark = new GameObject("Mark", beacon).Add<PointOfInterest>();
        look.mark.type = PointOfInterest.PointOfInterestType.Pickup;
        look.mark.maxScaleDistance = FarthestPointer;
        look.mark.Object.SetActive(false);
    }

    protected override void OnFrame()
    {
        var state = hub.isOpen ? hub.spawnState : SpawnHub.SpawnState.Inactive;
        Paint(state switch
        {
            SpawnHub.SpawnState.WaitingForPlayers => Waiting,
            SpawnHub.SpawnState.Active => Fought,
            SpawnHub.SpawnState.Complete => Won,
            _ => Resting,
        });
        words.Write(
            state switch
            {
                SpawnHub.SpawnState.WaitingForPlayers => new EventLine("online_beacon_waiting"),
                SpawnHub.SpawnState.Active when hub.waveCount > 0 => new EventLine("online_beacon_wave", number: hub.waveCount),
                SpawnHub.SpawnState.Complete => new EventLine("online_beacon_complete"),
                _ => default,
            },
            label.Title);
        line.Write(
            state switch
            {
                SpawnHub.SpawnState.WaitingForPlayers => new EventLine("online_beacon_call"),
                SpawnHub.SpawnState.Active when hub.enemyCount > 0 => new EventLine("online_beacon_enemies", number: hub.enemyCount),
                _ => default,
            },
            label.Line);
        bool isGoal = GameEventManager.Instance?.localEvent is ShardRushGameEvent rush && rush.LeadsTo(hub);
        (mark.isGoal, mark.maxScaleDistance) = (isGoal, isGoal ? FarthestGoal : FarthestPointer);
        mark.Point(isGoal || state == SpawnHub.SpawnState.WaitingForPlayers);
    }

    private void Paint(Color next)
    {
        if (color == next)
            return;
        color = next;
        label.Title.Style = label.Title.Style with { Color = Color.Lerp(next, Color.White, 0.5f) };
        values.Set(ColorName, next.Lit(next == Resting ? 1 : 2.2f));
        core.Push(values);
        pillar.Push(values);
    }
}
