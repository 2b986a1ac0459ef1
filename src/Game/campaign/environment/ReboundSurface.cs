using Vorax.Engine;

namespace Vorax.Campaign;

/// <summary>A wall that throws back what hits it.</summary>
public class ReboundSurface : Component;
