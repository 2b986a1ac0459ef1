namespace Vorax;

/// <summary>An explosion that ends a segment of an <see cref="ObjectTrail"/> in its own time.</summary>
public interface ISegmentExplosion
{
    /// <summary>The colours of what explodes.</summary>
    RendererColorManager? rendererColorManager { set; }

    /// <summary>What explodes.</summary>
    GameObject? segment { set; }

    /// <summary>To be called with the segment once that shall be gone; none for the head.</summary>
    Action<GameObject>? segmentDestroyedCallback { set; }
}
