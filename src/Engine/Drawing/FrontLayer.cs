namespace Vorax.Engine;

/// <summary>
/// A layer before the world, for all panels and texts below its object that are on top, and for models that it holds. In each
/// layer come first the panels, then the models, then the texts; a layer of higher order covers all of a lower one.
/// </summary>
public sealed class FrontLayer : Component
{
    /// <summary>What has no layer stands on 0.</summary>
    public int Order { get; set; }

    /// <summary>Brings a model before the panels of this layer, lit as it was, until somebody lets go of it.</summary>
    public void Hold(GameObject model) => Move(model, this);

    /// <summary>Gives a model back to the world, before it goes back to its pool.</summary>
    public static void LetGo(GameObject model) => Move(model, null);

    private static void Move(GameObject model, FrontLayer? to)
    {
        var renderers = new List<MeshRenderer>();
        model.GetAllInChildren(renderers, includeInactive: true);
        foreach (var renderer in renderers)
            renderer.Front = to;
    }
}
