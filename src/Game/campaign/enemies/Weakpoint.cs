namespace Vorax.Campaign;

/// <summary>A part of a larger enemy that must be shot off before the whole can be hurt.</summary>
public class Weakpoint : GrappleEnemy;
