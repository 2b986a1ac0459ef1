namespace Vorax.Bosses;

// What all see and hear of what it does. What its tentacles do they show themselves.
public sealed partial class MawBoss
{
    private bool isBreathingIn;

    protected override void Show(Activity last, float age)
    {
        base.Show(last, age);
        bool isAttack = activity.What < attacks.Count;
        if (isAttack)
            PostNews(Roar, age);
        if (IsDecidedHere)
            return;
        currentAttack = isAttack ? attacks[activity.What] as BaseBossState : null;
        ShowVacuum(activity.What == (byte)MawBossAttacks.Vacuum);
    }

    internal void ShowVacuum(bool isOn)
    {
        if (isBreathingIn == isOn)
            return;
        isBreathingIn = isOn;
        Post(isOn ? "Boss_Maw_Vacuum_Begin" : "Boss_Maw_Vacuum_End");
        if (isOn)
            vacuumParticles?.Play();
        else
            vacuumParticles?.Stop();
        vacuumForceField?.SetActive(isOn);
    }
}
