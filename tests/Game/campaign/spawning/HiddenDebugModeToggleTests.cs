namespace Vorax.Tests;

public class HiddenDebugModeToggleTests
{
    [Theory]
    [InlineData("ABA", true, "Player_UI_Play_Health_Pickup")]
    [InlineData("BBA", false, "Player_UI_Cant_Grapple_No_Energy")]
    [InlineData("AB", false, "")]
    [InlineData("AABA", false, "Player_UI_Cant_Grapple_No_Energy")]
    public void Only_the_whole_order_opens_the_game(string hits, bool opens, string answer)
    {
        using var world = new World();
        var toggle = new GameObject("Toggle").Add<HiddenDebugModeToggle>();
        var (a, b) = (MakeTarget(), MakeTarget());
        toggle.passwordEnemies = [a, b];
        toggle.enemyPasswordSequence = [a, b, a];
        toggle.Object.Enter();
        world.Frame(0.02f);
        toggle.SetActive(true);
        string heard = "";
        world.Sound.Posted += (name, _) => heard += name;
        foreach (char hit in hits)
            (hit == 'A' ? a : b).Damage(null, DamageTypes.Projectile, 1);
        Assert.Equal((opens, answer), (GameSettingsManager.gameMode == GameSettingsManager.GameModes.Debug, heard));
    }

    private static HitTarget MakeTarget()
    {
        var target = World.Current.Create("Target").Add<HitTarget>();
        target.Initialize();
        return target;
    }
}
