using System.Globalization;
using Vorax.Content.Hud;
using static Vorax.UI.BossHealthBarHUD;

namespace Vorax.Tests;

public sealed class BossHealthBarTests : IDisposable
{
    private static readonly Template Boss = new("Boss", static root => root.Add<GrappleEnemy>().healthMax = 100);

    private readonly TestArena arena = new();
    private readonly GrappleEnemy boss;
    private readonly BossHealthBarHUD bar;

    public BossHealthBarTests()
    {
        var match = new GameObject("Match");
        BossBar.Add(match);
        match.Enter();
        bar = match.GetInChildren<BossHealthBarHUD>(includeInactive: true)!;
        boss = TestArena.Spawn<GrappleEnemy>(Boss);
    }

    public void Dispose()
    {
        Assert.Equal(0, arena.World.Faults);
        arena.Dispose();
    }

    [Fact]
    public void Pairs_of_pips_break_with_the_health()
    {
        bar.Activate(boss, 0);
        arena.Run(5);
        Assert.Equal(BossHealthBarPhase.HealthBar, bar.currentPhase);
        foreach (var (health, left) in (ReadOnlySpan<(int, int)>)[(97, 19), (96, 19), (94, 18), (42, 8), (40, 8), (39, 7), (0, 0)])
        {
            boss.health = health;
            Assert.Equal((health, left), (health, bar.remainingPips));
        }
    }

    [Fact]
    public void A_new_phase_counts_anew_after_all_pips_were_broken()
    {
        bar.Activate(boss, 0);
        boss.health = 0;
        boss.health = boss.healthMax;
        bar.ResetPips();
        arena.Run(3);
        boss.health = 50;
        Assert.Equal(10, bar.remainingPips);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Health_counts_once_the_last_weak_point_is_gone(bool isVisible)
    {
        bar.Activate(boss, 3);
        bar.SetVisible(isVisible);
        arena.Run(4);
        Assert.Equal((BossHealthBarPhase.WeakPoints, 3), (bar.currentPhase, bar.remainingWeakPoints));
        bar.DestroyWeakpoint();
        bar.DestroyWeakpoint();
        Assert.Equal(BossHealthBarPhase.WeakPoints, bar.currentPhase);
        bar.DestroyWeakpoint();
        Assert.Equal(BossHealthBarPhase.HealthBar, bar.currentPhase);
        bar.ResetWeakpoints();
        arena.Run(2);
        Assert.Equal((BossHealthBarPhase.WeakPoints, 3), (bar.currentPhase, bar.remainingWeakPoints));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_does_not_burn_while_nothing_can_hurt_him(bool wasSeenAsHeCame)
    {
        bar.Activate(boss, 0);
        bar.SetVisible(wasSeenAsHeCame);
        arena.Run(5);
        bar.SetVisible(true);
        var pip = bar.Object.GetInChildren<BossHealthBarPip>()!;
        var burning = pip.innerMeshRenderer!.color;
        Assert.Equal(pip.activeColors.inner, burning);
        bar.isInvulnerable = true;
        Assert.Equal((BossHealthBarPhase.HealthBarInvulnerable, pip.guardedColors.inner), (bar.currentPhase, pip.innerMeshRenderer.color));
        boss.health = 70;
        arena.Run(2);
        bar.isInvulnerable = false;
        Assert.Equal((BossHealthBarPhase.HealthBar, burning), (bar.currentPhase, pip.innerMeshRenderer.color));
    }

    [Theory]
    [InlineData(0, "100 hunt, 70 hunt, 60 wounded, 30 last, 0 last")]
    [InlineData(2, "100 hunt, 100 hunt, 100 wounded, 40 wounded, 33 last")]
    public void The_music_hears_how_far_the_fight_has_come(int weakPoints, string course)
    {
        arena.World.Sound.SetState(BossPhase.Group, BossPhase.Hunt);
        bar.Activate(boss, weakPoints);
        arena.Run(4);
        var heard = new List<string>();
        foreach (string[] step in course.Split(", ").Select(static step => step.Split(' ')))
        {
            boss.health = int.Parse(step[0], CultureInfo.InvariantCulture);
            heard.Add($"{step[0]} {arena.World.Sound.State(BossPhase.Group)}");
            if (weakPoints > 0)
                bar.DestroyWeakpoint();
        }
        Assert.Equal(course, string.Join(", ", heard));
        boss.health = boss.healthMax;
        bar.ResetPips();
        Assert.Equal(BossPhase.Wounded, arena.World.Sound.State(BossPhase.Group));
    }

    [Fact]
    public void It_lets_go_of_a_boss_that_another_one_follows()
    {
        bar.Activate(boss, 0);
        var next = TestArena.Spawn<GrappleEnemy>(Boss);
        bar.Activate(next, 0);
        boss.health = 10;
        boss.Despawn(silent: true);
        Assert.Equal(20, bar.remainingPips);
    }
}
