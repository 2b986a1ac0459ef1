namespace Vorax.Bosses;

// Where others decide about it, it burns the same way: nobody is hurt by that.
public sealed partial class LaserBossLimb
{
    /// <summary>Seconds from one side to the other.</summary>
    internal const float FrenzySwing = 0.3f;

    private const byte FirstStep = 1;
    private const byte Endless = 8;

    private static byte StepOf(bool endless, LaserBossLimbAttack attack) => (byte)(FirstStep + (byte)attack + (endless ? Endless : 0));

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        if (IsDecidedHere)
            return;
        EndLaser();
        int step = activity.Step - FirstStep;
        bool endless = (step & Endless) != 0;
        if (step < 0 || (!endless && age > chargeDuration + fireDuration))
            return;
        var attack = (LaserBossLimbAttack)(step & ~Endless);
        FireLaser(endless, attack, attack switch
        {
            LaserBossLimbAttack.OutwardInward => ConeOfDeath.Swing,
            LaserBossLimbAttack.Frenzy => FrenzySwing,
            _ => 0,
        });
    }
}
