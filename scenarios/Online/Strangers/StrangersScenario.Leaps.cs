/*
 * Sends poses of one visitor that jump aside and back, and compares where the other visitor sees
 * him with where the server puts him at the time that is shown. Leap says a false place, plays one
 * frame and then looks; a frame without either place is left out. The checks judge two shares of
 * the looks: places more than a metre from the server's, and places more than a metre from the
 * look before.
 */
namespace Vorax.Scenarios;

// Somebody leaps about by metres in each frame: whoever shoots at him where he sees him must not be told that he was elsewhere.
public sealed partial class StrangersScenario
{
    private const float SecondsOfLeaps = 20;
    private const float LeapWidth = 4;

    /// <summary>Metres that a hit may lie beside a body.</summary>
    private const float MostApart = 1;
    private const double MostElsewhere = 0.02;
    private const double MostEscapes = 0.1;

    private IEnumerator<Wait> Leap()
    {
        players.ForEach(static player => player.Path = static time => Circle(time, 30));
        yield return Wait.Run(Play(2, []));
        uint leaper = BodyOf(players[1]);
        int looks = 0;
        int elsewhere = 0;
        int escaped = 0;
        var aim = Vector3.Zero;
        for (int frame = 0; frame < SecondsOfLeaps * FrameRate; frame++)
        {
            // Even frames add nothing, odd frames 4 m: 0, 4, 0, 4.
            SayPlace(players[1], 0, new Vector3(frame % 2 * LeapWidth, 0, 0));
            yield return Wait.Run(Play(1 / FrameRate, []));
            if (players[0].Other is not { } seen || session.Find(leaper)?.PlaceAt(seen.ShownTime) is not { } known)
                continue;
            looks++;
            // Here aim is still the place of the look before; at the first look it is the origin.
            escaped += Vector3.Distance(seen.Position, aim) > MostApart ? 1 : 0;
            aim = seen.Position;
            elsewhere += Vector3.Distance(seen.Position, known.Position) > MostApart ? 1 : 0;
        }
        // Without any look both shares are 0, and the last check fails because it wants at least
        // one.
        double share = elsewhere / (double)Math.Max(1, looks);
        double escapes = escaped / (double)Math.Max(1, looks);
        Figure("leaper_escapes", escapes, "of the shots at where he was seen a frame ago");
        Check("leaper_escapes", escapes <= MostEscapes, $"{escapes:0.000}");
        Figure("leaper_elsewhere", share, "of the time the server knows somebody who leaps about to be elsewhere than others see him");
        Check("leaper_elsewhere", looks > 0 && share <= MostElsewhere, $"{share:0.000} of {looks} looks");
    }
}
