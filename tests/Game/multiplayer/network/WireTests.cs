namespace Vorax.Tests;

public sealed class WireTests
{
    public static TheoryData<string, Action<NetworkWriter>> Examples => new()
    {
        { "01000000000000000200000000000000", static writer => writer.Write(new PlayerLevel(1, 2)) },
        { "C900", static writer => writer.Write(HostedSessionAuthenticator.AuthResponseCode.InvalidCredentials) },
        { "020000000500000000000000", static writer => writer.Write<NetworkReference[]?>([new(5), new(0)]) },
        { "FFFFFFFF", static writer => writer.Write<NetworkReference[]?>(null) },
        { "000000000000000000000000FFFFFFFF", static writer => writer.Write(new GameEventParticipant(default, 0, -1)) },
        { "0100", static writer => writer.Write("") },
        { "0000", static writer => writer.Write((string?)null) },
        { "0300C3A9", static writer => writer.Write("é") },
        { "04000000", static writer => writer.Write(GameEventState.Ended) },
    };

    [Theory]
    [MemberData(nameof(Examples), DisableDiscoveryEnumeration = true)]
    public void Types_travel_in_exact_bytes(string expected, Action<NetworkWriter> write)
    {
        var writer = new NetworkWriter();
        write(writer);
        Assert.Equal(expected, Convert.ToHexString(writer.Written));
    }

    [Theory]
    [InlineData("")]
    [InlineData("0500C3A9")]
    [InlineData("00000000")]
    public void A_text_that_is_cut_or_too_long_is_refused(string bytes)
    {
        var reader = Open(bytes);
        reader.ReadString();
        Assert.False(reader.IsWhole);
    }

    [Fact]
    public void Nothing_that_cannot_be_gets_through()
    {
        foreach (string bytes in (string[])["0000C07F", "0000807F", "000080FF"])
        {
            var number = Open(bytes);
            Assert.Equal(0, number.ReadFloat());
            Assert.False(number.IsWhole);
        }
        var many = Open("FFFFFF7F00000000");
        Assert.Null(many.Read<NetworkReference[]?>());
        Assert.False(many.IsWhole);
        Assert.Throws<ArgumentException>(static () => new NetworkWriter().Write(new string('x', 32768)));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(SpeechFormat.LongestPacket, true)]
    [InlineData(SpeechFormat.LongestPacket + 1, false)]
    public void Speech_that_is_empty_or_too_long_is_refused(int length, bool isTaken)
    {
        const int HeadBytes = 6;
        var reader = Open(new string('0', 2 * (HeadBytes + length)));
        var message = reader.Read<SpeechMessage>();
        Assert.Equal((isTaken, isTaken ? length : 0), (reader.IsWhole, message.speech.Length));
    }

    private static NetworkReader Open(string bytes)
    {
        var reader = new NetworkReader();
        reader.Open(Convert.FromHexString(bytes));
        return reader;
    }
}
