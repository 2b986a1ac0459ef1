/*
 * Multiplies the value, formats it in the current culture and raises onValueSet with the text:
 * 0.256 times 100 under "n0" gives "26".
 */
using System.Globalization;

namespace Vorax.Toolbox;

/// <summary>Lets an authored event show a number.</summary>
public sealed class FloatToStringEventUtility : Component
{
    public string stringFormat = "n0";
    public float multiplier = 1;

    public readonly AuthoredEvent<string> onValueSet = new();

    public void SetValue(float value) => onValueSet.Raise((multiplier * value).ToString(stringFormat, CultureInfo.CurrentCulture));
}
