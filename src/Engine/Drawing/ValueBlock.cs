using System.Runtime.CompilerServices;

namespace Vorax.Engine;

/// <summary>Values for shaders by name. Setting, clearing and copying make no garbage once the block has its size.</summary>
public sealed class ValueBlock
{
    private const int RowsOfMatrix = 4;

    private (int Key, Vector4 Value)[] entries = new (int, Vector4)[8];
    private int count;
    private readonly List<(ValueName Name, Texture Texture)> textures = [];

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    /// <summary>Grows with every change of a texture.</summary>
    public int TextureVersion { get; private set; }

    public bool IsEmpty => count == 0 && textures.Count == 0;

    public void Set(ValueName name, float value) => Write(KeyOf(name), new Vector4(value, 0, 0, 0));

    public void Set(ValueName name, Vector3 value) => Write(KeyOf(name), new Vector4(value, 0));

    /// <summary>Also for colours.</summary>
    public void Set(ValueName name, Vector4 value) => Write(KeyOf(name), value);

    public void Set(ValueName name, in Matrix4x4 value)
    {
        var rows = Unsafe.BitCast<Matrix4x4, FourRows>(value);
        for (int i = 0; i < RowsOfMatrix; i++)
            Write(KeyOf(name) + i, rows[i]);
    }

    /// <summary>None takes the texture away.</summary>
    public void Set(ValueName name, Texture? texture)
    {
        int at = IndexOfTexture(name);
        if (texture == (at >= 0 ? textures[at].Texture : null))
            return;
        Version++;
        TextureVersion++;
        if (at >= 0)
            textures.RemoveAt(at);
        if (texture is not null)
            textures.Add((name, texture));
    }

    /// <summary>A switch of a shader: 1 or 0 to the code that reads it.</summary>
    public void SetKeyword(ValueName name, bool isOn) => Set(name, isOn ? 1f : 0f);

    public bool HasKeyword(ValueName name) => Number(name) != 0;

    public float Number(ValueName name) => Vector(name).X;

    /// <summary>Zero when it was never set.</summary>
    public Vector4 Vector(ValueName name) => TryGet(name, 0, out var value) ? value : default;

    public Color Color(ValueName name) => new(Vector(name));

    public Texture? Texture(ValueName name)
    {
        int at = IndexOfTexture(name);
        return at >= 0 ? textures[at].Texture : null;
    }

    /// <summary>The value, or one row of it when it is a matrix.</summary>
    public bool TryGet(ValueName name, int row, out Vector4 value)
    {
        int at = IndexOf(KeyOf(name) + row);
        value = at >= 0 ? entries[at].Value : default;
        return at >= 0;
    }

    /// <summary>Makes everybody read all of it anew.</summary>
    internal void Touch()
    {
        Version++;
        TextureVersion++;
    }

    public void Clear()
    {
        if (IsEmpty)
            return;
        count = 0;
        ClearTextures();
        Version++;
    }

    public void CopyFrom(ValueBlock other)
    {
        if (entries.Length < other.count)
            entries = new (int, Vector4)[other.entries.Length];
        other.entries.AsSpan(0, other.count).CopyTo(entries);
        count = other.count;
        ClearTextures();
        foreach (var texture in other.textures)
            Set(texture.Name, texture.Texture);
        Version++;
    }

    private void ClearTextures()
    {
        if (textures.Count == 0)
            return;
        textures.Clear();
        TextureVersion++;
    }

    private static int KeyOf(ValueName name) => name.Index * RowsOfMatrix;

    private void Write(int key, Vector4 value)
    {
        int at = IndexOf(key);
        if (at < 0)
        {
            if (count == entries.Length)
                Array.Resize(ref entries, count * 2);
            at = count++;
        }
        else if (entries[at].Value == value)
        {
            return;
        }
        entries[at] = (key, value);
        Version++;
    }

    // Blocks are short: looking through them beats any table.
    private int IndexOf(int key)
    {
        for (int i = 0; i < count; i++)
        {
            if (entries[i].Key == key)
                return i;
        }
        return -1;
    }

    private int IndexOfTexture(ValueName name)
    {
        for (int i = 0; i < textures.Count; i++)
        {
            if (textures[i].Name.Equals(name))
                return i;
        }
        return -1;
    }

    [InlineArray(RowsOfMatrix)]
    private struct FourRows
    {
        private Vector4 first;
    }
}
