using System.ComponentModel;
using System.Reflection;

namespace Vorax;

/// <summary>Small calculations that many parts of the game share.</summary>
public static class Extensions
{
    /// <summary>What a value calls itself in its description, else its name.</summary>
    public static string GetDescription(this Enum value)
    {
        string name = value.ToString();
        return value.GetType().GetField(name)?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? name;
    }

    /// <summary>Whether a mask holds the object's layer.</summary>
    public static bool Contains(this int mask, GameObject? testObject) => testObject is not null && Layers.Has(mask, testObject.Layer);

    public static bool Contains(this int mask, Collider? testCollider) => mask.Contains(testCollider?.Object);

    /// <summary>Turns a point about another one, by degrees about z, then x, then y.</summary>
    public static Vector3 RotateAroundPivot(this Vector3 point, Vector3 pivot, Vector3 angles) =>
        pivot + Vector3.Transform(point - pivot, Maths.Euler(angles));

    public static Vector3 FlattenX(this Vector3 vector) => vector with { X = 0 };

    public static Vector3 FlattenY(this Vector3 vector) => vector with { Y = 0 };

    public static Vector3 FlattenZ(this Vector3 vector) => vector with { Z = 0 };

    public static Vector2 GetXZ(this Vector3 vector) => new(vector.X, vector.Z);

    /// <summary>Lets a value die down, the same at any frame rate.</summary>
    public static float Damp(float a, float lambda, float dt) => a * Math.Clamp(MathF.Exp(-lambda * dt), 0, 1);

    /// <summary>Carries a number from one range over to another.</summary>
    public static float Map(this float x, float in_min, float in_max, float out_min, float out_max, bool clamp = false)
    {
        if (clamp)
            x = Math.Max(in_min, Math.Min(x, in_max));
        return (out_max - out_min) * (x - in_min) / (in_max - in_min) + out_min;
    }

    /// <summary>Cuts a box into as many cells along each side, the lowest layer first.</summary>
    public static List<Bounds> GetCells(this Bounds bounds, int gridSize)
    {
        var cells = new List<Bounds>();
        var size = bounds.Size / Math.Max(gridSize, 1);
        for (int y = 0; y < gridSize; y++)
        {
            for (int x = 0; x < gridSize; x++)
            {
                for (int z = 0; z < gridSize; z++)
                {
                    var corner = bounds.Min + size * new Vector3(x, y, z);
                    cells.Add(Bounds.FromMinMax(corner, corner + size));
                }
            }
        }
        return cells;
    }

    /// <summary>The box around all colliders at and below the object that are in use; without any, the object's place.</summary>
    public static Bounds GetColliderBounds(this GameObject gameObject)
    {
        var colliders = new List<Collider>();
        gameObject.GetAllInChildren(colliders);
        return Around(gameObject, colliders.ConvertAll(static collider => collider.Bounds));
    }

    /// <summary>The box around all that is drawn at and below the object; without anything, the object's place.</summary>
    public static Bounds GetRendererBounds(this GameObject gameObject)
    {
        var renderers = new List<MeshRenderer>();
        gameObject.GetAllInChildren(renderers);
        return Around(gameObject, renderers.ConvertAll(static renderer => renderer.Bounds));
    }

    /// <summary>1st, 2nd, 3rd, 4th, and so on; a number without a place stays bare.</summary>
    public static string GetOrdinal(this int num) => num <= 0 ? $"{num}" : (num % 100, num % 10) switch
    {
        (11 or 12 or 13, _) => $"{num}th",
        (_, 1) => $"{num}st",
        (_, 2) => $"{num}nd",
        (_, 3) => $"{num}rd",
        _ => $"{num}th",
    };

    public static void Shuffle<T>(this IList<T> ts)
    {
        for (int p = 0; p < ts.Count - 1; p++)
        {
            int q = World.Current.Random.Range(p, ts.Count);
            (ts[p], ts[q]) = (ts[q], ts[p]);
        }
    }

    private static Bounds Around(GameObject gameObject, List<Bounds> parts)
    {
        if (parts.Count == 0)
            return new Bounds(gameObject.Position, Vector3.Zero);
        var whole = parts[0];
        foreach (var part in parts)
            whole.Encapsulate(part);
        return whole;
    }
}
