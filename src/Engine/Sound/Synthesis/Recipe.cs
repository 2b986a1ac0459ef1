namespace Vorax.Engine.Synthesis;

/// <summary>A sound written down as how to make it.</summary>
/// <param name="seconds">How long the result lasts.</param>
/// <param name="make">Gives one track, or two for left and right.</param>
/// <param name="loudness">The result is brought to this loudness, see <see cref="Loudness"/>.</param>
public sealed class Recipe(float seconds, Func<Track[]> make, float loudness = Recipe.StandardLoudness) : SoundClip
{
    public const float StandardLoudness = -16;

    public override float Seconds => seconds;

    /// <summary>A sound built on an empty track.</summary>
    public static SoundClip[] Once(float seconds, Func<Track, Track> build) =>
        [new Recipe(seconds, () => [build(new Track(seconds))])];

    /// <summary>Takes of one sound that differ a little; the builder gets the number of the take, from 0.</summary>
    public static SoundClip[] Takes(int count, float seconds, Func<Track, int, Track> build) =>
        [.. Enumerable.Range(0, count).Select(take => new Recipe(seconds, () => [build(new Track(seconds, seed: take), take)]))];

    /// <summary>A sound without beginning and end.</summary>
    public static SoundClip[] Loop(float seconds, Func<Track, Track> build) =>
        [new Recipe(seconds, () => [build(new Track(seconds, loops: true))])];

    protected override Pcm Make() => Mastering.Finish(make(), loudness);
}
