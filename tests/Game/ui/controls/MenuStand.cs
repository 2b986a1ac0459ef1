using Vorax.Content.Boot;
using Vorax.Content;

namespace Vorax.Tests;

/// <summary>A player in a menu, with buttons before his eyes and a desk of his own.</summary>
internal sealed class MenuStand : IDisposable
{
    private const float FrameTime = 1 / 60f;
    private const int MostFrames = 1200;

    public MenuStand()
    {
        GameContent.Register(World);
        World.Actions.source = new DeviceActions(Desk);
        LastingSystems.Ensure();
        Player = World.FindAny<GrapplePlayer>()!;
        World.Sound.Posted += (name, _) => Sounds.Add(name);
        Run(2);
    }

    public World World { get; } = new();

    public Devices Desk { get; } = new();

    public GrapplePlayer Player { get; }

    public List<string> Sounds { get; } = [];

    public PauseMenuController Pause => Player.pauseMenuController!;

    public void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            World.Frame(FrameTime);
    }

    public void RunSeconds(float seconds) => Run((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Brings the player into the middle of a match.</summary>
    public void BeginMatch()
    {
        LevelSettings.activeLevelData = new LevelData { levelName = "Pause", showLevelStartPopup = false };
        var scene = new GameObject("Match");
        scene.Add<EntityManager>();
        scene.Add<SpawnManager>();
        scene.Add<ScoreManager>();
        var match = scene.Add<GameManager>();
        scene.Enter();
        EntityManager.Instance!.RegisterPlayer(Player);
        for (int i = 0; i < MostFrames && !match.isActive; i++)
        {
            if (match.state == GameManager.GameState.Ready)
                Player.StartOnHook();
            Run(1);
        }
    }

    /// <summary>Metres to the right and up from the middle of the view.</summary>
    public UIButton AddButton(float x, float y, UIButtonGroup? group = null)
    {
        var button = AddControl<UIButton>(x, y);
        button.toggleable = group is not null;
        group?.buttons.Add(button);
        return button;
    }

    public T AddControl<T>(float x, float y) where T : Component, new()
    {
        var place = new GameObject($"{x} {y}") { Layer = Layers.UI, LocalPosition = Player.hmdTransform.Position + new Vector3(x, y, 3) };
        var area = place.Add<BoxCollider>();
        area.IsTrigger = true;
        area.Size = new Vector3(0.4f, 0.2f, 0.02f);
        var control = place.Add<T>();
        place.Enter();
        return control;
    }

    public void PointAt(Vector3 place)
    {
        var inView = Player.hmdCamera.WorldToViewport(place);
        Desk.Pointer = new Vector2(inView.X, inView.Y) * 2 - Vector2.One;
        Desk.ReportMotion(Vector2.UnitX);
        Run(2);
    }

    public void Press(Control control)
    {
        Desk.Report(control, true);
        Run(2);
        Desk.Report(control, false);
        Run(2);
    }

    public void Dispose() => World.EndWithoutFaults();
}
