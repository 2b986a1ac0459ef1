namespace Vorax.Engine;

/// <summary>What a picture cost: calls to the driver, triangles, and the main thread's time to hand them over.</summary>
public readonly record struct DrawCost(int Calls, int Triangles, double Milliseconds);
