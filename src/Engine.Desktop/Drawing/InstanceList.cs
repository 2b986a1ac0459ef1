namespace Vorax.Engine.Desktop;

/// <summary>Records of all objects in the picture, packed as the shaders read them.</summary>
internal sealed class InstanceList
{
    private const int TexelsOfPlace = 3;

    /// <summary>Texels that everything in a full arena takes.</summary>
    private const int LargestFight = 16384;

    private Vector4[] texels = new Vector4[LargestFight];

    /// <summary>Texels in use.</summary>
    public int Length { get; private set; }

    public ReadOnlySpan<Vector4> Texels => texels.AsSpan(0, Length);

    public void Clear() => Length = 0;

    /// <summary>Rows that records point at.</summary>
    public void Add(ReadOnlySpan<Vector4> rows)
    {
        MakeRoom(Length + rows.Length);
        rows.CopyTo(texels.AsSpan(Length));
        Length += rows.Length;
    }

    public void Add(in Matrix4x4 place, ReadOnlySpan<Vector4> values)
    {
        int end = Length + TexelsOfPlace + values.Length;
        MakeRoom(end);
        texels[Length] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        texels[Length + 1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        texels[Length + 2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
        values.CopyTo(texels.AsSpan(Length + TexelsOfPlace));
        Length = end;
    }

    private void MakeRoom(int end)
    {
        if (end > texels.Length)
            Array.Resize(ref texels, Math.Max(end, texels.Length * 2));
    }
}
