namespace Vorax.Toolbox;

/// <summary>A bar in the world that grows upwards with its value.</summary>
public sealed class EnergyBar : Component
{
    public void SetValue(float value) => Object.LocalScale = Object.LocalScale with { Y = value };
}
