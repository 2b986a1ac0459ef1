/*
 * Loads a hub without a server and makes many tries in it, taking the four ways of moving in turn.
 * Try picks a random wall or floor, puts the player before it, sends him into it and runs frames
 * by hand until time is up or the Guard has seen him pass through. The Guard looks at each physics
 * step and must be off while he is being placed. Run holds the world entered throughout, since the
 * player and the level are found through static instances.
 */
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>
/// Throws a player at walls, floors and roofs of the hub in every way that his body can move there, and counts how often it came out on
/// the other side.
/// </summary>
internal sealed class WallTrial(World world, ScriptedActions keys)
{
    private const float FrameRate = 72;
    private const float SecondsEach = 1.2f;
    private const float FarthestWall = 250;
    private const float FastestFlight = 140;

    // The menu is opened and closed as fast as it lets itself.
    private const float BetweenMenus = 0.13f;

    /// <summary>Metres that nobody flies in one step: he was put there.</summary>
    private const float LongestStep = 6;

    // He flies through lanterns.
    private static readonly int Solid = LevelSettings.environmentLayerMask & ~Layers.Mask(Layers.HookPoint);

    private static readonly Vector3 Middle = new(0, GrapplePlayer.BodyHeight / 2, 0);

    /// <summary>
    /// A fixed seed: the same draws come in the same order in each run.
    /// </summary>
    private readonly Rng chance = new(5);
    private readonly List<string> holes = [];
    private GrapplePlayer player = null!;
    private Guard guard = null!;

    private enum Way
    {
        Walk,
        Dash,
        Boost,
        Menu,
    }

    /// <summary>What went through, and where.</summary>
    public IReadOnlyList<string> Holes => holes;

    /// <summary>The mean way that a walker made: none would walk through no wall.</summary>
    public float Walked { get; private set; }

    public void Run(int tries)
    {
        using var turn = world.Enter();
        world.Scenes.Register("Hub without a server", static () => Hub.Build(Hub.Together, LevelManager.Instance.freeroamLevel));
        world.Scenes.Load("Hub without a server");
        // Loading takes frames, and the player can be fetched only after it.
        Step(3);
        player = EntityManager.Instance!.player!;
        guard = world.Create("Guard").Add<Guard>();
        guard.Player = player;
        for (int i = 0; i < tries;)
        {
            // A spoilt try is made again in the same way at another place, so each way gets its
            // full share.
            if (Try((Way)(i % 4)))
                i++;
        }
        // Ways go by i % 4 and walking is 0, so walkers number a quarter of the tries, rounded up:
        // 500 of 2000, or 2 of 5.
        Walked /= (tries + 3) / 4;
    }

    /// <returns>False: something was between him and the wall.</returns>
    private bool Try(Way way)
    {
        var wall = way == Way.Walk ? FindFloor() : FindWall();
        keys.ReleaseAll();
        keys.walk = Vector2.Zero;
        // Off before he is moved, or the leap to the new place might count as a way through a
        // wall.
        guard.IsOn = false;
        player.Reset();
        player.StopPlayerImmediate(unhookGrapples: true);
        player.SetPlayerState(GrapplePlayer.PlayerState.Play, releaseGrapples: true);
        // A unit vector less 1.2 normals leads into the wall whatever was drawn: its share along
        // the normal is -0.2 at most. The result lies within 57 degrees of straight in.
        var into = Maths.NormalizeSafely(chance.OnUnitSphere - wall.Normal * 1.2f);
        float away = way == Way.Walk ? 0 : chance.Range(2f, 25f);
        // Backs off from a point 1.2 metres before the wall, against the direction of flight.
        // Position is at the feet, so half the body is taken off to bring its middle there. A
        // walker starts with his feet 0.1 metres above level ground: 1.2 less 1.1.
        player.Position = wall.Point + wall.Normal * 1.2f - into * away - (way == Way.Walk ? Vector3.UnitY * 1.1f : Middle);
        world.Frame(1 / FrameRate);
        // Asked after one frame, from where he really is. The line ends half a metre before the
        // wall, so that the wall itself does not count as an obstacle.
        if (!IsFree(player.Position + Middle, wall.Point + wall.Normal * 0.5f))
            return false;
        guard.IsOn = true;
        var start = player.Position;
        Begin(way, into, away);
        for (int frame = 0; frame < SecondsEach * FrameRate && !guard.IsThrough; frame++)
        {
            // 0.13 seconds at 72 frames make 9 whole frames, so the menu is switched at frames 0,
            // 9, 18 and so on.
            if (way == Way.Menu && frame % (int)(BetweenMenus * FrameRate) == 0)
                player.pauseMenuController!.SetTimePause(!player.pauseMenuController.isPaused);
            world.Frame(1 / FrameRate);
        }
        if (way == Way.Walk)
            Walked += Vector3.Distance(start, player.Position);
        if (guard.IsThrough)
            holes.Add($"{way} at {wall.Point}");
        // A try may end with the menu open, and the next one needs a world that is not paused.
        if (player.pauseMenuController!.isPaused)
            CloseMenu();
        return true;
    }

    private void Begin(Way way, Vector3 into, float away)
    {
        player.LookInDirection(into);
        switch (way)
        {
            case Way.Walk:
                keys.walk = Vector2.UnitY;
                break;
            case Way.Dash:
                // The target lies 30 metres beyond the point before the wall, so even the most
                // slanting dash is aimed well behind it.
                player.Blink(player.Position + into * (away + 30));
                break;
            case Way.Boost:
                GameSettingsManager.rocketBoosterDirection = GameSettings.RocketBoosterDirection.Forward;
                player.StartPlayerWithVelocity(into * chance.Range(0, FastestFlight));
                keys.Hold(PlayerAction.Boost);
                break;
            case Way.Menu:
                player.StartPlayerWithVelocity(into * chance.Range(0, FastestFlight));
                break;
        }
    }

    /// <summary>
    /// One call may not be enough, as the menu does not let itself be switched at any moment;
    /// frames run until it is closed.
    /// </summary>
    private void CloseMenu()
    {
        while (player.pauseMenuController!.isPaused)
        {
            player.pauseMenuController.SetTimePause(false);
            world.Frame(1 / FrameRate);
        }
    }

    private Hit FindWall()
    {
        var bounds = Hub.Together.SpawnBounds;
        while (true)
        {
            var place = bounds.Center + bounds.Size * new Vector3(chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f), chance.Range(-0.5f, 0.5f));
            // A place counts only if it is open to the sky, from there to 200 metres above the
            // spawn bounds, which rules out the inside of rocks. If the ray then meets nothing
            // within 250 metres, another place is drawn.
            if (IsFree(place, place with { Y = bounds.Max.Y + 200 })
                && world.Physics.Raycast(place, chance.OnUnitSphere, out var wall, FarthestWall, Solid))
                return wall;
        }
    }

    private Hit FindFloor()
    {
        while (true)
        {
            // Above 0.7 the ground slopes by less than about 46 degrees.
            if (FindWall() is { Normal.Y: > 0.7f } floor)
                return floor;
        }
    }

    // Meshes can be seen from one side only.
    private bool IsFree(Vector3 from, Vector3 to) =>
        !world.Physics.Linecast(from, to, out _, Solid)
        && !world.Physics.Linecast(to, from, out _, Solid);

    private void Step(float seconds)
    {
        for (int frame = 0; frame < seconds * FrameRate; frame++)
            world.Frame(1 / FrameRate);
    }

    /// <summary>Sees whether the middle of the body passes through anything solid between two physics steps.</summary>
    private sealed class Guard : Component
    {
        private Vector3? last;

        public GrapplePlayer Player { get; set; } = null!;

        public bool IsThrough { get; private set; }

        public bool IsOn
        {
            // Switching either way forgets the last place and the finding, so the first step of a
            // try only notes where he is.
            set
            {
                last = null;
                IsThrough = false;
                Enabled = value;
            }
        }

        protected override void OnPhysicsStep()
        {
            var now = Player.Position + Middle;
            // Standing still gives no line to test, and a leap of 6 metres or more is taken for
            // being put somewhere. At 140 m/s and 80 steps a second he covers 1.75 metres, far
            // below that. Once found, a hole stays found until IsOn is set again.
            if (last is { } before && before != now && Vector3.Distance(before, now) < LongestStep)
                IsThrough |= World.Physics.Linecast(before, now, out _, Solid);
            last = now;
        }
    }
}
