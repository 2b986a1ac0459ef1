/*
 * Squeezes a pose into a 56-bit number for the place and a 32-bit number for the rotation. Read
 * undoes what Write does in the same order and with the same bit widths, so both must change
 * together. Places are counted in whole steps from the lower border; of a rotation only the three
 * smaller parts travel, with the index of the largest.
 */
namespace Vorax.Engine;

/// <summary>
/// A place and a rotation in 11 bytes: to the centimetre within 2.6 km to each side and 1.3 km up and down, and to a tenth of a
/// degree. What is farther away shows at that border.
/// </summary>
internal static class PoseCode
{
    private const float StepsPerMetre = 100;
    private const int WideBits = 19;
    private const int HighBits = 18;
    private const int RotationBits = 10;

    /// <summary>No part of a rotation but the largest exceeds this.</summary>
    private const float LargestOfOthers = 0.70710678f;
    private const float RotationSteps = (1 << RotationBits) - 1;

    public static void Write(NetworkWriter writer, Vector3 position, Quaternion rotation)
    {
        // X takes bits 0 to 18, Y 19 to 36 and Z 37 to 55; they leave as 4, 2 and 1 bytes.
        ulong place = Pack(position.X, WideBits) | (Pack(position.Y, HighBits) << WideBits) | (Pack(position.Z, WideBits) << (WideBits + HighBits));
        writer.Write((uint)place);
        writer.Write((ushort)(place >> 32));
        writer.Write((byte)(place >> 48));
        writer.Write(Pack(rotation));
    }

    public static (Vector3 Position, Quaternion Rotation) Read(NetworkReader reader)
    {
        ulong place = reader.ReadUInt32() | ((ulong)reader.ReadUInt16() << 32) | ((ulong)reader.ReadByte() << 48);
        var position = new Vector3(
            Unpack(place, WideBits), Unpack(place >> WideBits, HighBits), Unpack(place >> (WideBits + HighBits), WideBits));
        return (position, Unpack(reader.ReadUInt32()));
    }

    private static ulong Pack(float metres, int bits)
    {
        int half = 1 << (bits - 1);
        // With 19 bits half is 262144: 1.234 metres are 123 steps and go out as 262267, which
        // Unpack turns into 1.23.
        return (ulong)(Math.Clamp((int)MathF.Round(metres * StepsPerMetre), -half, half - 1) + half);
    }

    private static float Unpack(ulong steps, int bits) => ((int)(steps & ((1UL << bits) - 1)) - (1 << (bits - 1))) / StepsPerMetre;

    // The largest part follows from the other three.
    private static uint Pack(Quaternion rotation)
    {
        int largest = 0;
        for (int i = 1; i < 4; i++)
        {
            if (MathF.Abs(rotation[i]) > MathF.Abs(rotation[largest]))
                largest = i;
        }
        uint packed = (uint)largest;
        // A quaternion and its negative are the same rotation, so the signs are turned to make the
        // largest part positive, and Unpack can take the positive root.
        float sign = rotation[largest] < 0 ? -1 : 1;
        for (int i = 0; i < 4; i++)
        {
            if (i == largest)
                continue;
            float share = Math.Clamp(sign * rotation[i] / LargestOfOthers, -1, 1) * 0.5f + 0.5f;
            packed = (packed << RotationBits) | (uint)MathF.Round(share * RotationSteps);
        }
        return packed;
    }

    private static Quaternion Unpack(uint packed)
    {
        int largest = (int)(packed >> (3 * RotationBits));
        var rotation = new Quaternion();
        float rest = 1;
        // Backwards, as the last part packed lies in the lowest bits.
        for (int i = 3; i >= 0; i--)
        {
            if (i == largest)
                continue;
            float part = ((packed & (uint)RotationSteps) / RotationSteps * 2 - 1) * LargestOfOthers;
            packed >>= RotationBits;
            rotation[i] = part;
            rest -= part * part;
        }
        // The squares of a rotation's parts add up to 1. Bits with three parts at their limit
        // would give 1.5, and the root of the negative rest would be NaN.
        rotation[largest] = MathF.Sqrt(Math.Max(0, rest));
        return Quaternion.Normalize(rotation);
    }
}
