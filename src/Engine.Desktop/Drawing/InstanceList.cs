using System.Numerics;

namespace Vorax.Engine.Desktop;

/// <summary>Records of the objects in one call, packed as the shader reads them.</summary>
/// <param name="room">Texels that fit before it grows.</param>
internal sealed class InstanceList(int room = 64)
{
    private const int TexelsOfPlace = 3;

    /// <summary>In few large steps, so that a list has its full size soon after the first pictures.</summary>
    private const int Growth = 4;

    private Vector4[] texels = new Vector4[room];

    /// <summary>Texels in use.</summary>
    public int Length { get; private set; }

    /// <summary>Objects in the list.</summary>
    public int Count { get; private set; }

    public ReadOnlySpan<Vector4> Texels => texels.AsSpan(0, Length);

    public void Clear() => Length = Count = 0;

    public void Add(in Matrix4x4 place, ReadOnlySpan<Vector4> values)
    {
        int end = Length + TexelsOfPlace + values.Length;
        if (end > texels.Length)
            Array.Resize(ref texels, Math.Max(end, texels.Length * Growth));
        texels[Length] = new Vector4(place.M11, place.M21, place.M31, place.M41);
        texels[Length + 1] = new Vector4(place.M12, place.M22, place.M32, place.M42);
        texels[Length + 2] = new Vector4(place.M13, place.M23, place.M33, place.M43);
        values.CopyTo(texels.AsSpan(Length + TexelsOfPlace));
        Length = end;
        Count++;
    }

    /// <summary>Adds all records of another list. Returns where they begin.</summary>
    public int Append(InstanceList other)
    {
        int first = Length;
        int end = Length + other.Length;
        if (end > texels.Length)
            Array.Resize(ref texels, Math.Max(end, texels.Length * Growth));
        other.Texels.CopyTo(texels.AsSpan(first));
        Length = end;
        Count += other.Count;
        return first;
    }
}
