namespace Vorax.Engine;

/// <summary>
/// The geometry that the game counts on: x right, y up, z forward, a positive yaw turns right. Nothing here fails on a
/// zero vector: a direction without length turns nothing.
/// </summary>
public static class Maths
{
    public const float DegreesToRadians = MathF.PI / 180;
    public const float RadiansToDegrees = 180 / MathF.PI;

    private const float TinySquared = 1e-12f;
    private const float NearlyOne = 1e-5f;

    public static Vector3 NormalizeSafely(Vector3 vector)
    {
        float squared = vector.LengthSquared();
        return squared < TinySquared ? Vector3.Zero : vector / MathF.Sqrt(squared);
    }

    /// <summary>Keeps a turn that is made of a million small ones from growing. One of length 1 stays as it is to the last digit.</summary>
    public static Quaternion NormalizeSafely(Quaternion rotation)
    {
        float squared = rotation.LengthSquared();
        if (MathF.Abs(squared - 1) < NearlyOne)
            return rotation;
        return squared < TinySquared ? Quaternion.Identity : rotation * (1 / MathF.Sqrt(squared));
    }

    /// <summary>Component by component; an axis divided by nothing gives 0.</summary>
    public static Vector3 DivideSafely(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    public static Matrix4x4 PoseMatrix(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(rotation);
        matrix.M11 *= scale.X;
        matrix.M12 *= scale.X;
        matrix.M13 *= scale.X;
        matrix.M21 *= scale.Y;
        matrix.M22 *= scale.Y;
        matrix.M23 *= scale.Y;
        matrix.M31 *= scale.Z;
        matrix.M32 *= scale.Z;
        matrix.M33 *= scale.Z;
        matrix.Translation = position;
        return matrix;
    }

    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);

    /// <summary>The turn that brings z to <paramref name="forward"/> and y as near to <paramref name="up"/> as it goes.</summary>
    public static Quaternion LookRotation(Vector3 forward, Vector3 up)
    {
        forward = NormalizeSafely(forward);
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        var right = NormalizeSafely(Vector3.Cross(up, forward));
        if (right == Vector3.Zero)
            return FromTo(Vector3.UnitZ, forward);
        var trueUp = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0,
            trueUp.X, trueUp.Y, trueUp.Z, 0,
            forward.X, forward.Y, forward.Z, 0,
            0, 0, 0, 1));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        from = NormalizeSafely(from);
        to = NormalizeSafely(to);
        float dot = Vector3.Dot(from, to);
        if (dot < -0.999999f)
        {
            var side = MathF.Abs(from.X) < 0.9f ? Vector3.UnitX : Vector3.UnitY;
            return Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.Cross(from, side)), MathF.PI);
        }
        var axis = Vector3.Cross(from, to);
        return Quaternion.Normalize(new Quaternion(axis, 1 + dot));
    }

    /// <summary>From degrees about x, y and z, applied in the order z, x, y.</summary>
    public static Quaternion Euler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * DegreesToRadians, x * DegreesToRadians, z * DegreesToRadians);

    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Degrees about x, y and z in the order of <see cref="Euler(float, float, float)"/>, each from 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, rotation);
        float pitch = MathF.Asin(Math.Clamp(-forward.Y, -1, 1));
        float yaw;
        float roll;
        if (MathF.Abs(forward.Y) > 0.99999f)
        {
            var right = Vector3.Transform(Vector3.UnitX, rotation);
            yaw = MathF.Atan2(-right.Z, right.X);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(forward.X, forward.Z);
            roll = MathF.Atan2(
                Vector3.Transform(Vector3.UnitX, rotation).Y,
                Vector3.Transform(Vector3.UnitY, rotation).Y);
        }
        return new Vector3(Turn(pitch), Turn(yaw), Turn(roll));

        static float Turn(float radians) => Repeat(radians * RadiansToDegrees, 360);
    }

    /// <summary>Degrees between two directions.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * RadiansToDegrees;
    }

    /// <summary>Degrees between two rotations.</summary>
    public static float Angle(Quaternion a, Quaternion b) =>
        2 * MathF.Acos(Math.Min(MathF.Abs(Quaternion.Dot(a, b)), 1)) * RadiansToDegrees;

    /// <summary>Degrees from one direction to another, positive when the turn about the axis is.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -Angle(from, to) : Angle(from, to);

    public static Vector3 ProjectOnPlane(Vector3 vector, Vector3 normal)
    {
        float squared = normal.LengthSquared();
        return squared < TinySquared ? vector : vector - normal * (Vector3.Dot(vector, normal) / squared);
    }

    public static Vector3 ClampLength(Vector3 vector, float longest) =>
        vector.LengthSquared() > longest * longest ? NormalizeSafely(vector) * longest : vector;

    public static float MoveTowards(float from, float to, float most) =>
        MathF.Abs(to - from) <= most ? to : from + MathF.Sign(to - from) * most;

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float mostDegrees)
    {
        float angle = Angle(from, to);
        return angle <= mostDegrees || angle == 0 ? to : Quaternion.Slerp(from, to, mostDegrees / angle);
    }

    /// <summary>Linear blend with the share held between 0 and 1.</summary>
    public static float Lerp(float a, float b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);

    public static Vector3 Lerp(Vector3 a, Vector3 b, float share) => Vector3.Lerp(a, b, Math.Clamp(share, 0, 1));

    public static Quaternion Slerp(Quaternion a, Quaternion b, float share) => Quaternion.Slerp(a, b, Math.Clamp(share, 0, 1));

    /// <summary>Where a value lies between two others, held between 0 and 1.</summary>
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Math.Clamp((value - a) / (b - a), 0, 1);

    public static float SmoothStep(float a, float b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return a + (b - a) * share * share * (3 - 2 * share);
    }

    /// <summary>Glides towards a goal that may move. Many short frames lead as far as a few long ones.</summary>
    /// <param name="left">Share of the way that is left after a second.</param>
    public static float Ease(float from, float to, float left, float seconds) => to + (from - to) * MathF.Pow(left, seconds);

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Vector2 Ease(Vector2 from, Vector2 to, float left, float seconds) => Vector2.Lerp(to, from, MathF.Pow(left, seconds));

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Vector3 Ease(Vector3 from, Vector3 to, float left, float seconds) => Vector3.Lerp(to, from, MathF.Pow(left, seconds));

    /// <inheritdoc cref="Ease(float, float, float, float)"/>
    public static Quaternion Ease(Quaternion from, Quaternion to, float left, float seconds) => Quaternion.Slerp(to, from, MathF.Pow(left, seconds));

    /// <summary>Shortest way round from one angle in degrees to another, -180 to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>The remainder that is never negative.</summary>
    public static float Repeat(float value, float length) => Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);
}
