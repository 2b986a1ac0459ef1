namespace Vorax.Content.Achievements;

/// <summary>Tells of an achievement. Several come one after the other.</summary>
internal sealed class AchievementNews : Component
{
    private readonly NewsCard card = new(Icons.Trophy, MenuColors.Gold, width: 470, seconds: 5);
    private readonly Queue<AchievementBase> waiting = [];

    protected override void OnStart() => Get<AchievementManager>()!.OnAchievementUnlocked += waiting.Enqueue;

    protected override void OnLateFrame()
    {
        if (!card.IsShown && waiting.TryDequeue(out var next))
        {
            card.Show(new LocalizableString("achievement_unlocked").GetValue(), next.title());
            World.Sound.Post("UI_Skill_Unlocked", Object);
        }
        card.Draw(World);
    }
}
