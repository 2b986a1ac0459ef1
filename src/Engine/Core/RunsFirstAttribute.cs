namespace Vorax.Engine;

/// <summary>The frame step of these components runs before all others: for those that read the input.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunsFirstAttribute : Attribute;
