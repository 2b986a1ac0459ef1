namespace Vorax.Engine;

/// <summary>Widths of the letters' strokes as a share of the size. Any value between is as good.</summary>
public static class TextWeight
{
    public const float Thin = 0.04f;
    public const float Light = 0.06f;
    public const float Regular = 0.085f;
    public const float Bold = 0.12f;
    public const float Heavy = 0.15f;
}
