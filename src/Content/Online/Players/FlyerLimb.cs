namespace Vorax.Content.Online;

/// <summary>An arm or a leg of two pieces, in the space of the body that carries it.</summary>
internal sealed class FlyerLimb(GameObject upper, float upperLength, GameObject lower, float lowerLength)
{
    private const float LongestReach = 0.995f;

    /// <param name="bend">Where elbow or knee points.</param>
    public void Reach(Vector3 from, Vector3 to, Vector3 bend)
    {
        var way = to - from;
        float distance = Math.Max(way.Length(), 0.01f);
        // Who reaches farther than he can gets longer.
        float stretch = Math.Max(1, distance / ((upperLength + lowerLength) * LongestReach));
        float first = upperLength * stretch;
        float second = lowerLength * stretch;
        float along = (first * first - second * second + distance * distance) / (2 * distance);
        float aside = MathF.Sqrt(Math.Max(0, first * first - along * along));
        var direction = way / distance;
        var joint = from + direction * along + Maths.NormalizeSafely(Maths.ProjectOnPlane(bend, direction)) * aside;
        Lay(upper, from, joint, upperLength, bend);
        Lay(lower, joint, to, lowerLength, bend);
    }

    private static void Lay(GameObject part, Vector3 from, Vector3 to, float length, Vector3 bend)
    {
        part.SetLocalPose(from, Maths.LookRotation(to - from, bend));
        part.LocalScale = new Vector3(1, 1, Vector3.Distance(from, to) / length);
    }
}
