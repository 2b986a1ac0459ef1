namespace Vorax.Content.Weapons;

/// <summary>Hot pips along both upper edges of the pistol. Without a kill streak they rest inside its frame.</summary>
internal static class StreakPips
{
    private const int PipsInRow = 9;
    private const float BesideMiddle = 0.0085f;

    /// <summary>How deep a pip rests.</summary>
    private const float Depth = 0.012f;

    private static readonly Vector3 FirstPip = new(0, 0.0225f, 0.014f);
    private static readonly Mesh Pip = new MeshBuilder().Box(Vector3.Zero, new Vector3(0.014f, 0.016f, 0.034f)).Build("Streak pip");

    public static KillstreakHUD AddTo(GameObject pistol)
    {
        var rows = new GameObject("Streak pips", pistol) { LocalPosition = FirstPip };
        var pips = rows.Add<KillstreakHUD>();
        pips.autofirePipTransformsLeft = AddRow(rows, -BesideMiddle);
        pips.autofirePipTransformsRight = AddRow(rows, BesideMiddle);
        pips.pipAnimationDirection = new Vector2(-Depth, 0);
        pips.positionAnimationCurve = Curve.Through((0, 1), (0.5f, 0), (1, 1));
        return pips;
    }

    private static GameObject[] AddRow(GameObject rows, float side)
    {
        var row = new GameObject("Row", rows) { LocalPosition = new Vector3(side, 0, 0) };
        var pips = new GameObject[PipsInRow];
        for (int i = 0; i < pips.Length; i++)
        {
            pips[i] = new GameObject("Pip", row) { LocalScale = Vector3.Zero };
            pips[i].Add<MeshRenderer>().Show(Pip, PlayerMaterials.Hot);
        }
        return pips;
    }
}
