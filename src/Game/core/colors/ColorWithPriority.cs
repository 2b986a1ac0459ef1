namespace Vorax;

/// <summary>A colour and its weight in the blend of one frame.</summary>
public readonly record struct ColorWithPriority(Color color, float priority);
