namespace Vorax.Campaign;

/// <summary>The stunts of one match.</summary>
public sealed class StuntsReport;
