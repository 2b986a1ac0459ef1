using System.Buffers.Binary;
using System.Text;

namespace Vorax.Engine;

/// <summary>Puts values into bytes, low byte first. What it holds is reused: copy what should stay.</summary>
public sealed class NetworkWriter
{
    /// <summary>The first text length that is too long.</summary>
    private const int TooLongText = 32768;

    private byte[] bytes = new byte[256];

    public int Length { get; private set; }

    public ReadOnlySpan<byte> Written => bytes.AsSpan(0, Length);

    public void Clear() => Length = 0;

    /// <summary>Any type that travels: see <see cref="Wire{T}"/>.</summary>
    public void Write<T>(T value) => Wire<T>.Write(this, value);

    public void Write(byte value) => Take(1)[0] = value;

    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);

    public void Write(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void Write(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);

    public void Write(long value) => BinaryPrimitives.WriteInt64LittleEndian(Take(8), value);

    public void Write(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Take(8), value);

    public void Write(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void Write(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(Vector4 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    public void Write(Quaternion value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    /// <summary>No text and an empty one differ.</summary>
    public void Write(string? value)
    {
        if (value is null)
        {
            Write((ushort)0);
            return;
        }
        int count = Encoding.UTF8.GetByteCount(value);
        if (count >= TooLongText)
            throw new ArgumentException($"A text of {count} bytes is too long to send.");
        Write((ushort)(count + 1));
        Encoding.UTF8.GetBytes(value, Take(count));
    }

    /// <summary>As they are: whoever reads them knows how many there are.</summary>
    public void WriteBytes(ReadOnlySpan<byte> value) => value.CopyTo(Take(value.Length));

    private Span<byte> Take(int count)
    {
        if (Length + count > bytes.Length)
            Array.Resize(ref bytes, Math.Max(bytes.Length * 2, Length + count));
        Length += count;
        return bytes.AsSpan(Length - count, count);
    }
}
