namespace Vorax.Engine;

/// <summary>Textures by name. Each is made when it is first asked for and kept until it is released.</summary>
public sealed class TextureShelf
{
    private readonly Dictionary<string, Func<Texture>> recipes = [];
    private readonly Dictionary<string, Texture> made = [];

    public void Register(string name, Func<Texture> make) => recipes[name] = make;

    /// <summary>None when nobody registered the name.</summary>
    public Texture? Load(string name)
    {
        if (made.TryGetValue(name, out var texture))
            return texture;
        return recipes.TryGetValue(name, out var make) ? made[name] = make() : null;
    }

    /// <summary>Forgets a texture that nothing shows any more; the next request makes it again.</summary>
    public void Release(Texture texture)
    {
        foreach (var (name, kept) in made)
        {
            if (kept != texture)
                continue;
            made.Remove(name);
            return;
        }
    }
}
