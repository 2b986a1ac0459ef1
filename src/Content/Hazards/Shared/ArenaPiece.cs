namespace Vorax.Content.Hazards;

/// <summary>
/// What a level adds to its place: <c>arenaPrefab = ArenaPiece.Of("Swinging weights", SafetyNet.Rough.At(0, 0, 0), Pendulum.At(0, 230, 20))</c>.
/// </summary>
public static class ArenaPiece
{
    public static Template Of(string name, params IReadOnlyList<Placed> parts) => new(name, root =>
    {
        foreach (var (template, place, turn) in parts)
        {
            var part = template.Build();
            part.SetPose(place, Maths.Euler(0, turn, 0));
            part.SetParent(root);
        }
    });

    /// <param name="template">The thing.</param>
    /// <param name="x">Where in the world.</param>
    /// <param name="y">Its height.</param>
    /// <param name="z">Ahead, as the player looks who begins.</param>
    /// <param name="turn">Degrees to the right.</param>
    public static Placed At(this Template template, float x, float y, float z, float turn = 0) => new(template, new Vector3(x, y, z), turn);

    public readonly record struct Placed(Template Template, Vector3 Place, float Turn);
}
