using Vorax.Content.Arenas;
using Vorax.Content.Enemies;
using Vorax.Content.Hazards;
using Vorax.Content.Match;

namespace Vorax.Content.Training;

/// <summary>What all lessons in the bay have alike: their menu, their signs, and a net for who falls.</summary>
internal static class Lesson
{
    private const int TargetPoints = 25;
    private const float TurnAroundPlace = -190;
    private const float HookPlace = 456;
    private const float WayOutReach = 30;
    private const float WayOutSize = 6;
    private const float PrizeSize = 3;

    private static readonly Material Glow = Halo.Of(Pickups.Treasure, 9, 0.03f, isBehind: true);

    /// <summary>Worth little, so that one shoots more than a few before the step is over.</summary>
    public static readonly Template Target = new("Lesson target", static root =>
    {
        TrainingTargetTemplate.Build(root);
        root.Get<GrappleEnemy>()!.points = TargetPoints;
    });

    /// <summary>Fetched in many steps: to be seen and heard from anywhere, for beginners look for it.</summary>
    private static readonly Template Prize = new("Lesson token", static root => AddToken(root, PrizeSize));

    /// <summary>Ends a lesson that has no other end. It waits to be flown into.</summary>
    public static readonly Template WayOut = new("Way out", static root =>
    {
        var token = AddToken(root, WayOutSize);
        token.attractionRadius = token.easyAttractionRadius = WayOutReach;
    });

    /// <param name="name">Of the level; the id of its title is the same in small letters.</param>
    /// <param name="fights">Everything that can come in it.</param>
    /// <param name="fill">Gives the lesson its steps. The card says what they ask.</param>
    public static LevelData In<T>(string name, LevelData[] fights, Action<T, LessonCard> fill) where T : TutorialBase, new()
    {
        var content = new Template(name, root =>
        {
            var lesson = root.Add<T>();
            AddSigns(root, lesson, name.ToLowerInvariant());
            fill(lesson, AddCard(root, lesson));
        });
        return LevelOf(name, ArenaPiece.Of(name + " in the bay", SafetyNet.Soft.At(0, 0, 0), content.At(0, 0, 0)), fights);
    }

    public static LevelData LevelOf(string name, Template arenaPrefab, params LevelData[] fights) => new()
    {
        levelName = name,
        levelDisplayName = name.ToLowerInvariant(),
        levelEnvironment = LevelData.LevelEnvironments.Tutorial,
        gameMode = GameManager.GameMode.Tutorial,
        music = AudioManager.MusicEvents.Music_Play_Tutorial_Music,
        stuntsEnabled = false,
        arenaPrefab = arenaPrefab,
        // Each step plays its own; here they stand so that they are known before the first comes.
        spawnWaves = [.. fights.SelectMany(static fight => fight.spawnWaves)],
    };

    public static LevelData Fight(params SpawnWaveData[] waves) => new() { spawnWaves = [.. waves] };

    private static CollectionTokenPickup AddToken(GameObject root, float size)
    {
        var token = Pickups.BuildToken(root);
        var look = root.Find("Look")!;
        look.LocalScale = new Vector3(size);
        Halo.AddTo(look, Glow);
        root.Add<TutorialBeacon>();
        return token;
    }

    private static LessonCard AddCard(GameObject root, TutorialBase lesson)
    {
        var card = LessonCard.Add(root);
        lesson.tutorialTextAnimator = card.Animator;
        lesson.tutorialTitle = card.Title;
        lesson.tutorialText = card.Text;
        return card;
    }

    private static void AddSigns(GameObject root, TutorialBase lesson, string titleId)
    {
        lesson.pickup = Prize;
        lesson.arenaAnimator = Bay.Parts;
        lesson.subtitlesTrigger = AudioManager.Instance?.announcerSubtitles;
        lesson.wallTexts.Add(Counter.Add(root));
        lesson.turnAroundAnimator = Call.Add(root, "lesson_turn_around", TurnAroundPlace);
        lesson.grappleToStartAnimator = Call.Add(root, "level_intro_first_hook", HookPlace);
        lesson.startMenuAnimator = StartMenu.Add(root, BayLayout.Start, titleId, lesson.BeginTutorial, lesson.SkipTutorial, lesson.startMenuButtons);
    }
}
