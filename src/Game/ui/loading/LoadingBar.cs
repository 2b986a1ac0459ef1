namespace Vorax.UI;

/// <summary>A bar that fills step by step.</summary>
public sealed class LoadingBar : Component
{
    public IFillElement fillImage = null!;

    public bool isComplete => fillImage.fill == 1;

    public void Initialize() => fillImage.fill = 0;

    public void SetProgress(float progress) => fillImage.fill = Math.Clamp(progress, 0, 1);

    public void Increment(float value) => SetProgress(fillImage.fill + value);

    public void Decrement(float value) => SetProgress(fillImage.fill - value);
}
