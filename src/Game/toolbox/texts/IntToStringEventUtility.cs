using System.Globalization;

namespace Vorax.Toolbox;

/// <summary>Lets an authored event show a whole number between two texts.</summary>
public sealed class IntToStringEventUtility : Component
{
    public string textBefore = "";
    public string textAfter = "";

    public readonly AuthoredEvent<string> onValueSet = new();

    public void SetValue(int value) => onValueSet.Raise(textBefore + value.ToString("n0", CultureInfo.CurrentCulture) + textAfter);
}
