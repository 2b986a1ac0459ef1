/*
 * TriggerSound sends the authored value, SetParameterValue one given by the caller without storing
 * it. An empty name sends nothing.
 */
namespace Vorax.Toolbox;

/// <summary>Sets a parameter that holds for all sounds.</summary>
public sealed class SoundParameter : SoundHandlerBase
{
    public string parameterName = "";
    public float parameterValue;

    public override void TriggerSound() => SetParameterValue(parameterValue);

    public void SetParameterValue(float value)
    {
        if (parameterName != "")
            World.Sound.SetParameter(parameterName, value);
    }
}
