namespace Vorax.Engine;

/// <summary>Which edge of the lines stands at the text's place.</summary>
public enum TextAlign
{
    Left,
    Center,
    Right,
}

/// <summary>Which height of the text stands at its place.</summary>
public enum TextAnchor
{
    /// <summary>The line on which the first letters stand.</summary>
    Baseline,

    /// <summary>The top of the first line's capitals.</summary>
    Top,

    /// <summary>Half way between the top of the first capitals and the last base line: capitals sit in the middle of a box.</summary>
    Middle,

    /// <summary>The line on which the last letters stand.</summary>
    Bottom,
}
