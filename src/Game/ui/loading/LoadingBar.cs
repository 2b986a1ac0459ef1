namespace Vorax.UI;

/// <summary>A bar that fills step by step.</summary>
public sealed class LoadingBar : Component
{
    public IFillElement fillImage = null!;

    public bool IsComplete => fillImage.Fill == 1;

    public void Initialize() => fillImage.Fill = 0;

    public void SetProgress(float progress) => fillImage.Fill = Math.Clamp(progress, 0, 1);

    public void Increment(float value) => SetProgress(fillImage.Fill + value);

    public void Decrement(float value) => SetProgress(fillImage.Fill - value);
}
