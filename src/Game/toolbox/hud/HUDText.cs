/*
 * Shows each string it is handed, unchanged, in its text element.
 */
namespace Vorax.Toolbox;

public sealed class HUDText : HUDElement<string>
{
    public ITextElement tmp = null!;

    protected override void DoUpdateValue(string value) => tmp.Text = value;
}
