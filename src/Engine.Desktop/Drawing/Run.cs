namespace Vorax.Engine.Desktop;

/// <summary>One call: some objects of a batch, their records beginning at a texel.</summary>
internal readonly record struct Run(Batch Batch, int FirstTexel, int Count);
