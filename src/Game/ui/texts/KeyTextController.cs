namespace Vorax.UI;

/// <summary>Keeps the text element on its object in the present language, and with the keys of the device in use.</summary>
public sealed class KeyTextController : Component
{
    public Color keyColor = Color.White;

    private KeyText? text;

    private ITextElement textComponent => field ??= Get<ITextElement>() ?? throw new InvalidOperationException($"{Object.Name} shows no text.");

    /// <summary>An empty id clears the text.</summary>
    public void SetStringId(string id)
    {
        text = id == "" ? null : new KeyText(id, $"<b><color=#{keyColor.ToHex()}>", "</color></b>");
        UpdateValue();
    }

    protected override void OnFrame() => UpdateValue();

    private void UpdateValue() => textComponent.Text = text?.GetValue() ?? "";
}
