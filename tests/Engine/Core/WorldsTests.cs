using System.Collections;
using System.Reflection;
using Vorax.Content.Enemies;
using Vorax.Content.Menus;
using Vorax.Content.Player;
using Vorax.Content;

namespace Vorax.Tests;

/// <summary>A server and its clients in one process.</summary>
public class WorldsTests
{
    private const int Frames = 400;

    // What all worlds share is made once and takes numbers from the world that needs it first: here none of those that are compared.
    static WorldsTests() => PlayAlone(seed: 1, frameRate: 60);

    [Fact]
    public void Two_worlds_in_turns_play_as_if_each_were_alone()
    {
        double serverAlone = PlayAlone(seed: 7, frameRate: 80);
        double clientAlone = PlayAlone(seed: 8, frameRate: 60);
        Assert.NotEqual(serverAlone, clientAlone);

        using var server = new Fight(seed: 7, frameRate: 80);
        using var client = new Fight(seed: 8, frameRate: 60);
        for (int i = 0; i < Frames; i++)
        {
            server.Step();
            client.Step();
        }
        Assert.Equal((serverAlone, clientAlone), (server.Hash, client.Hash));
    }

    [Fact]
    public void Whatever_happens_to_an_object_happens_in_its_own_world()
    {
        using var first = new World();
        using var second = new World();
        var part = first.Create("Part").Add<Homesick>();
        part.Object.KeepAcrossScenes();
        part.Object.SetActive(false);
        part.Object.SetActive(true);
        part.StartRoutine(part.Look());
        first.Scenes.Register("Scene", () => new GameObject("Built").Enter().Add<Homesick>());
        first.Scenes.Load("Scene");
        second.Frame(0.01f);
        first.Frame(0.01f);
        Assert.Same(second, World.Current);
        first.Dispose();
        Assert.Equal(10, part.Glances);
        Assert.Equal((0, 0), (first.Faults, second.Faults));
        Assert.Same(second, World.Current);
    }

    [Fact]
    public void Nothing_outlives_its_world()
    {
        using (var world = new World())
        {
            GameContent.Register(world);
            PersistentData.RunOnStart();
            foreach (string scene in new[] { MainMenu.Scene, LevelManager.Instance.oilRigScene.scenePath })
            {
                world.Scenes.Load(scene);
                for (int i = 0; i < 60; i++)
                    world.Frame(1 / 60f);
                Assert.Equal(scene, world.Scenes.ActiveName);
            }
        }
        PlayAlone(seed: 1, frameRate: 60);
        Assert.Empty(Leftovers.Find());
    }

    private static double PlayAlone(int seed, float frameRate)
    {
        using var fight = new Fight(seed, frameRate);
        for (int i = 0; i < Frames; i++)
            fight.Step();
        return fight.Hash;
    }

    /// <summary>Fails wherever it finds itself in a foreign world.</summary>
    private sealed class Homesick : Component
    {
        public int Glances;

        protected override void OnCreate() => Glance();

        protected override void OnEnable() => Glance();

        protected override void OnStart() => Glance();

        protected override void OnFrame() => Glance();

        protected override void OnDisable() => Glance();

        protected override void OnDestroy() => Glance();

        public IEnumerator<Wait> Look()
        {
            Glance();
            yield return Wait.Frame;
            Glance();
        }

        private void Glance()
        {
            Glances++;
            if (World != World.Current || Object.World != World)
                throw new InvalidOperationException("This is not my world.");
        }
    }

    /// <summary>Somebody swings and shoots among grunts.</summary>
    private sealed class Fight : IDisposable
    {
        private const int Grunts = 12;

        private readonly World world;
        private readonly float frameRate;
        private readonly ScriptedActions keys = new();
        private readonly EntityManager registry;
        private int frame;

        public Fight(int seed, float frameRate)
        {
            this.frameRate = frameRate;
            world = new World(seed);
            using var turn = world.Enter();
            GameContent.Register(world);
            world.Actions.source = keys;
            var rules = new GameObject("Rules");
            rules.Add<TimeManager>();
            rules.Add<InputManager>();
            registry = rules.Add<EntityManager>();
            rules.Enter();
            var player = PlayerRig.Template.Create().Get<GrapplePlayer>()!;
            player.state = GrapplePlayer.PlayerState.Play;
            for (int i = 0; i < Grunts; i++)
                SimplePool.Spawn(GruntTemplates.Grunt, new Vector3(0, 0, 40) + 15 * world.Random.InsideUnitSphere, Quaternion.Identity);
            keys.Hold(PlayerAction.Fire);
        }

        public double Hash => StateHash.Of(world);

        public void Step()
        {
            keys.Turn(MathF.Sin(frame++ * 0.1f), 0);
            world.Frame(1 / frameRate);
            using var turn = world.Enter();
            Assert.Same(registry, EntityManager.Instance);
            Assert.Equal(0, world.Faults);
        }

        public void Dispose() => world.Dispose();
    }

    /// <summary>Follows all static state of the game and names what still holds on to a part of a world.</summary>
    private static class Leftovers
    {
        private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

        public static List<string> Find()
        {
            var found = new List<string>();
            var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
            foreach (var assembly in new[] { typeof(World).Assembly, typeof(GrapplePlayer).Assembly, typeof(GameContent).Assembly })
            {
                foreach (var type in assembly.GetTypes().Where(static type => !type.ContainsGenericParameters))
                {
                    foreach (var field in type.GetFields(Own | BindingFlags.Static).Where(static field => !field.IsLiteral))
                        Follow(field.GetValue(null), $"{type}.{field.Name}", seen, found);
                }
            }
            return found;
        }

        private static void Follow(object? start, string path, HashSet<object> seen, List<string> found)
        {
            var open = new Stack<(object? Thing, string Path)>([(start, path)]);
            while (open.TryPop(out var next))
            {
                if (next.Thing is null or string or MemberInfo or Assembly or Pointer || next.Thing.GetType().IsPrimitive || !seen.Add(next.Thing))
                    continue;
                if (next.Thing is World or EngineObject)
                    found.Add($"{next.Path}: {next.Thing}");
                else if (next.Thing is Array items)
                    FollowItems(items, next.Path, open);
                else
                    FollowFields(next.Thing, next.Path, open);
            }
        }

        private static void FollowItems(IEnumerable items, string path, Stack<(object?, string)> open)
        {
            if (items.GetType().GetElementType() is { IsPrimitive: true } or { IsPointer: true })
                return;
            foreach (object? item in items)
                open.Push((item, path + "[]"));
        }

        private static void FollowFields(object thing, string path, Stack<(object?, string)> open)
        {
            for (var type = thing.GetType(); type is not null; type = type.BaseType)
            {
                foreach (var field in type.GetFields(Own | BindingFlags.Instance))
                {
                    if (!field.FieldType.IsPrimitive && !field.FieldType.IsPointer && !field.FieldType.IsByRefLike)
                        open.Push((field.GetValue(thing), $"{path}.{field.Name}"));
                }
            }
        }
    }
}
