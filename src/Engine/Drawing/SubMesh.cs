namespace Vorax.Engine;

/// <summary>A run of triangles that has a material of its own; counted in corners.</summary>
public readonly record struct SubMesh(int Start, int Count);
