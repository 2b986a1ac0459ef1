using System.Buffers.Binary;
using System.Text;

namespace Vorax.Engine;

/// <summary>
/// Takes values out of bytes that a stranger may have sent. It never throws: once something was missing or no finite
/// number, everything reads as zero and <see cref="IsWhole"/> stays false. Ask that before you act on what was read.
/// </summary>
public sealed class NetworkReader
{
    private byte[] bytes = [];
    private int next;
    private int end;

    /// <summary>True when every value was there and nothing is left over.</summary>
    public bool IsWhole => !IsBroken && next == end;

    /// <summary>True once something was missing or could not be.</summary>
    public bool IsBroken { get; private set; }

    public int Left => end - next;

    public void Open(ArraySegment<byte> message)
    {
        bytes = message.Array!;
        next = message.Offset;
        end = message.Offset + message.Count;
        IsBroken = false;
    }

    /// <summary>For readers of types: refuses the message because of a value that cannot be. Nothing is left of it then.</summary>
    public void Refuse()
    {
        IsBroken = true;
        next = end;
    }

    /// <summary>Any type that travels: see <see cref="Wire{T}"/>.</summary>
    public T Read<T>() => Wire<T>.Read(this);

    public byte ReadByte() => Take(1) is [var value] ? value : (byte)0;

    public bool ReadBool() => ReadByte() != 0;

    public ushort ReadUInt16() => Take(2) is { Length: > 0 } part ? BinaryPrimitives.ReadUInt16LittleEndian(part) : (ushort)0;

    public int ReadInt32() => Take(4) is { Length: > 0 } part ? BinaryPrimitives.ReadInt32LittleEndian(part) : 0;

    public uint ReadUInt32() => (uint)ReadInt32();

    public long ReadInt64() => Take(8) is { Length: > 0 } part ? BinaryPrimitives.ReadInt64LittleEndian(part) : 0;

    public ulong ReadUInt64() => (ulong)ReadInt64();

    public float ReadFloat()
    {
        float value = BitConverter.Int32BitsToSingle(ReadInt32());
        if (float.IsFinite(value))
            return value;
        Refuse();
        return 0;
    }

    public double ReadDouble()
    {
        double value = BitConverter.Int64BitsToDouble(ReadInt64());
        if (double.IsFinite(value))
            return value;
        Refuse();
        return 0;
    }

    public Vector3 ReadVector3() => new(ReadFloat(), ReadFloat(), ReadFloat());

    public Vector4 ReadVector4() => new(ReadFloat(), ReadFloat(), ReadFloat(), ReadFloat());

    public Quaternion ReadQuaternion() => new(ReadFloat(), ReadFloat(), ReadFloat(), ReadFloat());

    public string? ReadString()
    {
        int count = ReadUInt16() - 1;
        return count < 0 ? null : Encoding.UTF8.GetString(Take(count));
    }

    public ReadOnlySpan<byte> ReadRest() => Take(Left);

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > Left)
        {
            Refuse();
            return [];
        }
        next += count;
        return bytes.AsSpan(next - count, count);
    }
}
