namespace Vorax.Toolbox;

/// <summary>Lets an authored event show seconds as minutes and seconds of the hour.</summary>
public sealed class FloatToTimeStringEventUtility : Component
{
    public readonly AuthoredEvent<string> onValueSet = new();

    public void SetValue(float value) => onValueSet.Raise(TimeSpan.FromSeconds(value).ToString(@"mm\:ss"));
}
