namespace Vorax.Content.Arenas;

/// <summary>Places around the middle of an arena.</summary>
internal static class Compass
{
    /// <param name="degrees">Clockwise from the z axis, on which the player begins.</param>
    public static Vector3 At(float degrees, float away, float height = 0)
    {
        var (sin, cos) = MathF.SinCos(degrees * Maths.DegreesToRadians);
        return new Vector3(sin * away, height, cos * away);
    }

    /// <summary>So many places evenly around, each chosen by its number and its degrees.</summary>
    public static Vector3[] Round(int count, Func<int, float, Vector3> choose) =>
        [.. Enumerable.Range(0, count).Select(i => choose(i, i * 360f / count))];

    /// <summary>Evenly along the outer walls, for who has strayed; none where the player begins.</summary>
    /// <param name="half">From the middle to each side.</param>
    public static Vector3[] Border(int onSide, float half, Func<int, float> height)
    {
        const float Gap = 50;
        var places = new List<Vector3>();
        for (int i = 0; i < 4 * onSide; i++)
        {
            var place = new Vector3((i % onSide * 2f / onSide - 1) * half, height(i), half);
            place = Vector3.Transform(place, Maths.Euler(0, i / onSide * 90, 0));
            if (place.Z > 0 || MathF.Abs(place.X) > Gap)
                places.Add(place);
        }
        return [.. places];
    }
}
