/*
 * Builds the two lesson templates: a root with an ability lesson, a level of one spawn wave, and
 * the screen that goes with them. Make adds the lesson first, because AddNews and AddTask hang
 * handlers on its onNews, onInstruction and onStatus. After that the lesson drives the display
 * through those events, and the handlers only pass its state on to the parts.
 */
using Vorax.Content.Enemies;
using Vorax.Content.Menus;
using Vorax.Content.Training;
using Vorax.Content.Zones;
using static Vorax.Content.Zones.Waves;
using static Vorax.Campaign.SpawnWaveData;

namespace Vorax.Content.Progress;

/// <summary>The lessons that come with slow motion and with the zip.</summary>
internal static class LessonTemplates
{
    // What is done with enemies, not with lanterns.
    private const string EnemyInstruction = "zip_unlock_instruction_3";
    private const string EnemiesInstruction = "zip_unlock_instruction_4";

    private static readonly TextStyle News = new(0.34f, MenuColors.Gold) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.08f };
    private static readonly TextStyle Small = new(0.09f, MenuColors.Ink) { Align = TextAlign.Center };

    /// <summary>Below the card.</summary>
    private static readonly Vector2 ContinuePlace = new(0, -1.5f);

    /// <summary>Worth more than twice what the lesson asks for: whoever takes it has played one level.</summary>
    public static readonly Template Slowmo = Make<SlowmoUnlockExperience>("slowmo", Icons.SlowMotion, static _ => Films.SlowMotion, Clear(
        0.5f,
        Stream(StreamTemplates.First),
        Group(GruntTemplates.Grunt, 12, Position.Center),
        Stream(StreamTemplates.Golden, turn: 90, delay: 2),
        Stream(StreamTemplates.First, turn: 180, delay: 2),
        Group(GruntTemplates.Grunt, 12, Position.Top, delay: 4),
        Stream(StreamTemplates.Golden, turn: 270, delay: 2),
        Stream(StreamTemplates.First, turn: 90, delay: 2)));

    /// <summary>
    /// The film follows the instruction id: zip_unlock_instruction_3 and zip_unlock_instruction_4
    /// show the Blink film, any other id the Zip film. An id renamed in the lesson alone would
    /// silently fall back to the Zip film.
    /// </summary>
    public static readonly Template Zip = Make<ZipUnlockExperience>("zip", Icons.Zip, static id => id is EnemyInstruction or EnemiesInstruction ? Films.Blink : Films.Zip, Clear(
        0.5f,
        Circle(TrainingTargetTemplate.Template, 10, Position.Front, 26),
        Circle(TrainingTargetTemplate.Template, 12, Position.Center, 40)));

    /// <summary>
    /// The name also forms a text id in AddNews: "zip" gives "Lesson zip" for the template and the
    /// level, and "unlock_zip" for the headline, so a new lesson needs a text under such an id.
    /// </summary>
    private static Template Make<T>(string name, Icon icon, Func<string, Film> filmOf, SpawnWaveData wave) where T : AbilityLesson, new() => new($"Lesson {name}", root =>
    {
        var lesson = root.Add<T>();
        lesson.levelData = new LevelData { levelName = $"Lesson {name}", spawnWaves = [wave] };
        var screen = FitToView.Add(root);
        AddNews(screen, lesson, name, icon);
        AddTask(root, screen, lesson, filmOf);
    });

    private static void AddNews(GameObject screen, AbilityLesson lesson, string name, Icon icon)
    {
        var sign = Caption.Write(screen, "Sign", new Vector2(0, 0.55f), new TextStyle(0.6f, MenuColors.Light) { Align = TextAlign.Center }, new Vector2(0.8f, 0.8f));
        sign.Words.Text.Text = icon.ToString();
        Appearing[] parts =
        [
            GlassPanel.Add(screen, "News", new Vector2(0, 0.2f), new Vector2(3, 1.5f)),
            sign,
            Caption.Say(screen, "unlock_ability", new Vector2(0, 0.1f), Small with { Color = MenuColors.Faint, Tracking = 0.2f }, new Vector2(2.6f, 0.12f)),
            Caption.Say(screen, $"unlock_{name}", new Vector2(0, -0.18f), News, new Vector2(2.8f, 0.4f)),
        ];
        // The handler holds this array, so the parts come and go together. A part left out of it
        // would not follow onNews.
        lesson.onNews.Add(shown => Array.ForEach(parts, part => part.IsWanted = shown));
    }

    private static void AddTask(GameObject root, GameObject screen, AbilityLesson lesson, Func<string, Film> filmOf)
    {
        var card = LessonCard.Add(root);
        lesson.onInstruction.Add(id => card.Say(id, filmOf, "unlock_leave"));
        var counter = Counter.Add(root);
        lesson.onStatus.Add(text =>
        {
            // An empty status hides the counter but leaves its last text in place, so the words do
            // not vanish before the counter does.
            if (text != "")
                counter.text!.Text = text;
            counter.animator!.SetBool(AnimatorHashes.IsActive, text != "");
        });
        // The button is not among the parts that onNews switches; the lesson gets hold of it
        // through continueButton.
        CellButton.Add(screen, "unlock_continue", ContinuePlace, new Vector2(0.9f, 0.24f), out var button);
        button.leadsBack = true;
        button.SetFocused(true);
        lesson.continueButton = button;
    }
}
