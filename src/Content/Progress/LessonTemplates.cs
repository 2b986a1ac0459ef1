using System.Numerics;
using Vorax.Campaign;
using Vorax.Content.Enemies;
using Vorax.Content.Menus;
using Vorax.Content.Zones;
using Vorax.Engine;
using static Vorax.Content.Zones.Waves;
using static Vorax.SpawnWaveData;

namespace Vorax.Content.Progress;

/// <summary>The lessons that come with slow motion and with the zip.</summary>
internal static class LessonTemplates
{
    private static readonly TextStyle News = new(0.34f, MenuColors.Gold) { Align = TextAlign.Center, Weight = TextWeight.Light, Tracking = 0.08f };
    private static readonly TextStyle Small = new(0.09f, MenuColors.Ink) { Align = TextAlign.Center };

    /// <summary>Out of the way of what one aims at.</summary>
    private static readonly Vector2 TaskPlace = new(0, -1.05f);

    /// <summary>Worth more than twice what the lesson asks for: whoever takes it has played one level.</summary>
    public static readonly Template Slowmo = Make<SlowmoUnlockExperience>("slowmo", Icons.SlowMotion, Clear(
        0.5f,
        Stream(StreamTemplates.First),
        Group(GruntTemplates.Grunt, 12, Position.Center),
        Stream(StreamTemplates.Golden, turn: 90, delay: 2),
        Stream(StreamTemplates.First, turn: 180, delay: 2),
        Group(GruntTemplates.Grunt, 12, Position.Top, delay: 4),
        Stream(StreamTemplates.Golden, turn: 270, delay: 2),
        Stream(StreamTemplates.First, turn: 90, delay: 2)));

    public static readonly Template Zip = Make<ZipUnlockExperience>("zip", Icons.Zip, Clear(
        0.5f,
        Circle(TrainingTargetTemplate.Template, 10, Position.Back, 26),
        Circle(TrainingTargetTemplate.Template, 12, Position.Center, 40)));

    private static Template Make<T>(string name, Icon icon, SpawnWaveData wave) where T : AbilityLesson, new() => new($"Lesson {name}", root =>
    {
        var lesson = root.Add<T>();
        lesson.levelData = new LevelData { levelName = $"Lesson {name}", spawnWaves = [wave] };
        var screen = FitToView.Add(root);
        AddNews(screen, lesson, name, icon);
        AddTask(screen, lesson);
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
        lesson.onNews.Add(shown => Array.ForEach(parts, part => part.IsWanted = shown));
    }

    private static void AddTask(GameObject screen, AbilityLesson lesson)
    {
        var glass = GlassPanel.Add(screen, "Task", TaskPlace, new Vector2(3.6f, 0.62f));
        var task = KeyCaption.Add(screen, TaskPlace + new Vector2(0, 0.1f), Small, new Vector2(3.3f, 0.26f));
        var leave = KeyCaption.Add(screen, TaskPlace - new Vector2(0, 0.2f), Small with { Size = 0.062f, Color = MenuColors.Faint }, new Vector2(3.3f, 0.1f));
        leave.Say("unlock_leave");
        var status = Caption.Write(screen, "Status", new Vector2(0, 0.95f), Small with { Size = 0.17f, Color = MenuColors.Gold, Outline = MenuColors.DeepGlass, OutlineWidth = 0.08f }, new Vector2(2, 0.2f));
        lesson.onInstruction.Add(id =>
        {
            if (id != "")
                task.Say(id);
            glass.IsWanted = task.IsWanted = leave.IsWanted = id != "";
        });
        lesson.onStatus.Add(text =>
        {
            status.Words.Text.Text = text;
            status.IsWanted = text != "";
        });
        CellButton.Add(screen, "unlock_continue", TaskPlace + new Vector2(0, 0.5f), new Vector2(0.9f, 0.24f), out var button);
        button.leadsBack = true;
        button.SetFocused(true);
        lesson.continueButton = button;
    }
}
