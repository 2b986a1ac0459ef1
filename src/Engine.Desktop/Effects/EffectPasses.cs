namespace Vorax.Engine.Desktop;

/// <summary>Everything luminous, moving and written, in the order in which it is drawn.</summary>
public static class EffectPasses
{
    public static void AddTo(Renderer renderer)
    {
        var device = renderer.Device;
        var letters = new LetterAtlas(device);
        renderer.Add(new RibbonPass(device));
        renderer.Add(new ParticlePass(device));
        renderer.Add(new WorldTextPass(device, letters));
        renderer.Add(new FrontPass(renderer, letters));
        renderer.Add(new OverlayPass(device, letters));
    }
}
