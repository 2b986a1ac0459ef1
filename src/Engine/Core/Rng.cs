namespace Vorax.Engine;

/// <summary>Chance from a seed. The state can be kept and put back.</summary>
public sealed class Rng(int seed)
{
    public ulong State { get; set; } = Mix((ulong)(uint)seed + 0x9E3779B97F4A7C15);

    public void Seed(int value) => State = Mix((ulong)(uint)value + 0x9E3779B97F4A7C15);

    /// <summary>0 to 1, both ends included.</summary>
    public float Value => Next24() / (float)0xFFFFFF;

    /// <summary>Both ends included.</summary>
    public float Range(float least, float most) => least + (most - least) * Value;

    /// <summary>The upper end excluded.</summary>
    public int Range(int least, int end) => end <= least ? least : least + (int)(Next() % (uint)(end - least));

    public bool Chance(float probability) => Next24() < probability * 0x1000000;

    public Vector3 OnUnitSphere
    {
        get
        {
            float z = Range(-1f, 1f);
            float angle = Range(0, MathF.Tau);
            float radius = MathF.Sqrt(Math.Max(0, 1 - z * z));
            return new Vector3(radius * MathF.Cos(angle), radius * MathF.Sin(angle), z);
        }
    }

    public Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public Vector2 InsideUnitCircle
    {
        get
        {
            float angle = Range(0, MathF.Tau);
            float radius = MathF.Sqrt(Value);
            return new Vector2(radius * MathF.Cos(angle), radius * MathF.Sin(angle));
        }
    }

    public Quaternion Rotation
    {
        get
        {
            var axis = OnUnitSphere;
            return Quaternion.CreateFromAxisAngle(axis, Range(0, MathF.Tau));
        }
    }

    private uint Next24() => Next() >> 8;

    private uint Next()
    {
        State += 0x9E3779B97F4A7C15;
        return (uint)(Mix(State) >> 32);
    }

    private static ulong Mix(ulong value)
    {
        value = (value ^ (value >> 30)) * 0xBF58476D1CE4E5B9;
        value = (value ^ (value >> 27)) * 0x94D049BB133111EB;
        return value ^ (value >> 31);
    }
}
