namespace Vorax.Content.Arenas;

/// <summary>What is seen of a fall that nobody survives: a place of its own, far below the arena, or the ground itself.</summary>
internal static class Falls
{
    /// <summary>Far enough below that nobody sees it from the arena.</summary>
    private static readonly Vector3 Stage = new(0, -400, 0);

    /// <summary>Slowly down into lava or whatever else lies flat at height 0.</summary>
    public static FallingSequenceControllerBase IntoGround(GameObject match) => match.Add<LavaFallingSequenceController>();

    /// <summary>The same where the ground is not flat.</summary>
    /// <param name="match">The match's object.</param>
    /// <param name="height">Of the ground at a place in x and z.</param>
    public static FallingSequenceControllerBase IntoGround(GameObject match, Func<Vector2, float> height)
    {
        var fall = match.Add<LavaFallingSequenceController>();
        fall.groundHeight = height;
        return fall;
    }

    /// <summary>Under water, where the shark is.</summary>
    /// <param name="match">The match's object.</param>
    /// <param name="deep">Of the water below.</param>
    /// <param name="light">Of the water towards the sun.</param>
    public static FallingSequenceControllerBase IntoSea(GameObject match, Color deep, Color light) =>
        UnderWater.Add(new GameObject("Under water", match) { LocalPosition = Stage }, deep, light);

    /// <summary>Through the clouds below an arena, towards something that glows.</summary>
    /// <param name="match">The match's object.</param>
    /// <param name="dark">Of the sky below.</param>
    /// <param name="cloud">Of what rushes by.</param>
    /// <param name="glow">Of what comes nearer.</param>
    public static FallingSequenceControllerBase IntoClouds(GameObject match, Color dark, Color cloud, Color glow) =>
        UnderClouds.Add(new GameObject("Under clouds", match) { LocalPosition = Stage }, dark, cloud, glow);
}
