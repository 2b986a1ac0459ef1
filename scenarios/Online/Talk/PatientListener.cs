namespace Vorax.Scenarios;

/// <summary>
/// Speech is packed and unpacked while the game goes on. Machines that are stepped faster than time passes would not leave room for
/// that: this waits until it is done.
/// </summary>
internal sealed class PatientListener : Component, ISoundWork
{
    /// <summary>In each the musician does one stretch for everybody. Nobody has more of them in a step.</summary>
    private const int Rounds = 4;

    private int round;

    protected override void OnCreate()
    {
        Object.KeepAcrossScenes();
        Musician.Join(this);
    }

    protected override void OnDestroy() => Musician.Leave(this);

    protected override void OnLateFrame()
    {
        for (int i = 0; i < Rounds; i++)
        {
            int before = Volatile.Read(ref round);
            Musician.Wake();
            for (var patience = default(SpinWait); Volatile.Read(ref round) == before;)
                patience.SpinOnce();
        }
    }

    bool ISoundWork.Work()
    {
        Volatile.Write(ref round, round + 1);
        return false;
    }

    void ISoundWork.Fail() { }
}
