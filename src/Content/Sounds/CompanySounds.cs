namespace Vorax.Content.Sounds;

/// <summary>What other players' ropes and jets sound like: the player's own, from where they are.</summary>
internal static class CompanySounds
{
    private const float Near = 14;
    private const float Far = 260;

    public static readonly SoundCue[] All =
    [
        Other("Play_Other_Player_Grapple_Whip", "Player_UI_Play_Grapple_Whip"),
        Other("Play_Other_Player_Grapple_Miss", "Player_UI_Play_Grapple_Miss"),
        Other("Play_Other_Player_Jetpack_Begin", "Play_Jetpack_Begin"),
        SoundCue.Stop("Play_Other_Player_Jetpack_End", Groups.Moves, "Play_Other_Player_Jetpack_Begin"),
    ];

    private static SoundCue Other(string name, string ownName)
    {
        var own = Array.Find(MoveSounds.All, cue => cue.Name == ownName)!;
        return new SoundCue(name, own.Group)
        {
            Clips = own.Clips,
            Loops = own.Loops,
            FadeIn = own.FadeIn,
            FadeOut = own.FadeOut,
            Volume = own.Volume,
            PitchSpread = own.PitchSpread,
            Near = Near,
            Far = Far,
        };
    }
}
