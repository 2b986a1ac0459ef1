using Vorax.Content.Sounds.Music;

namespace Vorax.Tests;

public class ScoreTests
{
    private const string Head = """
        piece test
        plays Nothing
        key D dorian
        tempo 120
        steps 16
        form A
        part theme always horn 1
        part beat ground drums
        beat Kick
        section A 2

        """;

    public static TheoryData<string> Files => [.. Songs.Files];

    [Theory]
    [MemberData(nameof(Files))]
    public void Every_score_can_be_played(string file)
    {
        var score = Songs.Read(file);
        Assert.All(score.Sections, static section => Assert.NotEmpty(section.Strokes.SelectMany(static beat => beat)));
    }

    [Fact]
    public void Every_piece_that_the_game_asks_for_has_one_score()
    {
        var events = Songs.All.Where(static cue => cue.Stream is not null).Select(static cue => cue.Name);
        Assert.Equal(Enum.GetNames<AudioManager.MusicEvents>().Where(static name => name != "None").Order(), events.Order());
    }

    [Theory]
    [InlineData("theme | D4:16 | D4:8 |", "line 11, bar 2: 8 steps in place of 16")]
    [InlineData("theme | H4:16 | % |", "line 11, bar 1: H4 is no note")]
    [InlineData("theme | D4:16 | D9:16 |", "line 11, bar 2: D9 has not been recorded for theme")]
    [InlineData("theme | D4:16 |\nKick | x..y............ |", "line 12, bar 1: a drum does not know the sign y")]
    [InlineData("tune | D4:16 |", "line 11: no part is called tune")]
    [InlineData("theme | D4:16 | % | % |", "line 10: theme has 3 bars, the section A 2")]
    public void A_mistake_is_told_with_its_file_line_and_bar(string notes, string mistake)
    {
        var fault = Assert.Throws<InvalidDataException>(() => ScoreReader.Read("test", new StringReader(Head + notes)));
        Assert.Equal($"test, {mistake}.", fault.Message);
    }

    [Theory]
    [InlineData("A minor", 0)]
    [InlineData("D mixolydian", 0)]
    [InlineData("F# minor", 2)]
    [InlineData("G minor", -2)]
    [InlineData("E lydian", -1)]
    public void Sounds_move_into_the_key_by_the_shortest_way(string key, int semitones) =>
        Assert.Equal(semitones, Scale.ShiftOfSounds(key));
}
