using System.Runtime.CompilerServices;

namespace Vorax.Multiplayer;

/// <summary>How an arm of the maw was bent at a moment: how far it has grown, and how each of its joints turns.</summary>
internal struct ArmBend : IWireValue<ArmBend>
{
    private const float Steps = short.MaxValue;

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
        {
            var turn = joints[i].W < 0 ? -joints[i] : joints[i];
            writer.Write((ushort)(short)(turn.X * Steps));
            writer.Write((ushort)(short)(turn.Y * Steps));
            writer.Write((ushort)(short)(turn.Z * Steps));
        }
    }

    public static ArmBend Read(NetworkReader reader)
    {
        var bend = new ArmBend { Time = reader.ReadDouble(), root = reader.ReadVector3() };
        for (int i = 0; i < Joints.Count; i++)
        {
            var turn = new Vector3((short)reader.ReadUInt16(), (short)reader.ReadUInt16(), (short)reader.ReadUInt16()) / Steps;
            bend.joints[i] = new Quaternion(turn, MathF.Sqrt(Math.Max(0, 1 - turn.LengthSquared())));
        }
        return bend;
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
