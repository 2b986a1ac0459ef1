/*
 * Scripts the small films that lessons show. Each gives its length, the start, and the keys with
 * their times in seconds and their marks in film units. Film computes the flight from these as it
 * is constructed, so moving a lantern or a time also changes whether the tokens and enemies are
 * reached.
 */
namespace Vorax.Content.Training;

/// <summary>How each thing is done that lessons teach.</summary>
internal static class Films
{
    /// <summary>
    /// Stays above the films, since static fields are set from top to bottom and each film reads
    /// it.
    /// </summary>
    private static readonly Vector2 Ledge = new(12, 20);

    public static readonly Film Grapple = new(
        3.4f, Ledge,
        new Film.Cue(PlayerAction.HookRight, 0.7f, 2.05f, new(42, 42)))
    {
        Tokens = [new(80, 30)],
    };

    /// <summary>
    /// Pull needs no mark: it shortens the held rope, by about 25 units in these 0.95 seconds.
    /// </summary>
    public static readonly Film Tension = new(
        3.4f, Ledge,
        new Film.Cue(PlayerAction.HookRight, 0.5f, 1.95f, new(44, 40)),
        new Film.Cue(PlayerAction.Pull, 1, 1.95f))
    {
        Tokens = [new(84, 42)],
    };

    public static readonly Film FastGrappling = new(
        3.8f, Ledge,
        new Film.Cue(PlayerAction.HookRight, 0.4f, 1.5f, new(34, 43)),
        new Film.Cue(PlayerAction.HookRight, 1.75f, 2.9f, new(72, 44)))
    {
        Enemies = [new(26, 6), new(60, 5)],
    };

    /// <summary>
    /// The mark of Fire must equal the enemy's place, or FilmScreen draws no shots.
    /// </summary>
    public static readonly Film Shooting = new(
        3.4f, Ledge,
        new Film.Cue(PlayerAction.HookRight, 0.5f, 2.4f, new(40, 43)),
        new Film.Cue(PlayerAction.Fire, 1.2f, 2.1f, new(88, 24)))
    {
        Enemies = [new(88, 24)],
    };

    public static readonly Film SlowMotion = new(
        3.6f, Ledge,
        new Film.Cue(PlayerAction.HookRight, 0.5f, 3.2f, new(44, 44)),
        new Film.Cue(PlayerAction.SlowMotion, 1, 2.8f),
        new Film.Cue(PlayerAction.Fire, 1.3f, 2.6f, new(88, 30)))
    {
        Enemies = [new(88, 30)],
    };

    public static readonly Film Zip = new(
        3, Ledge,
        new Film.Cue(PlayerAction.Zip, 0.6f, 0.95f, new(50, 40)),
        new Film.Cue(PlayerAction.Zip, 1.5f, 1.8f, new(88, 36)))
    {
        Tokens = [new(88, 26)],
    };

    public static readonly Film Blink = new(
        3, Ledge,
        new Film.Cue(PlayerAction.Zip, 0.6f, 1, new(52, 24)),
        new Film.Cue(PlayerAction.Zip, 1.4f, 1.8f, new(86, 32)))
    {
        Enemies = [new(52, 24), new(86, 32)],
    };
}
