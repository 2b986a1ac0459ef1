/*
 * Builds a hub of 7 by 7 hanging hook points and lets the server move 6 more in a ring around its
 * middle. Register puts the arena in place of the plateau scene; SendFerries needs a server whose
 * network already exists, since it spawns through it. A ferry is not told its number: its Course
 * reads it back from the place where it was spawned, which therefore has to be Course.At(i, 0).
 */
using Vorax.Content.Arenas;
using Vorax.Content.Online;

namespace Vorax.Scenarios;

/// <summary>Where players meet who only want to fly: rows of lanterns over nothing, and some that wander about.</summary>
public static class CompanyYard
{
    private const int Rows = 7;
    private const float BetweenLanterns = 75;
    private const float Height = 150;
    private const int Ferries = 6;

    public static readonly Arena Arena = new()
    {
        Name = "Yard",
        Build = Build,
        Start = new Vector3(0, 100, -40),
        Respawns = [new Vector3(0, 100, -40)],
        SpawnBounds = new Bounds(new Vector3(0, 120, 0), new Vector3(300, 100, 300)),
        Walls = Bounds.FromMinMax(new Vector3(-450, -60, -450), new Vector3(450, 400, 450)),
        FallHeight = -40,
        FallSound = FallingThreshold.FallSoundEvents.Player_UI_Play_Fall_Into_Sky,
        Vantage = new Vantage(new Vector3(0, 120, -200), new Vector3(0, 120, 0)),
        Views = [],
    };

    /// <summary>A lantern that the server moves.</summary>
    public static readonly Template Ferry = new("Ferry", static root =>
    {
        root.Add<NetworkIdentity>();
        root.Add<NetworkPose>();
        root.Add<Course>();
        HookPointTemplate.Template.Build().SetParent(root);
    });

    /// <summary>In the place of the game's hub.</summary>
    public static void Register(World world)
    {
        using var turn = world.Enter();
        world.Scenes.Register(LevelManager.Instance.plateauScene.scenePath, static () => Hub.Build(Arena, LevelManager.Instance.freeroamLevel));
    }

    /// <summary>On the server.</summary>
    public static void SendFerries(World server)
    {
        using var turn = server.Enter();
        for (int i = 0; i < Ferries; i++)
            server.Network!.Spawn(Ferry.Create(Course.At(i, 0)));
    }

    private static IEnumerable<float> Build()
    {
        Air.Build(Vector3.Normalize(new Vector3(0.4f, 0.6f, 0.5f)), Color.White, static _ => { }, new HeightFog.FogSettings());
        for (int i = 0; i < Rows * Rows; i++)
        {
            var (row, place) = Math.DivRem(i, Rows);
            // Uneven, so that nobody flies along a line.
            float lift = (i * 37 % 11 - 5) * 8;
            // Seven is odd, so the fourth lantern of the fourth row hangs over the middle. For i =
            // 10, row 1 and place 3 give x = 0 and z = -150; 370 % 11 = 7 makes the lift 16, so y
            // = 166. Lifts stay within -40 and 40.
            HookPointTemplate.Template.Create(new Vector3((place - Rows / 2) * BetweenLanterns, Height + lift, (row - Rows / 2) * BetweenLanterns));
        }
        yield return 1;
    }

    private sealed class Course : Component
    {
        private int number;

        public static Vector3 At(int number, double time)
        {
            // Neighbours are 60 degrees apart, and a full turn takes about 25 seconds.
            float angle = (float)(time * 0.25 + number * Math.Tau / Ferries);
            return new Vector3(MathF.Cos(angle) * 130, 135 + 20 * MathF.Sin(angle * 3), MathF.Sin(angle) * 130);
        }

        /// <summary>
        /// Undoes At for time 0; rounding swallows small errors of the pose. Atan2 ends at half a
        /// turn, so ferry 4, at 240 degrees, reads -2: the same angle less a whole turn, hence the
        /// same course.
        /// </summary>
        protected override void OnStart() => number = (int)MathF.Round(MathF.Atan2(Position.Z, Position.X) / MathF.Tau * Ferries);

        protected override void OnFrame()
        {
            // Computed from the shared time and not added up, so uneven frames cause no drift.
            if (World.Network is { IsServer: true } network)
                Object.Position = At(number, network.Time);
        }
    }
}
