using Vorax.Content.Bosses;

namespace Vorax.Scenarios;

/// <summary>Every boss by "Again" after his defeat: he is as he was, and so is his music.</summary>
internal sealed class BossesAgain : SecondVisit
{
    private const float LongestFight = 200;

    private string music = "";

    public override string Name => "bosses";

    public override IEnumerator<Wait> Try()
    {
        World.Sound.Posted += NoteMusic;
        // The flying works come in the middle of a match, whose music goes on.
        foreach (var kind in BossCatalogue.All.Where(static kind => kind.Level.gameMode == GameManager.GameMode.Boss))
        {
            yield return Wait.Run(Guest.Enter(kind.Level));
            (string Music, string Phase, int Parts) atFirst = default;
            for (int time = 0; time < 2; time++)
            {
                var fight = new BossFight(Guest, Player, new BossWatch(World)) { HitsEverything = true };
                yield return Wait.Run(fight.GetReady());
                var now = (music, World.Sound.State(BossPhase.Group), EntityManager.Instance!.enemies.Count);
                if (time == 0)
                    atFirst = now;
                else
                    Compare($"{kind.Name} as the fight begins", atFirst, now);
                Compare($"{kind.Name} has music", true, music != "");
                yield return Wait.Run(fight.Run(BossPlayer.Practised, LongestFight));
                yield return Wait.Run(Guest.WaitForReview());
                // It ends with him.
                music = "";
                if (time == 0)
                    yield return Wait.Run(Guest.Retry());
            }
            yield return Wait.Run(Guest.BackToMenu());
        }
        World.Sound.Posted -= NoteMusic;
    }

    private void NoteMusic(string name, GameObject? on)
    {
        if (Enum.TryParse<AudioManager.MusicEvents>(name, out _))
            music = name;
    }
}
