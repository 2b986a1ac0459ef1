namespace Vorax.Content.Training;

/// <summary>Where everything of the bay stands. Its middle is free: lanterns, and air to swing in.</summary>
internal static class BayLayout
{
    /// <summary>The top of the first island.</summary>
    public static readonly Vector3 Start = new(0, 130, -230);

    /// <summary>Straight ahead of the start: the very first one that anybody hooks.</summary>
    public static readonly Vector3 FirstHook = new(0, 162, -135);

    public const float LowArchHeight = 128;
    public const float LowArchHalfWidth = 46;

    /// <summary>Foot and turn.</summary>
    public static readonly (Vector3 Place, float Turn)[] LowArches =
        [(new(-172, 0, -40), 90), (new(172, 0, -40), 90), (new(-120, 0, 130), 45), (new(120, 0, 130), -45)];

    /// <summary>Between the start and the sun.</summary>
    public static readonly Vector3 Ring = new(0, 196, 262);
    public const float RingRadius = 92;

    /// <summary>A round about the middle, a smaller one within, some outside for who has strayed, and one in the ring.</summary>
    public static readonly Vector3[] MainLanterns =
    [
        FirstHook, .. Round(12, 135, 176, skip: 1), .. Round(6, 66, 190), new(0, 202, 0), .. Round(14, 212, 158, turn: 13), Ring + new Vector3(0, 22, 0),
    ];

    /// <summary>Only who pulls gets there.</summary>
    public static readonly Vector3[] UpperLanterns = [.. Round(8, 96, 250, turn: 22.5f), new(0, 284, 0)];

    /// <summary>Under the keystones of the arches.</summary>
    public static readonly Vector3[] LowerLanterns = [.. LowArches.Select(static arch => arch.Place with { Y = LowArchHeight - 16 })];

    public static readonly Vector3[] Towers = [new(-232, 0, 96), new(232, 0, 96), new(-246, 0, -90), new(246, 0, -90)];

    public static readonly Vector3 Lighthouse = new(70, 0, 1080);

    public static readonly (Vector3 Place, float Width)[] Islands = [(Start - new Vector3(0, 2.8f, 15), 39)];

    /// <summary>They come down out of the clouds.</summary>
    public static readonly (Vector3 Place, float Width)[] UpperIslands =
    [
        (new(-150, 236, 70), 42), (new(158, 250, 40), 50), (new(-168, 262, -70), 34), (new(150, 228, -96), 30), (new(-62, 292, 176), 46), (new(84, 280, 178), 36),
    ];

    /// <summary>Out of reach.</summary>
    public static readonly (Vector3 Place, float Width)[] FarIslands =
    [
        (new(-420, 130, 240), 90), (new(440, 190, 330), 110), (new(-390, 220, 560), 70), (new(360, 120, 640), 80), (new(-470, 90, -120), 80), (new(480, 140, -40), 70),
    ];

    private static IEnumerable<Vector3> Round(int count, float radius, float height, float turn = 0, int skip = 0)
    {
        for (int i = skip; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count + turn * MathF.PI / 180);
            // Up and down in turns, so that one learns to look about.
            yield return new Vector3(-sin * radius, height + (i % 2 == 0 ? -5 : 5), -cos * radius);
        }
    }
}
