using System.Runtime.InteropServices;

namespace Vorax.Player;

// An electrified point hurts whoever hangs on it.
public sealed partial class HookPoint
{
    private const string ElectrocutedSound = "Player_UI_Electro_Shock_Electrocuted";
    private const string ElectrocutedStopSound = "Player_UI_Stop_Electro_Shock_Electrocuted";
    private const float electrifiedTickRate = 0.1f;
    private const int electrifiedTickDamageThreshold = 7;
    private const float electrifiedDamage = 1;
    private const float sparkTime = 0.9f;
    private const float sparkDelay = 0.15f;

    public GameObject[] sparks = [];

    private readonly List<Routine> sparkRoutines = [];

    // Kept for the next charge.
    private IEnumerable<Wait>? hurting;
    private IEnumerable<Wait>[]? flickering;
    private bool isElectrified;
    private Routine? electrifiedDamageRoutine;
    private Routine? electrifyTimer;

    public bool electrified
    {
        get => isElectrified;
        set
        {
            isElectrified = value;
            electrifiedDamageRoutine?.Stop();
            if (value)
                BeginElectricity();
            else
                EndElectricity();
        }
    }

    public void Electrify(float duration)
    {
        electrifyTimer?.Stop();
        electrifyTimer = StartRoutine(ElectrifyFor(duration));
    }

    private IEnumerator<Wait> ElectrifyFor(float duration)
    {
        if (!electrified)
            electrified = true;
        yield return Wait.Seconds(duration);
        electrified = false;
    }

    private void BeginElectricity()
    {
        electrifiedDamageRoutine = StartRoutine(hurting ??= HurtHookedPlayers());
        foreach (var hooked in hanging)
            World.Sound.Post(ElectrocutedSound, hooked.rope.Object);
        foreach (var flicker in flickering ??= [.. sparks.Select(Flicker)])
            sparkRoutines.Add(StartRoutine(flicker));
    }

    private void EndElectricity()
    {
        electrifyTimer?.Stop();
        foreach (ref var hooked in CollectionsMarshal.AsSpan(hanging))
        {
            hooked.electrifiedTicks = 0;
            World.Sound.Post(ElectrocutedStopSound, hooked.rope.Object);
        }
        foreach (var routine in sparkRoutines)
            routine.Stop();
        sparkRoutines.Clear();
        foreach (var spark in sparks)
            spark.SetActive(false);
    }

    private IEnumerable<Wait> HurtHookedPlayers()
    {
        var ticks = new Ticks(electrifiedTickRate, startsAtOnce: true);
        while (true)
        {
            for (int blows = ticks.Advance(Clock.DeltaTime); blows > 0; blows--)
                Shock();
            yield return Wait.Frame;
        }
    }

    private void Shock()
    {
        rendererColorManager?.FlashElectricity();
        shownAway = float.NaN;
        for (int i = 0; i < hanging.Count; i++)
            Hurt(ref CollectionsMarshal.AsSpan(hanging)[i]);
    }

    private static void Hurt(ref HangingRope hooked)
    {
        if (++hooked.electrifiedTicks < electrifiedTickDamageThreshold)
            return;
        hooked.electrifiedTicks = 0;
        if (hooked.rope.Object.Exists())
            hooked.rope.owner.OrNone()?.DamageSteadily(null, DamageTypes.Electricity, electrifiedDamage);
    }

    private IEnumerable<Wait> Flicker(GameObject spark)
    {
        while (true)
        {
            spark.SetActive(true);
            yield return Wait.Seconds(sparkTime + World.Random.Range(-0.2f, 0.2f));
            spark.SetActive(false);
            yield return Wait.Seconds(sparkDelay + World.Random.Range(0, 0.2f));
        }
    }
}
