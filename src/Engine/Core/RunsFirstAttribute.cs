namespace Vorax.Engine;

/// <summary>
/// The frame step of these components runs before all others: for those that read the input, and those that have to be there before
/// anything else moves.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunsFirstAttribute : Attribute;
