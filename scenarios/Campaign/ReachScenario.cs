/*
 * Gathers in met the class of every component it comes across, then compares that with the
 * component classes the game's assembly declares. The handler on Loaded looks round each scene as
 * it loads, while Script moves through scenes, places and two online matches and reads the levels
 * it does not enter. From every component found, FollowFields and FollowValue search the fields
 * for templates, and Look takes those apart in turn, so things count as met without being spawned.
 * Judge has to come last, because it reads met and roamingBeams as they stand by then.
 */
using System.Collections;
using System.Reflection;
using Vorax.Content;
using Vorax.Content.Bosses;
using Vorax.Content.Credits;
using Vorax.Content.Menus;
using Vorax.Content.Online;
using Vorax.Content.Story;
using Vorax.Content.Training;
using Vorax.Content.Zones;

namespace Vorax.Scenarios;

/// <summary>
/// Goes to all screens, lessons, levels and places, online as well, and looks for every kind of component that the game has. What is built and
/// stands nowhere, nobody ever meets: it belongs into the toolbox.
/// </summary>
public sealed class ReachScenario : Scenario
{
    /// <summary>What this run cannot meet, and why.</summary>
    private static readonly Dictionary<Type, string> Excused = new()
    {
        [typeof(Reticle)] = "marks where a headset's hand points; a desk has one crosshair for both",
        [typeof(ScriptedActions)] = "plays for whoever tries the game with a script",
        [typeof(ReviewUnlockExperience)] = "comes only where the game is sold by somebody who takes reviews",
    };

    /// <summary>They stand in levels, menus and hubs of developers' builds.</summary>
    private static readonly Type[] ForDevelopers =
    [
        typeof(ColorFilterTesting), typeof(DebugMenu), typeof(HiddenDebugModeToggle), typeof(LevelLoadKeyboardShortcuts), typeof(LevelReviewDebug),
        typeof(MultiplayerTestingScript), typeof(NetworkDiagnosticsController), typeof(ResetLevel), typeof(UnlockTesting),
    ];

    /// <summary>
    /// The main menu stands last because Script waits for the menu straight after this list and
    /// enters the first place from there.
    /// </summary>
    private static readonly string[] ScenesBetweenOthers =
    [
        .. StoryCatalogue.All.Select(static chapter => chapter.Scene),
        CreditsScene.Scene, FirstQuestions.Scene, Lobby.Scene, MainMenu.LoaderScene, MainMenu.Scene,
    ];

    /// <summary>Lists of records that name templates lie no deeper.</summary>
    private const int Depth = 3;
    private const double WhileOnline = 5;

    /// <summary>
    /// Holds base classes too, see Meet, so a class that is met only through one derived from it is
    /// not reported.
    /// </summary>
    private readonly HashSet<Type> met = [];
    /// <summary>
    /// Keeps a template from being taken apart twice, and ends the search where templates name each
    /// other in a circle.
    /// </summary>
    private readonly HashSet<Template> seen = [];
    private readonly List<Component> parts = [];
    private bool roamingBeams;

    public override string Name => "reach";

    public override string About => "whether all that is built stands where players meet it";

    public override float Seconds => 1000;

    public override void Build()
    {
        // The handler has to be there before the first load, or the first scene would go by
        // without a look.
        World.Scenes.Loaded += _ => LookAround(World);
        World.Scenes.Load(GameContent.FirstScene);
    }

    public override IEnumerator<Wait> Script()
    {
        var guest = new MatchGuest(World, Player);
        yield return Wait.Run(guest.WaitForMenu());
        // Each is left as soon as it has been seen.
        foreach (string scene in ScenesBetweenOthers)
        {
            // Nothing is looked at here: the handler from Build does that on loading, and the loop
            // only waits until the scene is the active one.
            World.Scenes.Load(scene);
            yield return Wait.Until(() => World.Scenes.ActiveName == scene);
        }
        yield return Wait.Run(guest.WaitForMenu());
        // Bosses have rooms of their own.
        foreach (var place in (LevelData[])[.. TrainingLevels.All.Select(static lesson => lesson.Level), .. SandboxLevels.All, .. BossCatalogue.All.Select(static boss => boss.Level)])
        {
            yield return Wait.Run(guest.Enter(place));
            // A second look after the one on loading, for whatever stands there only once Enter is
            // done. Look then adds what the level's waves and boss would spawn later.
            LookAround(World);
            Look(place);
        }
        LookAroundOnline(isArena: false);
        LookAroundOnline(isArena: true);
        // These levels are not entered. Their arenas, bosses and waves are read from the level
        // data alone.
        foreach (var level in (LevelData[])[.. LevelManager.Instance.adventureLevels.levelList, .. LevelManager.Instance.levelTestLevels.levelList])
            Look(level);
        var blocks = Content.Endless.EndlessCatalogue.Build();
        foreach (var entry in blocks.spawnDefinitions)
            Look(entry.spawnDefinition.entityPrefab);
        foreach (var layout in blocks.levelDefinitions.SelectMany(static place => place.levelLayouts))
            Look(layout.gridArena);
        Judge();
    }

    /// <summary>
    /// Plays one match with a server and one guest, then looks at both worlds, since each side may
    /// hold components that the other lacks.
    /// </summary>
    private void LookAroundOnline(bool isArena)
    {
        using var bench = new Bench(seed: 1, isArena);
        bench.Open();
        var guest = bench.Add(roundTrip: 0.05f, loss: 0);
        bench.Join(guest);
        bench.AwaitAll();
        bench.Run(WhileOnline);
        foreach (var machine in (Machine[])[bench.Server, guest])
        {
            // The machine's own world has to be entered while its parts are read, and it is left
            // again at the end of each round.
            using var turn = machine.World.Enter();
            // The same templates carry more there.
            seen.Clear();
            LookAround(machine.World);
        }
    }

    private void LookAround(World world)
    {
        world.FindAll(parts, includeInactive: true);
        Meet(parts);
        foreach (var part in parts)
            FollowFields(part, Depth);
    }

    private void Look(LevelData level)
    {
        // Arena and boss may be missing: the overload for templates returns on null.
        Look(level.arenaPrefab);
        Look(level.bossSpawnDefinition?.entityPrefab);
        foreach (var entry in level.spawnWaves.SelectMany(static wave => wave.spawnDefinitions))
            Look(entry.entityPrefab);
    }

    /// <summary>Also at all that it throws, fires and leaves behind.</summary>
    private void Look(Template? template)
    {
        // The template is noted before its fields are followed. If A fires B and B leaves A
        // behind, the second call for A ends here.
        if (template is null || !seen.Add(template))
            return;
        // A list of its own for each call, because LookAround is still walking through parts when
        // a field leads here, and calls nest.
        var own = new List<Component>();
        template.Specimen.GetAllInChildren(own, includeInactive: true);
        Meet(own);
        foreach (var part in own)
            FollowFields(part, Depth);
        // Once true it stays true. Meeting the component is not enough here: at least one template
        // must have it set to Straight, or Judge reports roaming beams as missing.
        foreach (var command in own.OfType<MovingMiningLaserTrigger>())
            roamingBeams |= command.triggerMode == MovingMiningLaserTrigger.MovingMiningLaserTriggerMode.Straight;
    }

    /// <summary>A part names what it spawns in its fields, or in the records and lists that they hold.</summary>
    private void FollowFields(object holder, int depth)
    {
        // Climbs class by class, because reflection on a derived class does not return the private
        // fields of its bases. It stops at Component, whose own fields lead to no content.
        for (var type = holder.GetType(); type is not null && type != typeof(Component) && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                FollowValue(field.GetValue(holder), depth);
        }
    }

    private void FollowValue(object? value, int depth)
    {
        // Templates are tested before the depth, so one that lies at depth 0 still counts, and
        // Look begins again with the full depth. From a part at 3, a list passes its records on at
        // 2, their fields are read at 1, and a list among those hands out its entries at 0:
        // templates there are looked at, records are dropped.
        if (value is Template template)
            Look(template);
        else if (depth == 0 || value is null or string or Component or GameObject or Delegate)
            return;
        else if (value is IList list)
            list.Cast<object?>().ToList().ForEach(one => FollowValue(one, depth - 1));
        else if (value.GetType() is { IsPrimitive: false, IsEnum: false } type && type.Assembly == typeof(GrappleEnemy).Assembly)
            FollowFields(value, depth - 1);
    }

    private void Meet(List<Component> components)
    {
        foreach (var component in components)
        {
            // Notes the bases as well, up to but without Component.
            for (var type = component.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
                met.Add(type);
        }
    }

    private void Judge()
    {
        string toolbox = typeof(DebugDraw).Namespace!;
        // Abstract and open generic classes are left out because no component can be exactly of
        // such a class.
        var built = typeof(GrappleEnemy).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters && type.Namespace != toolbox)
            .ToArray();
        var missing = built.Except(met).Except(Excused.Keys).Except(ForDevelopers).Select(static type => type.Name).Order().ToList();
        if (!roamingBeams)
            missing.Add("roaming beams");
        Figure("pieces", built.Length, "kinds of components outside of the toolbox");
        Figure("excused", Excused.Count + ForDevelopers.Length, "of them only others than players meet");
        Figure("never_met", missing.Count, "of them stand nowhere");
        Check("never_met", missing.Count == 0, string.Join(", ", missing));
        var idle = FindIdle(toolbox);
        Figure("idle", idle.Count, "states and helpers that nothing ever makes");
        Check("idle", idle.Count == 0, string.Join(", ", idle));
        // An excuse holds only as long as its class is not met. Once it is, the check fails until
        // the entry is taken out of Excused.
        string[] found = [.. met.Where(Excused.ContainsKey).Select(static type => type.Name)];
        Check("lists_are_true", found.Length == 0, $"no more to be excused: {string.Join(", ", found)}");
        // Since met holds base classes too, a component that merely derives from one in the
        // toolbox also fails this.
        Check("toolbox", met.All(type => type.Namespace != toolbox), "something in it is in use: it belongs to the room that uses it");
    }

    private static List<string> FindIdle(string toolbox)
    {
        // These assemblies are the callers: CodeInUse takes all their methods as running and
        // follows the calls from there. A name that cannot be loaded throws and ends the run.
        var code = new CodeInUse(new[] { "Vorax.Content", "Vorax", "VoraxServer", "VoraxServices" }.Select(Assembly.Load));
        // The single | binds tighter than &&, so the last two conditions belong together: a class
        // needs a field that is no constant, or a method, to be reported. Constants are copied to
        // where they are used, so no call would ever show that their class is needed.
        return [.. typeof(GrappleEnemy).Assembly.GetTypes()
            .Where(type => type is { IsClass: true, IsNested: false } && type.Namespace != toolbox && !type.IsSubclassOf(typeof(Component)) && !type.IsSubclassOf(typeof(Delegate)))
            .Where(type => !code.Uses(type) && !Excused.ContainsKey(type) && type.GetFields(BuiltCode.Own).Any(static field => !field.IsLiteral) | BuiltCode.MethodsOf(type).Any()).Select(static type => type.Name).Order()];
    }
}
