namespace Vorax.Engine.Synthesis;

/// <summary>A sound written down as how to make it.</summary>
/// <param name="seconds">How long the result lasts.</param>
/// <param name="make">Gives one track, or two for left and right.</param>
/// <param name="loudness">The result is brought to this loudness, see <see cref="Loudness"/>.</param>
public sealed class Recipe(float seconds, Func<Track[]> make, float loudness = Recipe.StandardLoudness) : SoundClip
{
    public const float StandardLoudness = -16;

    public Recipe(float seconds, Func<Track> make, float loudness = StandardLoudness)
        : this(seconds, () => [make()], loudness)
    {
    }

    public override float Seconds => seconds;

    protected override Pcm Make() => Mastering.Finish(make(), loudness);
}
