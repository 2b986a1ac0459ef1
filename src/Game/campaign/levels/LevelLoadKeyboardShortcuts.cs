namespace Vorax.Campaign;

/// <summary>Starts levels by a key, for whoever tries them over and over.</summary>
public sealed class LevelLoadKeyboardShortcuts : Component
{
    public sealed record ShortcutKey(LevelData level, Control key);

    public List<ShortcutKey> shortcutKeys { get; } = [];

    protected override void OnFrame()
    {
        foreach (var (level, key) in shortcutKeys)
        {
            if (World.Devices[key].Pressed)
                LevelManager.Instance.LoadLevel(level);
        }
    }
}
