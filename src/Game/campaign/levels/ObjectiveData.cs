namespace Vorax.Campaign;

/// <summary>A side objective of a level. Reaching it earns a star.</summary>
public abstract class ObjectiveData;
