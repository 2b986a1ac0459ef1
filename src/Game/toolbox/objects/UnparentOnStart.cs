namespace Vorax.Toolbox;

/// <summary>Lets an object go from its parent and stay where it is.</summary>
public sealed class UnparentOnStart : Component
{
    protected override void OnStart() => Object.SetParent(null);
}
