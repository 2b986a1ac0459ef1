using Vorax.Engine;

namespace Vorax.Multiplayer;

/// <summary>A surface of the online world that throws back whoever flies against it.</summary>
public sealed class ReboundSurface : Component;
