namespace Vorax.UI;

/// <summary>
/// A text that names keys: [FIRE] stands for the key that fires. It is written anew when the player takes up another device,
/// other keys or another language.
/// </summary>
/// <param name="id">Of the text.</param>
/// <param name="before">Markup before each key.</param>
/// <param name="after">Markup after it.</param>
public sealed class KeyText(string id, string before = "", string after = "")
{
    private static readonly (string Name, PlayerAction Action)[] Keys =
    [
        ("left", PlayerAction.HookLeft),
        ("right", PlayerAction.HookRight),
        ("pull", PlayerAction.Pull),
        ("fire", PlayerAction.Fire),
        ("zip", PlayerAction.Zip),
        ("slow", PlayerAction.SlowMotion),
        ("boost", PlayerAction.Boost),
        ("bomb", PlayerAction.Bomb),
        ("pause", PlayerAction.Pause),
        ("answer", PlayerAction.Answer),
    ];

    private string words = "";
    private (InputDevice Device, int Changes, LocalizationManager.Language Language)? writtenFor;

    public string GetValue()
    {
        var actions = World.Current.Actions;
        var now = (actions.device, actions.nameChanges, GameSettingsManager.language);
        if (writtenFor == now)
            return words;
        writtenFor = now;
        var text = new LocalizableString(id);
        foreach (var (name, action) in Keys)
            text.variables.Add(new LocalizableString.Variable(name, before + actions.NameOf(action) + after));
        return words = text.GetValue();
    }
}
