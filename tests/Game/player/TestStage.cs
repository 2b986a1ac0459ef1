using Vorax.Content.Player;
using Vorax.Content;

namespace Vorax.Tests;

/// <summary>The real player in an empty world, played through the keys of the desk.</summary>
internal sealed class TestStage : IDisposable
{
    private const float FrameRate = 60;

    public TestStage()
    {
        World = new World();
        GameContent.Register(World);
        World.Actions.source = Keys;
        var rules = new GameObject("Rules");
        rules.Add<TimeManager>();
        rules.Add<InputManager>();
        rules.Add<EntityManager>();
        rules.Enter();
        Player = PlayerRig.Template.Create().Get<GrapplePlayer>()!;
        Player.state = GrapplePlayer.PlayerState.Play;
        Run(0.1f);
    }

    public World World { get; }

    public ScriptedActions Keys { get; } = new();

    public GrapplePlayer Player { get; }

    public GrappleGunBase Gun => Player.handRight.activeGrappleGun!;

    public void Run(float seconds)
    {
        for (int i = 0; i < seconds * FrameRate; i++)
            World.Frame(1 / FrameRate);
    }

    public void RunUntil(Func<bool> condition, float atMost = 5)
    {
        for (int i = 0; i < atMost * FrameRate && !condition(); i++)
            World.Frame(1 / FrameRate);
    }

    public GameObject AddWall(Vector3 place, int layer = Layers.Environment)
    {
        var wall = new GameObject("Wall") { Layer = layer, LocalPosition = place };
        wall.Add<BoxCollider>().Size = new Vector3(40, 40, 2);
        return wall.Enter();
    }

    public void Dispose() => World.Dispose();
}
