using System.Runtime.CompilerServices;

namespace Vorax.Bosses;

/// <summary>How an arm of the maw was bent at a moment: how far it has grown, and how each of its joints turns.</summary>
internal struct ArmBend : IWireValue<ArmBend>
{
    /// <summary>No part of a rotation but the largest exceeds this.</summary>
    private const float LargestOfOthers = 0.70710678f;

    /// <summary>A part goes from minus to plus so many steps; the bit above them helps to tell which part is left out.</summary>
    private const int Steps = (1 << LargestBit - 1) - 1;
    private const int LargestBit = 15;

    private Vector3 root;
    private Joints joints;

    /// <summary>Shared time.</summary>
    public double Time { get; private set; }

    public static ArmBend Of(TentacleMovementController arm, double time)
    {
        var bend = new ArmBend { Time = time, root = arm.boneTransforms[0].LocalPosition };
        for (int i = 0; i < Joints.Count; i++)
            bend.joints[i] = JointOf(arm, i)?.LocalRotation ?? Quaternion.Identity;
        return bend;
    }

    /// <summary>Bends it so; what would bend it by itself rests.</summary>
    public static void Show(TentacleMovementController arm, in ArmBend from, in ArmBend to, float share)
    {
        arm.mainIK?.Enabled = false;
        arm.aimIK?.Enabled = false;
        arm.boneTransforms[0].LocalPosition = Vector3.Lerp(from.root, to.root, share);
        for (int i = 0; i < Joints.Count; i++)
        {
            if (JointOf(arm, i) is { } joint)
                joint.LocalRotation = Quaternion.Slerp(from.joints[i], to.joints[i], share);
        }
    }

    public readonly void Write(NetworkWriter writer)
    {
        writer.Write(Time);
        writer.Write(root);
        for (int i = 0; i < Joints.Count; i++)
            Write(writer, joints[i]);
    }

    public static ArmBend Read(NetworkReader reader)
    {
        var bend = new ArmBend { Time = reader.ReadDouble(), root = reader.ReadVector3() };
        for (int i = 0; i < Joints.Count; i++)
            bend.joints[i] = ReadTurn(reader);
        return bend;
    }

    // The largest part follows from the other three.
    private static void Write(NetworkWriter writer, Quaternion turn)
    {
        int largest = 0;
        for (int i = 1; i < 4; i++)
        {
            if (MathF.Abs(turn[i]) > MathF.Abs(turn[largest]))
                largest = i;
        }
        float scale = (turn[largest] < 0 ? -Steps : Steps) / LargestOfOthers;
        for (int i = 1; i < 4; i++)
        {
            int part = Math.Clamp((int)MathF.Round(turn[(largest + i) % 4] * scale), -Steps, Steps) + Steps;
            writer.Write((ushort)(part | (largest >> i - 1 & 1) << LargestBit));
        }
    }

    private static Quaternion ReadTurn(NetworkReader reader)
    {
        Span<float> parts = stackalloc float[3];
        int largest = 0;
        float rest = 1;
        for (int i = 0; i < parts.Length; i++)
        {
            int read = reader.ReadUInt16();
            largest |= (read >> LargestBit) << i;
            parts[i] = ((read & (1 << LargestBit) - 1) - Steps) * LargestOfOthers / Steps;
            rest -= parts[i] * parts[i];
        }
        largest &= 3;
        var turn = new Quaternion();
        for (int i = 0; i < parts.Length; i++)
            turn[(largest + 1 + i) % 4] = parts[i];
        turn[largest] = MathF.Sqrt(Math.Max(0, rest));
        return Quaternion.Normalize(turn);
    }

    // The claw turns by itself.
    private static GameObject? JointOf(TentacleMovementController arm, int number) =>
        number == Joints.Count - 1 ? arm.clawTransform : number < arm.boneTransforms.Length ? arm.boneTransforms[number] : null;

    [InlineArray(Count)]
    private struct Joints
    {
        public const int Count = 13;

        private Quaternion first;
    }
}
